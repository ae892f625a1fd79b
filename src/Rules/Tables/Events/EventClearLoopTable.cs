namespace Vivevu.Rules.Tables;

/// <summary>The endless boards of clear-loop events and their point rewards. Rows count from 1 within each event.</summary>
public sealed class EventClearLoopTable
{
    public IReadOnlyList<StageParam> listStage { get; init; } = [];
    public IReadOnlyList<RewardParam> listReward { get; init; } = [];

    /// <summary>Numbers of bubbles and shots are drawn between their two ends, both included.</summary>
    /// <param name="clear_max">The longest streak that the row holds for; 0 for any.</param>
    public sealed record StageParam(
        int id, int event_id, int stage_id, int bubble_min, int bubble_max,
        int rest_min, int rest_max, int clear_max, string use_gimmicks = "");

    public sealed record RewardParam(int id, int event_id, int point, int item_id, int category, int num);
}
