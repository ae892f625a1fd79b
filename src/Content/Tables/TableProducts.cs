/*
 * Lists the products that are made from the master tables. The products of one List call share a
 * lazy TableSet: the first content function to run reads and checks the sources, and the others
 * take their table from the same result. A table for the game becomes both a bundle and a JSON
 * data file, two are also written as app resources, and the server's tables are serialized by name
 * from TableSet.Server. Lazy keeps a failure too, so after a failed read the other products meet
 * the same exception.
 */
using System.Text.Encodings.Web;
using System.Text.Json;
using Vivevu.Rules.Bundles;
using Vivevu.Rules.Tables;

namespace Vivevu.Content.Tables;

/// <summary>The master tables: encrypted bundles for the game, plain rows for the server.</summary>
public sealed class TableProducts : IProductSource
{
    /// <summary>
    /// Every product names the whole list, because one read makes all the tables and checks them
    /// against each other. A new source for TableSet.Read belongs here too.
    /// </summary>
    private static readonly string[] inputs =
    [
        "content/tables", "content/texts", "content/stories", "content/pages", "content/sound", "src/Content/Stories",
        "src/Rules/Tables", "src/Rules/Features", "src/Rules/PresentType.cs", "src/Rules/RewardKinds.cs", "src/Rules/UnitLevels.cs",
    ];
    /// <summary>
    /// Each name is both a key of TableSet.Server and a file name. A name without an entry there
    /// throws when its product is made, not when it is listed.
    /// </summary>
    private static readonly string[] serverTables =
    [
        "recipes", "gachas", "drops", "missions", "login_bonuses", "start",
        "coin_packs", "card_sets", "events", "drop_exchange", "players", "notices",
    ];

    private static readonly JsonSerializerOptions format = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    /// <summary>
    /// Each call has a set of its own, so the products of two calls read the sources twice.
    /// </summary>
    public IEnumerable<Product> List(Project project)
    {
        // The tables lean on each other, so they are made together, once, when the first of them is asked for.
        var set = new Lazy<TableSet>(() => TableSet.Read(project));

        // "table_unit" becomes the bundle table_unit and the file unit.json; a name without
        // "table_", such as ng_words, stays the same in both.
        Product[] InGame<T>(string name, Func<TableSet, T> table) where T : class =>
        [
            Product.Bundle(
                ContentKind.Table, name, inputs, () => [new BundleAsset(AssetType.Table, name, TableRows.Write(table(set.Value)))]),
            Product.File(ContentKind.Data, $"{name.Replace("table_", "")}.json", inputs, () => TableRows.Write(table(set.Value))),
        ];

        // Writes the same rows as InGame but as a plain app file, with no bundle around them and
        // no extension in its path.
        Product[] Resource<T>(string name, Func<TableSet, T> table) where T : class
            => [Product.File(ContentKind.App, $"scriptable/system/{name}", inputs, () => TableRows.Write(table(set.Value)))];

        return
        [
            .. InGame("text_datas", tables => tables.Texts),
            .. InGame("ng_words", tables => tables.Words),
            .. InGame("table_skill", tables => tables.Skill),
            .. InGame("table_item", tables => tables.Item),
            .. InGame("table_unit", tables => tables.Unit),
            .. InGame("table_mission_tree", tables => tables.MissionTree),
            .. InGame("table_story", tables => tables.Story),
            .. InGame("table_stage", tables => tables.Stage),
            .. InGame("table_rank", tables => tables.Rank),
            .. InGame("table_tips", tables => tables.Tips),
            .. InGame("table_tutorial", tables => tables.Tutorial),
            .. InGame("table_hanafuda", tables => tables.Cards),
            .. InGame("table_event_stage", tables => tables.EventStage),
            .. InGame("table_event_clearloop", tables => tables.ClearLoop),
            .. InGame("table_event_dropexchange", tables => tables.DropExchange),
            .. InGame("table_event_ranking", tables => tables.Ranking),
            .. InGame("table_quiz", tables => tables.Quiz),
            .. InGame("table_gokuraku", tables => tables.Recipes),

            // What the game reads before it has loaded a table, or when it can't load any.
            .. Resource("text_datas_common", tables => tables.Texts),
            .. Resource("table_tips", tables => tables.Tips),

            .. serverTables.Select(name => Product.File(ContentKind.Data, $"server/{name}.json", inputs,
                () => JsonSerializer.SerializeToUtf8Bytes(set.Value.Server[name], format))),
        ];
    }
}
