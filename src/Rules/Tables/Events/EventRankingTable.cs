namespace Vivevu.Rules.Tables;

/// <summary>Missions and rewards of ranking events. Rows count from 1 within each event.</summary>
public sealed class EventRankingTable
{
    public IReadOnlyList<MissionData> listMission { get; init; } = [];
    public IReadOnlyList<PointRewardData> listPointReward { get; init; } = [];
    public IReadOnlyList<RankingRewardData> listRankingReward { get; init; } = [];

    public sealed record MissionData(
        int id, int event_id, int daily_id, int mission_category, int goal, int item_id, int category, int num);

    public sealed record PointRewardData(int id, int event_id, int point, int item_id, int category, int num);

    /// <param name="rank_min">The best rank that gets the rewards.</param>
    public sealed record RankingRewardData(
        int id, int event_id, int rank_min, int rank_max,
        int item_id_1, int category_1, int num_1, int item_id_2, int category_2, int num_2, int item_id_3, int category_3, int num_3);
}
