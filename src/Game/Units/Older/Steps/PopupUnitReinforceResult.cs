/*
 * Puts the result panel into a popup that can be closed from its paper. The panel's OK leaves the
 * back key alone here, and the close button destroys the popup after closing it.
 */
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Units;

/// <summary>The older level-up's result, as a popup.</summary>
[Template("Unit_ReinforceResult")]
public sealed class PopupUnitReinforceResult : ColumnPopup
{
    public PopupUnitReinforceResult()
        : base("強化 完了", hasClose: true)
    {
        Body.Add(new UnitReinforceResult(answersBack: false));
        Paper.CloseButton!.Clicked = buttonClickCancel;
    }

    public void buttonClickCancel() => CloseThen(Destroy);
}
