/*
 * Shows a friend and asks whether to visit their garden. Setup must come before the player agrees,
 * as it fills in the friend and stores the action. The back button just closes the popup.
 */
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Garden;

/// <summary>Asks before a visit.</summary>
[Template("GoldFish_FriendConfirm")]
public sealed class PopupFriendConfirm : ColumnPopup
{
    private readonly FriendGlance element;
    private readonly Label ConfirmText;
    private Action? agreed;

    public PopupFriendConfirm()
        : base("訪問")
    {
        Body.Add(new Sprite("slot") { Size = new(560, 156), Children = [element = new FriendGlance()] });
        ConfirmText = AddText();
        ConfirmText.HasMarks = false;
        Buttons.AddBack("やめる", Close);
        Buttons.Add("訪問する", ButtonTone.Jade, OnClickCare);
    }

    public void Setup(FriendListManager.friendInfo info, Action visit)
    {
        element.Show(info.Friend, info.unit_id);
        (ConfirmText.Text, agreed) = ($"{info.Friend.friendName}さんの金魚草に訪問します", visit);
    }

    /// <summary>
    /// Hands the stored action to CloseThen instead of calling it here.
    /// </summary>
    private void OnClickCare() => CloseThen(agreed);
}
