/*
 * Turns the event and quiz lists into typed tables, one public method for each table, with the
 * sheets as their shared source. In the loop, exchange and ranking lists the ids come from
 * Counted, so the order of the rows decides them and moving a row renumbers those after it in its
 * event. Content errors go two ways: row.Must and row.Reward record a fault in the sheets and
 * carry on, while a row that can't be unpacked throws a FaultException. A returned table can
 * therefore hold bad rows, and sheets.Faults tells whether it does.
 */
using Vivevu.Rules.Features;
using Vivevu.Rules.Tables;

namespace Vivevu.Content.Tables;

/// <summary>The events' maps, boards and rewards, and the quiz, from content/tables/events.txt and quiz.txt.</summary>
public sealed class EventTables(Sheets sheets)
{
    /// <summary>
    /// ClearLoops compares names with these exactly, so a new gimmick has to be added here before a
    /// list may use it.
    /// </summary>
    private static readonly string[] gimmicks = ["支点", "プラス", "マイナス", "レインボー", "箱", "岩", "タイマーボム", "カラーボム", "カメレオン", "スター", "空中ボム"];

    /// <summary>
    /// A map event without exactly three stories throws, because the pattern then has no values to
    /// hand to ChapterData.
    /// </summary>
    public EventStageTable Maps() => new()
    {
        listChapter = [.. sheets["minimap"].Select(row => row.Ints("stories") is [var first, var second, var third]
            ? new EventStageTable.ChapterData(row.Int("id"), $"map_event_{row.Int("id"):D4}", first, second, third)
            : throw new FaultException(row.Place("a map event has three stories.")))],
        listStage = [.. sheets["minimap"].SelectMany(MapOf)],
        listReward = [.. sheets["laps"].Select(row =>
        {
            var reward = row.Reward("reward");
            return new EventStageTable.ClearReward(row.Int("event"), row.Int("laps"), reward.Id, reward.Category, reward.Count);
        })],
    };

    public EventClearLoopTable ClearLoops() => new()
    {
        listStage = [.. Counted("loop_stages", (row, id) =>
        {
            // A blank cell gives no names and passes. Names are not trimmed, so a blank beside the
            // 、 becomes part of the name and is reported.
            foreach (var name in row.Text("gimmicks").Split('、', StringSplitOptions.RemoveEmptyEntries))
                row.Must(gimmicks.Contains(name), $"the boards know no {name}.");

            // Both columns need exactly two numbers, such as "20 30". The gimmicks go into the
            // table as the text that was written, not as the names split above.
            return row.Ints("bubbles") is [var fewest, var most] && row.Ints("shots") is [var least, var rest]
                ? new EventClearLoopTable.StageParam(
                    id, row.Int("event"), id, fewest, most, least, rest, row.Int("until"), row.Text("gimmicks"))
                : throw new FaultException(row.Place("bubbles and shots are drawn between two numbers."));
        })],
        listReward = [.. Counted("loop_rewards", (row, id) =>
        {
            var reward = row.Reward("reward");
            return new EventClearLoopTable.RewardParam(id, row.Int("event"), row.Int("points"), reward.Id, reward.Category, reward.Count);
        })],
    };

    /// <summary>
    /// ServerTables builds its offers from this same table, so both sides share the ids that
    /// Counted gives here.
    /// </summary>
    public EventDropExchangeTable Exchanges() => new()
    {
        list = [.. Counted("exchange", (row, id) =>
        {
            var (reward, costs) = (row.Reward("reward"), row.Ints("costs"));
            row.Must(costs.Length is > 0 and <= 3, "one to three kinds of things are asked for.");
            // Counts from 1 and gives 0 past the end: costs of "5 10" fill the five places with 5,
            // 10, 0, 0, 0.
            int Cost(int item) => costs.ElementAtOrDefault(item - 1);
            return new EventDropExchangeTable.Param(
                id, row.Int("event"), reward.Id, reward.Category, row.Int("limit"), Cost(1), Cost(2), Cost(3), Cost(4), Cost(5));
        })],
    };

    public EventRankingTable Rankings() => new()
    {
        listMission = [.. Counted("rank_missions", (row, id) =>
        {
            var reward = row.Reward("reward");
            return new EventRankingTable.MissionData(
                id, row.Int("event"), 0, row.Int("category"), row.Int("goal"), reward.Id, reward.Category, reward.Count);
        })],
        listPointReward = [.. Counted("rank_points", (row, id) =>
        {
            var reward = row.Reward("reward");
            return new EventRankingTable.PointRewardData(id, row.Int("event"), row.Int("points"), reward.Id, reward.Category, reward.Count);
        })],
        listRankingReward = [.. Counted("ranks", (row, id) =>
        {
            // There are three entries even when fewer gifts are written, so the indexes below
            // hold. A blank cell becomes a reward of zeros; passed to row.Reward, it would be
            // reported as no reward.
            Reward[] gifts =
            [
                .. Enumerable.Range(1, 3).Select(n => row.Text($"reward{n}").Length > 0 ? row.Reward($"reward{n}") : default),
            ];
            return new EventRankingTable.RankingRewardData(
                id, row.Int("event"), row.Int("best"), row.Int("worst"),
                gifts[0].Id, gifts[0].Category, gifts[0].Count, gifts[1].Id, gifts[1].Category,
                gifts[1].Count, gifts[2].Id, gifts[2].Category, gifts[2].Count);
        })],
    };

    public QuizTable Quiz() => new() { list = [.. sheets["quiz"].Select(Question)] };

    private static IEnumerable<EventStageTable.StagePosition> MapOf(Row row)
    {
        // The check sees the points as they are written, before Corner converts them. Their order
        // in the cell gives the stage numbers, from 1.
        MapPath.Check(row, row.Points("points"), EventRules.MapStages);
        return row.Points("points").Select(StageTables.Corner)
            .Select((corner, i) => new EventStageTable.StagePosition(row.Int("id"), i + 1, corner.X, corner.Y));
    }

    private static QuizTable.Param Question(Row row)
    {
        var (type, answer) = (row.Int("type"), row.Text("answer"));
        // Type 2 asks for an order, so the answer must hold 1 to 4 once each: "3,1,4,2" sorts to
        // "1234" and passes, "1,2,3" gives "123" and fails. A type without a case here fails too,
        // which is how unknown types are reported.
        var isRight = type switch
        {
            1 => answer is "1" or "2" or "3" or "4",
            2 => string.Concat(answer.Split(',').Order()) == "1234",
            3 => answer is "1" or "2",
            _ => false,
        };

        row.Must(isRight, $"{answer} is no answer to a question of type {type}.");
        row.Must(
            row.Int("id") is >= 1 and <= 3 && row.Int("level") is >= 1 and <= 3, "only questions 1 to 3 of levels 1 to 3 are ever asked.");

        return new QuizTable.Param(
            row.Int("id"), row.Int("level"), type, row.Int("subject"), row.Lines("question", 2),
            row.Text("select1"), row.Text("select2"), row.Text("select3"), row.Text("select4"), answer);
    }

    /// <summary>
    /// Rows are numbered from 1 within their event, as the game walks them. Events that don't run yet may have rows already.
    /// </summary>
    private IEnumerable<T> Counted<T>(string list, Func<Row, int, T> make)
        => sheets[list].GroupBy(row => row.Int("event")).SelectMany(rows => rows.Select((row, i) => make(row, i + 1)));
}
