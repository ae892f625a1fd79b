/*
 * Puts the level-up's effect on a paper without the footer; with no popup handed over, the effect
 * leads on to the result menu.
 */
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Units;

/// <summary>The older level-up's effect, as a menu.</summary>
[Template($"Prefab/Unit/Menu/{OlderScreens.ExecMenu}")]
public sealed class UnitMainMenuReinforceExecOld : UnitMainMenuBase
{
    public UnitMainMenuReinforceExecOld()
    {
        isViewFotter = false;
        Add(new PopupPaper("強化", new(690, 980), close: null)).Add(new UnitReinforceExec(popup: null));
    }
}
