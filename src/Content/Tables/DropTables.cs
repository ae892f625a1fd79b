namespace Vivevu.Content.Tables;

/// <summary>The drop table of each stage, made from its chapter's items.</summary>
public sealed class DropTables(Sheets sheets)
{
    private const int Stages = StageTables.StagesInChapter, Cards = ItemTables.CardsInChapter;

    // A second item drops with this chance, in percent.
    private const int SecondDrop = 40;

    // Recipes and level caps take 3 to 12 materials. Found singly, they leave the pots empty and a rare unit at its cap for weeks.
    private const int MaterialsADrop = 3;

    private readonly Dictionary<int, int[]> items = sheets["drop_items"].ToDictionary(row => row.Int("chapter"), row => row.Ints("items"));

    // Events drop what one of the first chapters does; the drop exchange adds its own items.
    public IEnumerable<object> All() =>
    [
        .. Enumerable.Range(1, Stages * sheets["chapters"].Count).Select(stage => Table(0, 0, stage, like: stage)),
        .. Enumerable.Range(1, 8).Select(stage => Table(1, EventOf(1), stage, like: Stages + stage)),
        .. Enumerable.Range(1, 30).Select(stage => Table(2, EventOf(2), stage, like: (2 * Stages) + stage, Sure(stage))),
        .. sheets["loop_stages"].Select((_, i) => Table(3, EventOf(3), i + 1, like: Stages + i + 1)),
    ];

    private object Table(int mode, int @event, int stage, int like, object[]? sure = null)
    {
        var (chapter, turn) = ((like + Stages - 1) / Stages, (like - 1) % Stages);
        var materials = sheets["material"]
            .Where(row => row.Int("chapter") == chapter || (chapter > 1 && row.Int("chapter") == chapter - 1)).TakeLast(4).ToArray();
        int CardOf(int step) => (Cards * (chapter - 1)) + ((turn + step) % Cards) + 1;

        // The start popup shows the first two, so what sets the stage apart comes before what the whole chapter drops.
        object[] list =
        [
            Drop(new Reward(3, items[chapter][turn % items[chapter].Length], 1), 10),
            Drop(new Reward(5, materials[turn % materials.Length].Int("id"), MaterialsADrop), 10),
            Drop(new Reward(5, materials[(turn + 2) % materials.Length].Int("id"), MaterialsADrop), 10),
            .. sheets["drops"].Where(row => row.Int("from") <= chapter && chapter <= row.Int("to"))
                .Select(row => Drop(row.Reward("reward"), row.Int("weight"))),
            Drop(new Reward(9, CardOf(0), 1), 5),
            Drop(new Reward(9, CardOf(4), 1), 5),
        ];

        var (min, max) = (50 + (20 * chapter), 90 + (30 * chapter));
        return sure is null
            ? new { mode, ivent_id = @event, stage_id = stage, min_coin = min, max_coin = max, second = SecondDrop, list }
            : new { mode, ivent_id = @event, stage_id = stage, min_coin = min, max_coin = max, second = SecondDrop, list, sure };
    }

    private object[] Sure(int stage) =>
    [
        .. sheets["event_drops"].Where(row => row.Int("from") <= stage && stage <= row.Int("to")).Select(row =>
        {
            var reward = row.Reward("reward");
            return new { item_type = reward.Category, item_id = reward.Id, item_num = reward.Count, chance = row.Int("chance") };
        }),
    ];

    private int EventOf(int type) => sheets["events"].First(row => row.Int("type") == type).Int("id");

    /// <summary>One of several items, drawn by its weight.</summary>
    public static object Drop(Reward reward, int weight)
        => new { item_type = reward.Category, item_id = reward.Id, item_num = reward.Count, weight };
}
