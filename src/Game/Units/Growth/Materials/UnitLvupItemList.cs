using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules.Features;

namespace Vivevu.Units;

/// <summary>The materials for the level and for the skill, and how many of each the player has chosen.</summary>
public sealed class UnitLvupItemList : Node
{
    private readonly Action changed;
    private readonly MaterialShelf itemsLevel;
    private readonly MaterialShelf itemsSkill;

    /// <param name="changed">Called after each tap on a material or its buttons.</param>
    public UnitLvupItemList(Action changed)
    {
        this.changed = changed;
        Children =
        [
            itemsLevel = new MaterialShelf(isSkill: false, changed) { Position = new(0, 141) },
            itemsSkill = new MaterialShelf(isSkill: true, changed) { Position = new(0, -141) },
        ];
    }

    private IEnumerable<UnitLvupItem> Cells => itemsLevel.Cells.Concat(itemsSkill.Cells);

    /// <summary>Shows the stock as it is now, with nothing chosen.</summary>
    public void Setup()
    {
        if (!Cells.Any())
        {
            foreach (var item in LoadedTables.Item.dataUnit.Values.Where(Training.IsMaterial).OrderBy(item => item.id_item))
                (Training.IsSkill(item) ? itemsSkill : itemsLevel).AddCell(item.id_item, OnTapItemIcon);
        }

        foreach (var cell in Cells)
            cell.Setup(cell.tableId);

        Select(null);
    }

    /// <summary>Those for the level first.</summary>
    public List<UnitLvupItem> GetSelectedItems() => [.. Cells.Where(cell => cell.useCount > 0)];

    /// <summary>The training of a unit with all that is chosen.</summary>
    public Training GetTotalExp(UnitBubbleData unit)
        => Cells.Aggregate(unit.BeginTraining(), (plan, cell) => plan.With(cell.Material, cell.useCount));

    public void ResetUseCount()
    {
        foreach (var cell in Cells)
            cell.useCount = 0;
    }

    /// <summary>Adds to what is chosen already, and shows what it has added.</summary>
    public void AutoSelect(Training plan)
    {
        var more = plan.AutoSelect(Cells.Select(cell => (cell.Material, cell.Owned - cell.useCount)), UserData.currency_game);

        foreach (var cell in Cells)
            cell.useCount += more.GetValueOrDefault(cell.tableId);

        itemsLevel.Reveal(more.Keys);
        itemsSkill.Reveal(more.Keys);
    }

    public void OnUpdateAddSubButton(Training plan)
    {
        itemsLevel.Show(plan);
        itemsSkill.Show(plan);
    }

    private void OnTapItemIcon(UnitLvupItem cell)
    {
        if (cell.Owned < 1)
            return;

        Select(cell);
        changed();
    }

    private void Select(UnitLvupItem? cell)
    {
        itemsLevel.Select(cell);
        itemsSkill.Select(cell);
    }
}
