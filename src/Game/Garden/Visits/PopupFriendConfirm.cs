using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Garden;

/// <summary>Asks before a visit.</summary>
[Template("GoldFish_FriendConfirm")]
public sealed class PopupFriendConfirm : ColumnPopup
{
    private readonly GoldFishFriendElement element;
    private readonly Label ConfirmText;
    private Action? agreed;

    public PopupFriendConfirm()
        : base("訪問")
    {
        Body.Add(new Sprite("slot") { Size = new(560, 148), Children = [element = new GoldFishFriendElement()] });
        ConfirmText = AddText();
        ConfirmText.HasMarks = false;
        Buttons.AddBack("やめる", Close);
        Buttons.Add("訪問する", ButtonTone.Jade, OnClickCare);
    }

    public void Setup(FriendListManager.friendInfo friend, Action visit)
    {
        element.Show(friend);
        (ConfirmText.Text, agreed) = ($"{friend.name}さんの金魚草に訪問します", visit);
    }

    private void OnClickCare() => CloseThen(agreed);
}
