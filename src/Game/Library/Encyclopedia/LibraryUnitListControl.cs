using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Library;

/// <summary>The sort button of the library's unit list.</summary>
public sealed class LibraryUnitListControl : Node
{
    private readonly LibraryMenuUnitSelect unitSelect;
    private readonly GameButton filterButton;

    public LibraryUnitListControl(LibraryMenuUnitSelect unitSelect)
    {
        this.unitSelect = unitSelect;
        Size = new(190, 66);
        filterButton = Add(new GameButton("並びかえ", ButtonTone.Indigo, OpenSort) { Size = Size });
    }

    public void SetSort() => unitSelect.ListReload();

    public void SetActiveFilterButton(bool isActive) => filterButton.IsActive = isActive;

    private void OpenSort() => PopupManager.Show<Units.PopupUnitArray>().Sorted = SetSort;
}
