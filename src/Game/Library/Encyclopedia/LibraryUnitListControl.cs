/*
 * Holds the button that opens the sort popup, and links that popup to the menu that owns the list:
 * its Sorted callback ends in ListReload, which refills the list without keeping its place.
 */
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Library;

/// <summary>The sort and filter button of the library's unit list.</summary>
public sealed class LibraryUnitListControl : Node
{
    private readonly LibraryMenuUnitSelect unitSelect;
    private readonly GameButton filterButton;

    public LibraryUnitListControl(LibraryMenuUnitSelect unitSelect)
    {
        this.unitSelect = unitSelect;
        Size = new(284, 66);
        filterButton = Add(new GameButton("並びかえ・しぼりこみ", ButtonTone.Indigo, OpenSort) { Size = Size });
    }

    public void SetSort() => unitSelect.ListReload();

    public void SetActiveFilterButton(bool isActive) => filterButton.IsActive = isActive;

    /// <summary>
    /// Opening the popup reloads nothing by itself.
    /// </summary>
    private void OpenSort() => PopupManager.Show<Units.PopupUnitArray>().Sorted = SetSort;
}
