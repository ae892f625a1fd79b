using Vivevu.Rules;
using Vivevu.Rules.Features;
using Vivevu.Rules.Puzzle;
using Vivevu.Server.Api;
using Vivevu.Server.Player;
using Vivevu.Server.Tables;

namespace Vivevu.Server.Events;

/// <summary>Sends the point rewards of the clear loop to the present box, in order.</summary>
public sealed class LoopRewards(GameTables tables, EventCalendar calendar)
{
    /// <summary>Sends the next reward, if the banked points reach it.</summary>
    public bool SendNext(Account account, EventRow row, EventRecord record, long now)
    {
        var reward = tables.ClearLoops.listReward.FirstOrDefault(reward => reward.event_id == row.Id && reward.id == record.NextReward);

        if (reward is null || record.Points < reward.point)
            return false;

        account.Presents.Send(Place.Other, new Reward((PresentType)reward.category, reward.item_id, reward.num), now, info: row.Title);
        record.NextReward = reward.id + 1;
        return true;
    }

    /// <summary>What the player has earned in a run that is over, and not claimed, is sent without being asked for.</summary>
    public void SendLeftovers(Account account, ServerTime time)
    {
        if (calendar.OfType(EventType.ClearLoop) is not { } row
            || account.Events.Records.GetValueOrDefault(row.Id) is not { } record
            || record.Run >= EventCalendar.RunOf(row, account, time))
        {
            return;
        }

        record.BankPoints();

        while (SendNext(account, row, record, time.Seconds))
        {
        }
    }
}
