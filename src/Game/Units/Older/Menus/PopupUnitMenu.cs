/*
 * Shows a unit card with three ways out, each of which ends in CloseThen(Destroy), so the popup is
 * destroyed and not kept for reuse. Details and level-up first show their own popup and then close
 * this one.
 */
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Units;

/// <summary>The card of the selected unit, with the ways to its details and its level-up.</summary>
[Template("Unit_Menu")]
public sealed class PopupUnitMenu : ColumnPopup
{
    public PopupUnitMenu()
        : base("仲間")
    {
        Body.Add(new UnitMenuInfoControl());
        Buttons.AddBack("やめる", buttonClickCancel);
        Buttons.Add("くわしく", ButtonTone.Indigo, buttonClickDetail);
        Buttons.Add("強化", ButtonTone.Red, buttonClickReinforce);
    }

    public void buttonClickDetail()
    {
        PopupManager.Show<PopupUnitDetail>();
        CloseThen(Destroy);
    }

    public void buttonClickReinforce()
    {
        PopupManager.Show<PopupUnitReinforce>();
        CloseThen(Destroy);
    }

    public void buttonClickCancel() => CloseThen(Destroy);
}
