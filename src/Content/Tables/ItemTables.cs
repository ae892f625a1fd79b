/*
 * Turns the lists of items, cards and recipes into typed tables. Items, Cards and Recipes read
 * their lists through sheets.Counted, which records a fault where an id differs from the row's
 * place, counted from 1, but keeps the row. ServerTables builds its own recipes with Materials and
 * MixSeconds from here, so a change to either reaches both tables.
 */
using Vivevu.Rules;
using Vivevu.Rules.Tables;

namespace Vivevu.Content.Tables;

/// <summary>Items, cards and recipes, from content/tables/items.txt and server.txt.</summary>
public sealed class ItemTables(Sheets sheets)
{
    /// <summary>
    /// Card ids run through the chapters in blocks of this size: 1 to 8 belong to chapter 1, 9 to
    /// 16 to chapter 2. DropTables picks a chapter's cards by the same count.
    /// </summary>
    public const int CardsInChapter = 8;

    /// <summary>The mixing time with each grade of peach.</summary>
    public static readonly int[] MixSeconds = [86400, 28800, 1800];

    public ItemTable Items() => new()
    {
        listEvent =
        [
            .. sheets.Counted("event").Select(row => new ItemTable.EventItem(row.Int("id"), row.Text("name"), row.Lines("detail", 2))),
        ],
        listUnit = [.. sheets.Counted("unit").Select(row => new ItemTable.UnitItem(
            row.Int("id"), row.Text("name"), row.Lines("detail", 2), row.Int("exp"), row.Int("exp_skill"), use_pay: 0, row.Int("rare")))],
        listPazzle =
        [
            .. sheets.Counted("pazzle").Select(row => new ItemTable.PazzleItem(row.Int("id"), row.Text("name"), row.Lines("detail", 2))),
        ],
        listMaterial =
        [
            .. sheets.Counted("material").Select(row => new ItemTable.MaterialItem(row.Int("id"), row.Text("name"), row.Lines("detail", 2)))
        ],
        listPeach =
        [
            .. sheets.Counted("peach").Select(row => new ItemTable.PeachItem(row.Int("id"), row.Text("name"), row.Lines("detail", 2))),
        ],
        listGoldfish = [.. sheets.Counted("goldfish").Select(row => new ItemTable.GoldfishItem(
            row.Int("id"), row.Text("name"), row.Lines("detail", 2),
            row.Int("size"), row.Int("color"), row.Int("gloss"), row.Int("eyes"), row.Int("voice")))],
        listDecorationItem = [.. sheets.Counted("decoration").Select(row => new ItemTable.GoldFishDecorationItem(
            row.Int("id"), row.Text("name"), row.Lines("info", 2), row.Int("color"), row.Int("kind"), row.Number("persent")))],
    };

    /// <summary>
    /// The last value is the card's chapter, the id divided by eight and rounded up: card 8 gives
    /// 15 / 8 = 1, card 9 gives 16 / 8 = 2.
    /// </summary>
    public HanafudaTable Cards() => new()
    {
        listHanahuda = [.. sheets.Counted("cards").Select(row => new HanafudaTable.HanahudaItem(
            row.Int("id"), row.Text("name"), row.Lines("detail", 2), (row.Int("id") + CardsInChapter - 1) / CardsInChapter))],
    };

    public GokurakuTable Recipes() => new() { rawRecipe = [.. sheets.Counted("recipes").Select(Recipe)] };

    /// <summary>One to four materials, each with its count.</summary>
    public static (int Id, int Value)[] Materials(Row row)
    {
        var materials = row.Pairs("materials");
        // The table has four places and Padded would cut off a fifth material without a word, so
        // the count is checked before that.
        row.Must(materials.Length is > 0 and <= 4, "a recipe needs one to four materials.");

        foreach (var (material, count) in materials)
        {
            row.Known(material, "material");
            // A material written without a count, such as "15", is read as 15 with a count of 0
            // and is caught here.
            row.Must(count > 0, $"none of material {material}.");
        }

        return materials;
    }

    private static GokurakuTable.Recipe Recipe(Row row)
    {
        // A bag counts the kinds of items from 0, presents begin theirs with both currencies and the units.
        const int FirstItem = (int)PresentType.ItemPazzle;
        // Padding with zeros makes m[0] to m[3] exist for a recipe with fewer materials.
        var (reward, m) = (row.Reward("reward"), Row.Padded(Materials(row), 4));

        // The category is shifted here only; the server's recipe keeps the one from the reward.
        return new GokurakuTable.Recipe(
            row.Int("id"), reward.Category - FirstItem, reward.Id,
            m[0].Id, m[0].Value, m[1].Id, m[1].Value, m[2].Id, m[2].Value, m[3].Id, m[3].Value,
            MixSeconds[0], MixSeconds[1], MixSeconds[2]);
    }
}
