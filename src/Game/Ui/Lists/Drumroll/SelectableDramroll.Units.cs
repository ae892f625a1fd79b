namespace Vivevu.Ui;

/// <summary>The roll of the unit list, which never rests on a cell without a unit.</summary>
public sealed partial class SelectableDramroll
{
    /// <summary>A list with fewer units is filled up to so many ids with empty ones.</summary>
    public const int FewestUnitIds = 5;

    // The roll has already moved on from an empty cell since the last drag.
    private bool isUnitCheck;

    // The last drag or step went to the right, or the tapped cell stood there.
    private bool isRightward;

    /// <summary>The cells are <see cref="IUnitRollItem"/>s, and empty ones are passed over.</summary>
    public bool isUnit { get; set; }

    /// <summary>The first cell that shows an owned unit, if any does.</summary>
    public ListItemBase? FindUnitContent(long uniqueId)
        => items.Find(item => item is IUnitRollItem { nowUnit: { } unit } && unit.getUnitBubbleID() == uniqueId);

    /// <summary>Hands the unit in the middle to the mission tree.</summary>
    public void OnClickMissionTree()
        => items.OfType<IUnitRollItem>().FirstOrDefault(item => item.nowUnit is not null && item.GetIsCenter())?.OnClickMissionTree();

    private static bool ShowsUnit(ListItemBase item) => item is IUnitRollItem { nowUnit: not null };

    private void GoToNextUnitItem(ListItemBase? item)
    {
        if (!isInit || !isUnit || !items.Exists(ShowsUnit))
            return;

        var centre = items[GetCenterItem()];

        if (!ShowsUnit(centre))
        {
            // A drag to the right brings the cells on the left into the middle.
            isUnitCheck = true;
            Select(NextWithUnit(centre, isRightward ? -1 : 1));
        }
        else if (item is not null)
        {
            Select(ShowsUnit(item) ? item : NextWithUnit(item, isRightward ? 1 : -1));
        }
    }

    private ListItemBase NextWithUnit(ListItemBase item, int side)
    {
        do
            item = ItemAt(item.arrayId + side);
        while (!ShowsUnit(item));

        return item;
    }
}
