/*
 * Answers a request that names presents by id, and gives each one as far as the player has room.
 * Answer walks the ids and calls Take for each, which checks the present, splits it if only a part
 * fits, and hands the fitting part to Rewards. One id's outcome never stops the others, and each
 * gets its own row.
 */
using System.Text.Json.Nodes;
using Vivevu.Rules.Features;
using Vivevu.Rules.Wire;
using Vivevu.Server.Api;
using Vivevu.Server.Items;
using Vivevu.Server.Player;

namespace Vivevu.Server.Home;

/// <summary>Receives presents. Each is given once; what exceeds a cap stays in the box.</summary>
public sealed class PresentGetCall(Rewards rewards) : ICall
{
    public enum Outcome
    {
        Taken,
        TakenInPart,
        NoRoom,
        TooLate,
        TakenBefore,
    }

    public string Name => CallNames.PresentGet;

    public Reply Answer(Request request)
    {
        var account = request.Account;
        var rows = new JsonArray();
        var isAnyLeft = false;

        foreach (var id in request.Ints(ReplyKey.List))
        {
            var outcome = Take(account, id, request.Time);
            // A present taken in part raises only this overall flag; its own row reports no state.
            isAnyLeft |= outcome is Outcome.TakenInPart or Outcome.NoRoom;

            rows.Add(new JsonObject
            {
                [HomeKey.PresentId] = id,
                [HomeKey.IsFull] = outcome == Outcome.NoRoom,
                [HomeKey.IsOver] = outcome == Outcome.TooLate,
                [HomeKey.IsUsed] = outcome == Outcome.TakenBefore,
            });
        }

        return Reply.Done(PlayerReport.Join(PlayerReport.Balances(account), new JsonObject
        {
            [ReplyKey.List] = rows,
            [HomeKey.AnyFull] = isAnyLeft ? 1 : 0,
        }));
    }

    public Outcome Take(Account account, int id, ServerTime time)
    {
        // An unknown id gets the same answer as a received present, and so does an id repeated in
        // one request.
        if (account.Presents.List.Find(present => present.Id == id) is not { TakenAt: 0 } present)
            return Outcome.TakenBefore;

        if (present.IsOver(time.Seconds))
            return Outcome.TooLate;

        var fits = Rewards.RoomFor(account, present.Reward);
        var rest = present.Reward with { ItemNum = present.Reward.ItemNum - fits };

        if (fits == 0)
            return Outcome.NoRoom;

        // With 990 held of at most 999, a present of 20 gives 9, and the other 11 wait as a new
        // present with the same deadline.
        if (rest.ItemNum > 0)
        {
            account.Presents.Send(present.Place, rest, present.SentAt, present.Title, present.Info, present.Deadline, present.IsPaid);
            present.Reward = rest with { ItemNum = fits };
        }

        // The reward is already cut to what fits, so Give has no rest to send back to the box.
        rewards.Give(account, present.Reward, time, present.IsPaid);
        present.TakenAt = time.Seconds;
        account.Counters.Add(MissionGoal.ReceivePresent);
        return rest.ItemNum > 0 ? Outcome.TakenInPart : Outcome.Taken;
    }
}
