/*
 * Serves seven kinds of item, each from its own dictionary in the one item table. Every kind has a
 * pair of methods: one returns the table's dictionary itself, the other looks up a single id. All
 * of them throw while the table isn't loaded.
 */
using Vivevu.Rules.Tables;

namespace Vivevu.Assets.Tables;

public sealed class ItemTableManager : TableManager<ItemTableManager, ItemTable>
{
    protected override string assetName => "table_item";

    public IReadOnlyDictionary<int, ItemTable.UnitItem> GetItemsUnit() => Table.dataUnit;

    /// <summary>
    /// An id that the table lacks throws, here and in the other lookups by id. Where an id may be
    /// unknown, ask the dictionary with TryGetValue instead.
    /// </summary>
    public ItemTable.UnitItem GetItemUnit(int id) => Table.dataUnit[id];

    public IReadOnlyDictionary<int, ItemTable.PazzleItem> GetItemsPazzle() => Table.dataPazzle;

    public ItemTable.PazzleItem GetItemPazzle(int id) => Table.dataPazzle[id];

    public IReadOnlyDictionary<int, ItemTable.MaterialItem> GetItemsMaterial() => Table.dataMaterial;

    public ItemTable.MaterialItem GetItemMaterial(int id) => Table.dataMaterial[id];

    public IReadOnlyDictionary<int, ItemTable.PeachItem> GetItemsPeach() => Table.dataPeach;

    public ItemTable.PeachItem GetItemPeach(int id) => Table.dataPeach[id];

    public IReadOnlyDictionary<int, ItemTable.GoldfishItem> GetItemsGoldfish() => Table.dataGoldfish;

    public ItemTable.GoldfishItem GetItemGoldfish(int id) => Table.dataGoldfish[id];

    /// <summary>
    /// Shares its name with the lookup below; without an argument it returns the whole dictionary.
    /// </summary>
    public IReadOnlyDictionary<int, ItemTable.GoldFishDecorationItem> GetItemGoldFishDecoration() => Table.dataGoldFishDecoration;

    public ItemTable.GoldFishDecorationItem GetItemGoldFishDecoration(int id) => Table.dataGoldFishDecoration[id];

    public IReadOnlyDictionary<int, ItemTable.EventItem> GetItemsEvent() => Table.dataEvent;

    public ItemTable.EventItem GetItemEvent(int id) => Table.dataEvent[id];
}
