/*
 * Keeps the best clear level and high score of each stage, in one pair of maps for the main stages
 * and another for the event. Writers choose the pair by the event id they pass, readers by whether
 * the player is in an event now. Writes go through KeepBest, which never lowers a record, so the
 * maps must be cleared before another player's or another event run's values are taken.
 */
using Vivevu.Api;
using Vivevu.App;
using Vivevu.Rules.Wire;

namespace Vivevu.Player;

/// <summary>The player's progress in the main stages and in the open event.</summary>
public static partial class UserData
{
    /// <summary>
    /// Differs from 0, which stands for a stage that was reached but not cleared;
    /// GetLatestStageProgress counts levels from 0 up.
    /// </summary>
    private const int NeverReached = -1;

    public static Dictionary<int, int> stage_progress { get; } = [];
    public static Dictionary<int, int> stage_high_score { get; } = [];
    public static Dictionary<int, int> event_stage_progress { get; } = [];
    public static Dictionary<int, int> event_stage_high_score { get; } = [];

    private static bool IsInEvent => DeliveryDataManager.instance is { } board && board.GetEventType() != 0;

    private static Dictionary<int, int> Progress => IsInEvent ? event_stage_progress : stage_progress;

    /// <summary>
    /// An event id of 0 means the main stages. The id decides, not IsInEvent, so a reply is filed
    /// correctly wherever the player is at the time.
    /// </summary>
    public static void UpdateStageProgress(int stageId, int scoreLevel, int eventId)
        => KeepBest(eventId == 0 ? stage_progress : event_stage_progress, stageId, scoreLevel);

    public static void UpdateStageHighScore(int stageId, int highScore, int eventId)
        => KeepBest(eventId == 0 ? stage_high_score : event_stage_high_score, stageId, highScore);

    public static int GetStageProgress(int stageId) => Progress.GetValueOrDefault(stageId, NeverReached);

    public static int GetStageHighScore(int stageId) => (IsInEvent ? event_stage_high_score : stage_high_score).GetValueOrDefault(stageId);

    /// <summary>The stage after the last one that was reached.</summary>
    public static int GetLatestStageProgress()
        => 1 + Progress.Where(entry => entry.Value >= 0).Select(entry => entry.Key).DefaultIfEmpty(0).Max();

    /// <summary>
    /// Counts main stages even during an event, and leaves out those with level 0.
    /// </summary>
    public static int GetStageClearCount() => stage_progress.Values.Count(level => level > 0);

    /// <summary>
    /// EventResources calls this before it files a fresh list, since KeepBest would otherwise hold
    /// on to higher values from an earlier run.
    /// </summary>
    public static void ResetEventStageProgress()
    {
        event_stage_progress.Clear();
        event_stage_high_score.Clear();
    }

    /// <summary>For another player: records are only ever raised.</summary>
    public static void ForgetStages()
    {
        stage_progress.Clear();
        stage_high_score.Clear();
        ResetEventStageProgress();
    }

    /// <summary>
    /// The event's stages as its clear reports them: one, or all when none is named. A stage that was never reached counts as such.
    /// </summary>
    public static List<object?>? GetEventStageProgressData(int stageId)
    {
        // The number of entries serves as the highest stage number, which relies on the event's
        // stages being recorded from 1 without gaps. Three entries give rows for stages 1 to 3.
        var count = event_stage_progress.Count;

        if (stageId >= 0 && stageId <= count)
            return [Row(stageId)];

        // With nothing recorded the result is null, not an empty list.
        return count == 0 ? null : [.. Enumerable.Range(1, count).Select(Row)];

        static object Row(int stage) => new Dictionary<string, object?>
        {
            [StageKey.StageId] = stage,
            [StageKey.ClearLevel] = event_stage_progress.GetValueOrDefault(stage, NeverReached),
            [StageKey.HighScore] = event_stage_high_score.GetValueOrDefault(stage),
        };
    }

    /// <summary>A chapter's story is there from the stage on that it follows.</summary>
    public static bool IsReadedStory(int scenarioId, int storyId)
        => LoadedTables.Stage.dataChapter.TryGetValue(scenarioId, out var chapter)
            && (storyId is >= 1 and <= 3 ? chapter.storys[storyId - 1] : 0) < GetLatestStageProgress();

    public static bool IsReadedEventStory(int scenarioId, int storyId) => true;

    /// <summary>
    /// Stories count from 1 and the flags from 0. An unknown unit, or a story number outside its
    /// flags, gives false.
    /// </summary>
    public static bool IsReadedCharaStory(long unitUniqueId, int storyId)
        => UnitResources.getUserUnitData().TryGetValue(unitUniqueId, out var unit)
            && unit.GetReadedStorys().ElementAtOrDefault(storyId - 1);

    /// <summary>
    /// The first value is stored as it is, even a negative one; after that a stored 2 stays 2 when
    /// 1 arrives and becomes 3 when 3 arrives.
    /// </summary>
    private static void KeepBest(Dictionary<int, int> map, int stage, int value)
        => map[stage] = map.TryGetValue(stage, out var best) ? Math.Max(best, value) : value;

    /// <summary>
    /// Files the main stages from a player record, hence the event id of 0. Empty records name no
    /// stage and are skipped.
    /// </summary>
    private static void SetStageProgress(object? value, string key)
    {
        foreach (var row in ReplyValues.ToRecords(value, key).Where(row => row.Count > 0))
        {
            UpdateStageProgress(row.Int(StageKey.StageId), row.Int(StageKey.ClearLevel), 0);
            UpdateStageHighScore(row.Int(StageKey.StageId), row.Int(StageKey.HighScore), 0);
        }
    }
}
