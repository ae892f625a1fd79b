using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Units;

/// <summary>All about the selected unit, on one sheet. Only the older unit menu opens it; the game uses <see cref="UnitInfoControl"/>.</summary>
[Template("Unit_Detail")]
public sealed class PopupUnitDetail : ColumnPopup
{
    public PopupUnitDetail()
        : base("くわしく")
    {
        Body.Add(new UnitDetailControl());
        Buttons.AddBack("閉じる", buttonClickCancel);
    }

    public void buttonClickCancel() => CloseThen(Destroy);
}
