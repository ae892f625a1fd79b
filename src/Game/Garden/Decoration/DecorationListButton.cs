/*
 * Represents one place on a page of the decoration list and is reused as the pages turn. The
 * constructor wires the taps once, and SetData puts another item, or none, into the same button.
 */
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules;
using Vivevu.Ui;

namespace Vivevu.Garden;

/// <summary>One decoration of the list, with a small button for its details. The one that is placed already can't be chosen.</summary>
public sealed class DecorationListButton : Sprite
{
    public static readonly Vector2 CellSize = new(142, 176);

    private readonly ItemCell cell;
    private readonly IconButton detail;
    /// <summary>
    /// Read by both handlers at the moment of the tap, so they report the item set last.
    /// </summary>
    private int itemId;

    public DecorationListButton(Action<int> decide, Action<int> showDetail)
        : base("slot_empty")
    {
        Size = CellSize;

        Children =
        [
            cell = new ItemCell(CellSize, hasName: true, () => decide(itemId)),
            detail = new IconButton("icon_help", () => showDetail(itemId))
            {
                Name = "detail",
                Anchor = Corner.TopLeft,
                Position = new(18, -14),
                Size = new(50),
            },
        ];
    }

    public void SetData(ItemResources.Data? item, int nowItemId)
    {
        // Without an item only the empty slot's picture remains; itemId keeps its old value, but
        // both of its buttons are hidden.
        cell.IsActive = detail.IsActive = item is not null;

        if (item is null)
            return;

        itemId = item.id;
        cell.Show(PresentType.ItemGoldfishDeco, item.id, item.num);
        cell.IsChosen = item.id == nowItemId;
        // Only the cell is disabled for the placed decoration; its details can still be opened.
        cell.IsEnabled = !cell.IsChosen;
    }
}
