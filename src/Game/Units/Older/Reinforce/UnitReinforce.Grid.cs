/*
 * Builds and arranges the grid of materials. ListMaterials makes one cell and one record for each
 * usable stack; sortData then orders the records, drops the filtered kind and deals the rest to
 * the cells from the front. A cell therefore belongs to a place, not to a stack, and there must be
 * at least as many cells as records. Taps go through clickButton, which changes the choice in
 * useItemData.
 */
using Vivevu.Player;

namespace Vivevu.Units;

/// <summary>The owned materials, four to a row, with their order and their filter.</summary>
public sealed partial class UnitReinforce
{
    private const int DEF_DISTANCE_SIZE = 160;
    /// <summary>
    /// Centre of the first column; with 160 between them the four stand at -240, -80, 80 and 240,
    /// even about the middle.
    /// </summary>
    private const int START_X = -240;
    private const int LINE_ITEM_COUNT = 4;

    private readonly List<UnitReinforceItemData> itemDataList = [];
    private List<UnitSelectItemData> itemManagerList = [];

    public enum ITEM_SORT
    {
        NO_SET,
        DATE,
        RARE,
        EXP,
        SKILL_EXP,
    }

    /// <summary>A filter hides the kind that it names.</summary>
    public enum ITEM_FILTER
    {
        NO_SET,
        EXP,
        SKILL_EXP,
    }

    public ITEM_SORT sortInfo { get; set; }

    public ITEM_FILTER filterInfo { get; set; }

    /// <summary>Descending.</summary>
    public bool order { get; set; }

    public IReadOnlyList<UnitSelectItemData> getItemData() => itemManagerList;

    public void updateSortTextInfo() => sortButton.Text = sortInfo switch
    {
        ITEM_SORT.NO_SET or ITEM_SORT.DATE => "入手順",
        ITEM_SORT.RARE => "レア順",
        _ => "",
    } + (order ? ":降" : ":昇");

    /// <summary>Lays the grid out by the filter and the order that hold now.</summary>
    public void sortData()
    {
        itemManagerList = [.. itemManagerList.Order(new UnitItemCompare(sortInfo, order))];

        foreach (var record in itemManagerList)
        {
            // A filter keeps what gives nothing of the named kind, so a material that gives both
            // kinds is hidden by either filter.
            record.setViewCheck(filterInfo switch
            {
                ITEM_FILTER.EXP => record.myItem.exp <= 0,
                ITEM_FILTER.SKILL_EXP => record.myItem.skillExp <= 0,
                _ => true,
            });
        }

        var shown = itemManagerList.FindAll(record => record.viewCheck);
        // Rows round up, with at least one: 9 materials give 12 / 4 = 3 rows and a height of 480,
        // none give 160.
        var height = Math.Max((shown.Count + LINE_ITEM_COUNT - 1) / LINE_ITEM_COUNT, 1) * DEF_DISTANCE_SIZE;

        scroll.Stop();
        (scroll.Content.Size, scroll.Content.Position) = (new(Width, height), Vector2.Zero);

        foreach (var (at, record) in shown.Index())
        {
            var (row, column) = Math.DivRem(at, LINE_ITEM_COUNT);

            // Y counts upward from the middle: at height 480 the rows stand at 160, 0 and -160.
            // The record at index 5 is in row 1, column 1, so at X -80, Y 0.
            record.setPos(START_X + (DEF_DISTANCE_SIZE * column), ((height - DEF_DISTANCE_SIZE) / 2) - (DEF_DISTANCE_SIZE * row));
            itemDataList[at].setData(record.xPos, record.yPos, record);
        }

        // Cells left over by the filter are emptied as well as hidden, because ShowSelection still
        // goes over them.
        foreach (var cell in itemDataList.Skip(shown.Count))
        {
            cell.clearData();
            cell.setActive(false);
        }

        // Must come last: the cells hold other records now and need their numbers and enabling
        // anew.
        ShowSelection();
    }

    /// <summary>A skill material serves only units of its own rarity or below.</summary>
    private void ListMaterials()
    {
        foreach (var stack in ItemResources.instance!.GetItems(ItemResources.Type.Unit))
        {
            var item = UnitResources.instance!.getUnitItemData(stack.id);

            // For a unit of rarity 4 a skill material of rarity 3 is left out; one that gives no
            // skill experience is listed whatever its rarity.
            if (item is null || (item.skillExp > 0 && item.rare < nowUnit.getUnitRare()))
                continue;

            var cell = UnitResources.CreateItem(scroll.Content);

            // The handler keeps the cell and not the stack, since sortData may deal it another
            // one.
            cell.Clicked = () => clickButton(cell);
            itemDataList.Add(cell);
            itemManagerList.Add(new UnitSelectItemData(item, stack));
        }
    }

    /// <summary>A numbered cell gives back all that was chosen of its stack; another one gives one piece.</summary>
    private void clickButton(UnitReinforceItemData cell)
    {
        if (cell.selectNumber > 0)
        {
            // Each chosen piece has its own number, so all numbers of this item's kind must go.
            useItemData.RemoveAll(number => UnitSelectItemData.KindOf(number) == cell.getItemNumber());
            ShowSelection();
        }
        else if (TakeOne(cell.mySelect!))
        {
            // TakeOne has put the new piece at the end, so its slot is the one at Count - 1.
            selectItemDataList[useItemData.Count - 1].movePosition(cell.WorldPosition);
        }
    }
}
