/*
 * Puts the level-up's effect into a popup and hands itself over, so that the effect can close it
 * at the end.
 */
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Units;

/// <summary>The older level-up's effect, as a popup.</summary>
[Template("Unit_ReinforceExec")]
public sealed class PpoupUnitReinforceExec : ColumnPopup
{
    public PpoupUnitReinforceExec()
        : base("強化")
        => Body.Add(new UnitReinforceExec(this));

    public void buttonClickCancel() => CloseThen(Destroy);
}
