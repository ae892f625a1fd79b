/*
 * Shows the item whose type and number were left in UnitVartial before it opened, and sets the
 * type back to Unit when it closes.
 */
using Vivevu.Engine;
using Vivevu.Player;

namespace Vivevu.Units;

/// <summary>The item that <see cref="UnitVartial"/> names.</summary>
[Template("Unit_ItemDetail")]
public sealed class PopupUnitItemDetail : PopupItemDetail
{
    protected override void OnEnabled()
    {
        base.OnEnabled();
        Init(UnitVartial.selectItemType, UnitVartial.selectItemNumber);
    }

    protected override void OnClosed() => UnitVartial.selectItemType = ItemResources.Type.Unit;
}
