using Vivevu.Player;
using Vivevu.Rules.Tables;

namespace Vivevu.Events;

/// <summary>Where the player stands on the clear loop's road of rewards.</summary>
/// <param name="Points">The banked points.</param>
/// <param name="Claimed">How many of the rewards the player has taken.</param>
public sealed record LoopProgress(IReadOnlyList<EventClearLoopTable.RewardParam> Rewards, int Points, int Claimed)
{
    /// <summary>The reward to claim next; none when all are taken.</summary>
    public EventClearLoopTable.RewardParam? Next => Rewards.ElementAtOrDefault(Claimed);

    public int Missing => Math.Max(0, (Next?.point ?? 0) - Points);

    public bool CanClaim => Next is not null && Missing == 0;

    /// <summary>How much of the way from the last reward to the next is done.</summary>
    public float Share
    {
        get
        {
            var start = Rewards.ElementAtOrDefault(Claimed - 1)?.point ?? 0;
            return Missing == 0 ? 1 : Math.Max(0, Points - start) / (float)(Next!.point - start);
        }
    }

    /// <summary>The record names the next reward, from 1 on; 0 or a number beyond the last says that all are taken.</summary>
    public static LoopProgress Of(IReadOnlyList<EventClearLoopTable.RewardParam> rewards, EventResources.ClearData? record)
        => new(rewards, record?.param2 ?? 0, record switch
        {
            null => 0,
            { param4: 0 } => rewards.Count,
            _ => Math.Min(record.param4 - 1, rewards.Count),
        });

    public bool IsClaimed(EventClearLoopTable.RewardParam reward) => reward.id <= Claimed;

    /// <summary>Where so many points lie on the whole road, from 0 to 1.</summary>
    public float RoadShare(int points) => Rewards is [.., { point: > 0 } last] ? Math.Min(1, points / (float)last.point) : 0;
}
