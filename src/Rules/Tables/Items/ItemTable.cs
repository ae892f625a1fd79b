/*
 * Holds the item rows of the game, one list and one dictionary for each kind. The lists are filled
 * when the table is created; the dictionaries index them by id. As ids repeat between kinds, a
 * caller must know the kind before it looks up an id: material 1 and peach 1 are different items.
 */
namespace Vivevu.Rules.Tables;

/// <summary>The seven kinds of items. Each kind counts its ids by itself.</summary>
public sealed class ItemTable
{
    /// <summary>
    /// A kind that is left out when the table is created stays an empty list instead of null.
    /// </summary>
    public IReadOnlyList<EventItem> listEvent { get; init; } = [];
    public IReadOnlyList<UnitItem> listUnit { get; init; } = [];
    public IReadOnlyList<PazzleItem> listPazzle { get; init; } = [];
    public IReadOnlyList<MaterialItem> listMaterial { get; init; } = [];
    public IReadOnlyList<PeachItem> listPeach { get; init; } = [];
    public IReadOnlyList<GoldfishItem> listGoldfish { get; init; } = [];
    public IReadOnlyList<GoldFishDecorationItem> listDecorationItem { get; init; } = [];

    /// <summary>
    /// Built from its list at the first reading and kept from then on, as are the dictionaries
    /// below, so fill the lists before reading any of them.
    /// </summary>
    public IReadOnlyDictionary<int, EventItem> dataEvent => field ??= TableRows.By(listEvent, item => item.id_item);
    public IReadOnlyDictionary<int, UnitItem> dataUnit => field ??= TableRows.By(listUnit, item => item.id_item);
    public IReadOnlyDictionary<int, PazzleItem> dataPazzle => field ??= TableRows.By(listPazzle, item => item.id_item);
    public IReadOnlyDictionary<int, MaterialItem> dataMaterial => field ??= TableRows.By(listMaterial, item => item.id_item);
    public IReadOnlyDictionary<int, PeachItem> dataPeach => field ??= TableRows.By(listPeach, item => item.id_item);
    public IReadOnlyDictionary<int, GoldfishItem> dataGoldfish => field ??= TableRows.By(listGoldfish, item => item.id_item);
    /// <summary>
    /// Decorations name their key id, not id_item as the other kinds do.
    /// </summary>
    public IReadOnlyDictionary<int, GoldFishDecorationItem> dataGoldFishDecoration
        => field ??= TableRows.By(listDecorationItem, item => item.id);

    public sealed record EventItem(int id_item, string name, string discription);

    /// <summary>A growth material for a unit's level, or for its skill's when <paramref name="exp_skill"/> is the greater.</summary>
    public sealed record UnitItem(int id_item, string name, string detail, long exp, long exp_skill, int use_pay, int rare);

    public sealed record PazzleItem(int id_item, string name, string detail);

    public sealed record MaterialItem(int id_item, string name, string detail);

    public sealed record PeachItem(int id_item, string name, string detail);

    public sealed record GoldfishItem(
        int id_item, string name, string detail, int size_value, int color_value, int gloss_value, int eyes_value, int voice_value);

    public sealed record GoldFishDecorationItem(int id, string name, string info, int color_id, int kind_id, double persent);
}
