using Vivevu.Api;
using Vivevu.Rules.Puzzle;
using Vivevu.Rules.Wire;

namespace Vivevu.Player;

/// <summary>The clear loop's state, as its own call tells it. The screens work from the event list, which says the same.</summary>
public sealed partial class EventResources
{
    /// <summary>None until it has been fetched.</summary>
    public ClearLoopData? clearloop { get; private set; }

    public IReadOnlyDictionary<int, ClearLoopRewardData> clearloopreward { get; private set; } = new Dictionary<int, ClearLoopRewardData>();

    public void SetClearLoopData(Dictionary<string, object?>? data)
    {
        if (data is null)
            return;

        var rewards = data.ListOrEmpty(EventKey.Rewards).OfType<Dictionary<string, object?>>().Select(ClearLoopRewardData.Read);

        (clearloop, clearloopreward) = (
            new(GetEventId(EventType.ClearLoop), data.Int(EventKey.Points), data.Int(EventKey.Streak), data.Int(EventKey.Clears)),
            rewards.ToDictionary(reward => reward.id));
    }

    /// <summary>The points, the streak and the number of all clears, in this order.</summary>
    public sealed record ClearLoopData(int event_id, int param1, int param2, int param3);

    /// <param name="score">The points that earn the reward.</param>
    /// <param name="get_flag">1 once it is claimed.</param>
    public sealed record ClearLoopRewardData(int id, int score, int item_type, int item_id, int item_num, int get_flag)
    {
        public static ClearLoopRewardData Read(Dictionary<string, object?> row)
        {
            return new(
                Number(EventKey.Id), Number(EventKey.Goal), Number(ItemKey.Type), Number(ItemKey.Id), Number(ItemKey.Count),
                row.Int(EventKey.Claimed));

            // These may come as texts.
            int Number(string key) => checked((int)row.Long(key));
        }
    }
}
