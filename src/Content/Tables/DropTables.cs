using Vivevu.Rules;
using Vivevu.Rules.Features;
using Vivevu.Rules.Puzzle;

namespace Vivevu.Content.Tables;

/// <summary>The drop table of each stage, made from its chapter's items.</summary>
public sealed class DropTables(Sheets sheets)
{
    private const int Stages = StageRules.StagesInChapter, Cards = ItemTables.CardsInChapter;

    private const int ExchangeStages = 3 * EventRules.StagesALevel;

    // A second item drops with this chance, in percent.
    private const int SecondDrop = 40;

    // Recipes and level caps take 3 to 12 materials. Found singly, they leave the pots empty and a rare unit at its cap for weeks.
    private const int MaterialsADrop = 3;

    private readonly Dictionary<int, int[]> items = sheets["drop_items"].ToDictionary(row => row.Int("chapter"), row => row.Ints("items"));

    // Events drop what one of the first chapters does; the drop exchange adds its own items.
    public IEnumerable<object> All() =>
    [
        .. Enumerable.Range(1, sheets.LastStage).Select(stage => Table(EventType.None, stage, like: stage)),
        .. Enumerable.Range(1, EventRules.MapStages).Select(stage => Table(EventType.MiniMap, stage, like: Stages + stage)),
        .. Enumerable.Range(1, ExchangeStages).Select(stage => Table(EventType.DropExchange, stage, like: (2 * Stages) + stage)),
        .. Enumerable.Range(1, sheets["loop_stages"].Count).Select(stage => Table(EventType.ClearLoop, stage, like: Stages + stage)),
    ];

    private object Table(EventType mode, int stage, int like)
    {
        var (chapter, turn) = (StageRules.ChapterOf(like), (like - 1) % Stages);
        var materials = sheets["material"]
            .Where(row => row.Int("chapter") == chapter || (chapter > 1 && row.Int("chapter") == chapter - 1)).TakeLast(4).ToArray();
        int CardOf(int step) => (Cards * (chapter - 1)) + ((turn + step) % Cards) + 1;

        // The start popup shows the first two, so what sets the stage apart comes before what the whole chapter drops.
        object[] list =
        [
            Drop(new Reward(PresentType.ItemPazzle, items[chapter][turn % items[chapter].Length], 1), 10),
            Drop(new Reward(PresentType.ItemMaterial, materials[turn % materials.Length].Int("id"), MaterialsADrop), 10),
            Drop(new Reward(PresentType.ItemMaterial, materials[(turn + 2) % materials.Length].Int("id"), MaterialsADrop), 10),
            .. sheets["drops"].Where(row => row.Int("from") <= chapter && chapter <= row.Int("to"))
                .Select(row => Drop(row.Reward("reward"), row.Int("weight"))),
            Drop(new Reward(PresentType.ItemHanafuda, CardOf(0), 1), 5),
            Drop(new Reward(PresentType.ItemHanafuda, CardOf(4), 1), 5),
        ];

        var (min, max) = (50 + (20 * chapter), 90 + (30 * chapter));
        var sure = mode == EventType.DropExchange ? Sure(stage) : [];
        return new { mode, ivent_id = EventOf(mode), stage_id = stage, min_coin = min, max_coin = max, second = SecondDrop, list, sure };
    }

    private object[] Sure(int stage) =>
    [
        .. sheets["event_drops"].Where(row => row.Int("from") <= stage && stage <= row.Int("to")).Select(row =>
        {
            var reward = row.Reward("reward");
            return new { item_type = reward.Category, item_id = reward.Id, item_num = reward.Count, chance = row.Int("chance") };
        }),
    ];

    private int EventOf(EventType mode)
        => mode == EventType.None ? 0 : sheets["events"].First(row => row.Int("type") == (int)mode).Int("id");

    /// <summary>One of several items, drawn by its weight.</summary>
    public static object Drop(Reward reward, int weight)
        => new { item_type = reward.Category, item_id = reward.Id, item_num = reward.Count, weight };
}
