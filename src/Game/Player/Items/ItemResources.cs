/*
 * Holds the player's stacks by kind and then by id, and answers how many of an item there are.
 * SetItemToAPI throws away the old stacks and builds new ones from a reply, so a Data object kept
 * from before no longer belongs to the inventory. Between two replies the stacks change their own
 * counts through NumAdd and NumSub, and the lookups here see that at once because they hand out
 * the same objects. The choice of puzzle items for a stage is separate state that a new reply
 * leaves alone.
 */
using Vivevu.Api;
using Vivevu.App;
using Vivevu.Rules.Wire;

namespace Vivevu.Player;

/// <summary>The player's items, and what the tables tell of any item. Each full list from the server replaces all.</summary>
public sealed partial class ItemResources : Singleton<ItemResources>
{
    /// <summary>
    /// Reply keys whose value is a list of rows, with the kind that the rows become. Peaches are
    /// missing because they come as a single record and are read apart.
    /// </summary>
    private static readonly (string Key, Type Kind)[] lists =
    [
        (ItemKey.PuzzleItems, Type.Pazzle),
        (ItemKey.UnitItems, Type.Unit),
        (ItemKey.Materials, Type.Material),
        (ItemKey.GardenItems, Type.Goldfish),
        (ItemKey.Tickets, Type.GachaTicket),
        (ItemKey.Cards, Type.Hanahuda),
        (ItemKey.EventItems, Type.Event),
        (ItemKey.Decorations, Type.GoldFishDecoration),
    ];

    // What the inventory list shows, in its order.
    private static readonly Type[] shown =
    [
        Type.Pazzle, Type.Unit, Type.Material, Type.Peach, Type.Goldfish, Type.GoldFishDecoration, Type.Event,
    ];

    /// <summary>
    /// A kind without an entry counts as none owned. The inner dictionary is sorted, so stacks are
    /// listed by ascending id.
    /// </summary>
    private readonly Dictionary<Type, SortedDictionary<int, Data>> items = [];

    public ItemResources() => isDontDestroy = true;

    /// <summary>
    /// The order must match that of PresentType from ItemPazzle to Jewel, since PresentIconUtil
    /// converts by subtracting numbers. A kind inserted in the middle here alone would shift all
    /// that follow.
    /// </summary>
    public enum Type
    {
        Pazzle,
        Unit,
        Material,
        Peach,
        Goldfish,
        GachaTicket,
        Hanahuda,
        Event,
        GoldFishDecoration,
        Jewel,
    }

    public enum CommonItem
    {
        CurrencyGame,
        CurrencyPrime,
        Stamina,
    }

    /// <summary>The puzzle items chosen for the next stage.</summary>
    public List<int> useItemPazzle { get; } = [];

    /// <summary>The one among them that the player doesn't own, and pays for if it is used; 0 for none.</summary>
    public int RentedItem { get; set; }

    /// <summary>
    /// Expects the full inventory: a kind whose key is absent from the reply is empty afterwards,
    /// not left as it was.
    /// </summary>
    public void SetItemToAPI(IReadOnlyDictionary<string, object?> datas)
    {
        items.Clear();

        foreach (var (key, kind) in lists)
        {
            if (datas.ContainsKey(key))
                items[kind] = Read(kind, datas.List(key));
        }

        if (datas.ContainsKey(ItemKey.Peaches))
            items[Type.Peach] = ReadPeaches(datas.Record(ItemKey.Peaches));
    }

    /// <summary>
    /// Also finds a stack whose count is 0; null means that the last reply had no such row.
    /// </summary>
    public Data? FindItem(Type type, int id) => items.GetValueOrDefault(type)?.GetValueOrDefault(id);

    public int GetItemNum(Type type, int id) => FindItem(type, id)?.num ?? 0;

    /// <summary>
    /// The list is new at each call, but its stacks are the live ones. Stacks of 0 are left out
    /// here, since they stay in the dictionary after being used up.
    /// </summary>
    public List<Data> GetItems(Type type)
        => items.TryGetValue(type, out var stacks) ? [.. stacks.Values.Where(stack => stack.num > 0)] : [];

    /// <summary>
    /// Cards and tickets don't appear, as the order above leaves them out.
    /// </summary>
    public List<Data> GetAllItems() => [.. shown.SelectMany(GetItems)];

    /// <summary>
    /// Null empties the choice. The list is cleared before ids is read, so useItemPazzle itself
    /// must not be passed in.
    /// </summary>
    public void SetUseItemPazzle(IEnumerable<int>? ids, int rented = 0)
    {
        RentedItem = rented;
        useItemPazzle.Clear();
        useItemPazzle.AddRange(ids ?? []);
    }

    public static int GetItemNumMax(Type type) => type switch
    {
        Type.GoldFishDecoration => 99,
        Type.Event => 99999,
        _ => MaxParams.GetItemCnt(type),
    };

    /// <summary>
    /// Skips rows that aren't records. If two rows have the same id, the first one stays and their
    /// counts are not added up.
    /// </summary>
    private static SortedDictionary<int, Data> Read(Type type, List<object?> rows)
    {
        var stacks = new SortedDictionary<int, Data>();

        foreach (var row in rows.OfType<Dictionary<string, object?>>())
        {
            if (Read(type, row) is { } stack)
                stacks.TryAdd(stack.id, stack);
        }

        return stacks;
    }

    // A row that can't be read costs one item, not the whole list.
    private static Data? Read(Type type, Dictionary<string, object?> row)
    {
        try
        {
            return new Data(type, row.Int(ItemKey.Id), row.Int(ItemKey.Num), row.Long(ItemKey.GetDate), row.Text(ItemKey.Name));
        }
        catch (FormatException)
        {
            return null;
        }
    }

    /// <summary>
    /// The record has one amount for each grade, and the grade serves as the item id: grade 2 is
    /// read from the second key. There is no date, so it is 0, and the name comes from the item
    /// table.
    /// </summary>
    private static SortedDictionary<int, Data> ReadPeaches(Dictionary<string, object?> row)
    {
        var stacks = new SortedDictionary<int, Data>();
        string[] keys = [ItemKey.Peaches1, ItemKey.Peaches2, ItemKey.Peaches3];

        for (var grade = 1; grade <= keys.Length; grade++)
            stacks[grade] = new Data(Type.Peach, grade, row.Int(keys[grade - 1]), 0, GetItemName(Type.Peach, grade) ?? "");

        return stacks;
    }
}
