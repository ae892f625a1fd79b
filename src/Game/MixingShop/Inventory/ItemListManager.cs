/*
 * Switches between the main screen and the inventory, only one of which is active after either
 * button. Opening reads the player's items anew, groups them by heading and builds an
 * ItemCategoryBase for each group; going back drops those rows again.
 */
using Vivevu.Assets.Tables;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.MixingShop;

/// <summary>The inventory: all that the player holds, by kind, five to a row.</summary>
public sealed class ItemListManager : Node
{
    private readonly Node mainUI;
    private readonly ListFrame frame;
    private readonly ScrollColumn listBase;

    public ItemListManager(Node mainUI)
    {
        this.mainUI = mainUI;
        Fill();
        frame = Add(new ListFrame("もちもの", OnClickBackMain));
        listBase = frame.AddRows(hasHead: false);
        listBase.Items.Spacing = 22;
    }

    /// <summary>The key of the heading under which a kind stands; peaches share that of the materials.</summary>
    public static string? GetItemTypeName(ItemResources.Type type) => type switch
    {
        ItemResources.Type.Pazzle => "item_category_pazzle",
        ItemResources.Type.Unit => "item_category_unit",
        ItemResources.Type.Material or ItemResources.Type.Peach => "item_category_material",
        ItemResources.Type.Goldfish => "item_category_goldfish",
        ItemResources.Type.Event => "item_category_event",
        ItemResources.Type.GoldFishDecoration => "item_category_goldfish_deco",
        _ => null,
    };

    public void OnClickItemList()
    {
        // The rows are built at each opening, so amounts changed since the last visit are right.
        ListSetting(ItemResources.instance!.GetAllItems());
        mainUI.IsActive = false;
        IsActive = true;
    }

    /// <summary>
    /// Kinds without a heading key share one group with an empty heading, so their items are still
    /// listed.
    /// </summary>
    private static ItemCategoryBase CategoryOf(IGrouping<string?, ItemResources.Data> kind)
        => new ItemCategoryBase().Show(kind.Key is null ? "" : TextTable.Get(kind.Key), kind);

    private void ListSetting(List<ItemResources.Data> itemList)
    {
        // Grouped by heading key rather than by type, which puts peaches and materials together.
        // Groups stand in the order in which their first item appears in the list.
        listBase.Show(itemList.GroupBy(item => GetItemTypeName(item.type)).Select(CategoryOf));

        // Set at every opening, so a notice from an earlier, empty visit doesn't stay.
        frame.EmptyText = itemList.Count == 0 ? "ふくろは からっぽです" : null;
    }

    private void OnClickBackMain()
    {
        IsActive = false;
        mainUI.IsActive = true;
        ListObjectClear();
    }

    private void ListObjectClear() => listBase.Show([]);
}
