/*
 * Builds a heading and, below it, rows of five cells, in a column that grows with its contents.
 * Show only adds, so it is meant for one call on a new instance.
 */
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.MixingShop;

/// <summary>One kind of items under its heading. Empty cells fill up its last row.</summary>
[Template("Prefab/Gokuraku/ItemList/ItemCategoryBase")]
public sealed class ItemCategoryBase : Column
{
    private const int CellsInARow = 5;

    public ItemCategoryBase() => (Size, FitsHeight, Spacing) = (new(686, 0), true, 8);

    public ItemCategoryBase Show(string heading, IEnumerable<ItemResources.Data> items)
    {
        Add(new Row { Size = new(Size.X, 44), Alignment = Corner.Left, Children = [new Chip(heading, fontSize: TextStyles.Note.Size)] });

        foreach (var cells in items.Chunk(CellsInARow))
        {
            var row = Add(new ElementBase());

            // Runs over all five places, not just the items: seven items give a second row with
            // two filled cells and three given null.
            for (var i = 0; i < CellsInARow; i++)
                row.Add(new ItemBackElement()).Show(cells.ElementAtOrDefault(i));
        }

        return this;
    }

    [Template("Prefab/Gokuraku/ItemList/ElementBase")]
    public sealed class ElementBase : Row
    {
        /// <summary>
        /// Five cells of 134 and four gaps of 4 fill the column's 686 exactly.
        /// </summary>
        public ElementBase() => Spacing = 4;
    }
}
