/*
 * Puts the decision to enter the contest before the player. Setup supplies the permission and both
 * callbacks, and each button goes through CloseThen, so the popup closes and its callback is
 * passed on.
 */
using Vivevu.Assets.Tables;
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Garden;

/// <summary>Asks whether the plant shall enter the contest; a fry can't.</summary>
[Template("GoldFish_ContestConfirm")]
public sealed class PopupGoldfishConfirm : ColumnPopup
{
    private readonly Label confirmText;
    private readonly GameButton ButtonEntry;
    private Action? EntryAction;
    private Action? CloseAction;

    public PopupGoldfishConfirm()
        : base(TextTable.Get("gold_fish_contest"))
    {
        Body.Add(new Sprite("icon_contest") { Size = new(130) });
        confirmText = AddText();
        Buttons.AddBack("やめる", OnClickClose);
        ButtonEntry = Buttons.AddDecisive("出場する", ButtonTone.Red, OnClickEntry);
    }

    /// <summary>
    /// Has to run each time the popup is opened, as the callbacks are null until then.
    /// </summary>
    public void Setup(bool mayEnter, Action enter, Action close)
    {
        (ButtonEntry.IsEnabled, EntryAction, CloseAction) = (mayEnter, enter, close);
        // Text and button follow the same flag, so a disabled entry button comes with the text on
        // the limit.
        SetconfirmText(mayEnter);
    }

    private void SetconfirmText(bool mayEnter)
        => confirmText.Text = TextTable.Get(mayEnter ? "gold_fish_contest_popup" : "gold_fish_contest_popup_limit");

    private void OnClickEntry() => CloseThen(EntryAction);

    private void OnClickClose() => CloseThen(CloseAction);
}
