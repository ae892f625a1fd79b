/*
 * Puts the panel with the materials' effect and price into a popup with two answers. Back only
 * closes it; OK closes it and then opens the menu that plays the level-up.
 */
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Units;

/// <summary>The question before the older level-up.</summary>
[Template("Unit_ReinforceConfirm_old")]
public sealed class PopupUnitReinforceConfirmOld : ColumnPopup
{
    public PopupUnitReinforceConfirmOld()
        : base("強化の 確認")
    {
        Body.Add(new UnitReinforceConfirm());
        Buttons.AddBack("やめる", Close);
        Buttons.AddDecisive("OK", ButtonTone.Red, clickButtonConfirm);
    }

    public void clickButtonConfirm() => CloseThen(() => App.SceneInitializeBaseSequence.OpenMenu(OlderScreens.ExecMenu));
}
