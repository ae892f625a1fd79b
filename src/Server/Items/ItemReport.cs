/*
 * Turns a player's stock into the JSON that lists what is owned. Write goes through a fixed table
 * of reply keys and item kinds and builds one array for each, with Row shaping the entries.
 * Peaches are the exception: they go out as three plain counts. Nothing in the stock is changed.
 */
using System.Text.Json.Nodes;
using Vivevu.Rules;
using Vivevu.Rules.Features;
using Vivevu.Rules.Wire;
using Vivevu.Server.Tables;

namespace Vivevu.Server.Items;

/// <summary>Writes all owned items. The game replaces all it had, so every kind is listed, empty ones too.</summary>
public sealed class ItemReport(GameTables tables)
{
    private const int Water = (int)CareItem.Water;

    /// <summary>
    /// Pairs each reply key with the kind stored under it. The garden entry must stay, because
    /// Write looks its array up again for the water row.
    /// </summary>
    private static readonly (string Key, PresentType Kind)[] shelves =
    [
        (ItemKey.PuzzleItems, PresentType.ItemPazzle),
        (ItemKey.UnitItems, PresentType.ItemUnit),
        (ItemKey.Materials, PresentType.ItemMaterial),
        (ItemKey.GardenItems, PresentType.ItemGoldfishBuild),
        (ItemKey.Tickets, PresentType.GachaTicket),
        (ItemKey.Cards, PresentType.ItemHanafuda),
        (ItemKey.EventItems, PresentType.Event),
        (ItemKey.Decorations, PresentType.ItemGoldfishDeco),
    ];

    public JsonObject Write(Stock stock)
    {
        var report = new JsonObject();

        // An item that is used up keeps its stack, so it still gets a row, with a count of 0.
        foreach (var (key, kind) in shelves)
            report[key] = new JsonArray([.. stock.List(kind).Select(entry => Row(kind, entry.Id, entry.Stack))]);

        // Water is unlimited, but its button needs a count above 0.
        if (stock.Count(PresentType.ItemGoldfishBuild, Water) == 0)
            report[ItemKey.GardenItems]!.AsArray().Insert(0, Row(PresentType.ItemGoldfishBuild, Water, new Stack(1, 0)));

        // The item id of a peach is its grade, 1 to 3, and a grade never owned counts as 0.
        report[ItemKey.Peaches] = new JsonObject
        {
            [ItemKey.Peaches1] = stock.Count(PresentType.ItemPeach, 1),
            [ItemKey.Peaches2] = stock.Count(PresentType.ItemPeach, 2),
            [ItemKey.Peaches3] = stock.Count(PresentType.ItemPeach, 3),
        };

        return report;
    }

    private JsonObject Row(PresentType kind, int id, Stack stack) => new()
    {
        [ItemKey.Id] = id,
        [ItemKey.Num] = stack.Count,
        [ItemKey.GetDate] = stack.GotAt,
        [ItemKey.Name] = tables.NameOf(kind, id),
    };
}
