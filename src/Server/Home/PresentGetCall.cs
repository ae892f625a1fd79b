using System.Text.Json.Nodes;
using Vivevu.Rules.Wire;
using Vivevu.Server.Api;
using Vivevu.Server.Items;
using Vivevu.Server.Missions;
using Vivevu.Server.Player;

namespace Vivevu.Server.Home;

/// <summary>Receives presents. Each is given once; one that exceeds a cap stays in the box.</summary>
public sealed class PresentGetCall(Rewards rewards) : ICall
{
    public enum Outcome
    {
        Taken,
        NoRoom,
        TooLate,
        TakenBefore,
    }

    public string Name => CallNames.PresentGet;

    public Reply Answer(Request request)
    {
        var account = request.Account;
        var rows = new JsonArray();

        foreach (var id in request.Ints(ReplyKey.List))
        {
            var outcome = Take(account, id, request.Time);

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
            [HomeKey.AnyFull] = 0,
        }));
    }

    public Outcome Take(Account account, int id, ServerTime time)
    {
        if (account.Presents.List.Find(present => present.Id == id) is not { TakenAt: 0 } present)
            return Outcome.TakenBefore;

        if (present.IsOver(time.Seconds))
            return Outcome.TooLate;

        if (!rewards.HasRoom(account, present.Reward))
            return Outcome.NoRoom;

        rewards.Give(account, present.Reward, time, present.IsPaid);
        present.TakenAt = time.Seconds;
        account.Counters.Add(MissionGoal.ReceivePresent);
        return Outcome.Taken;
    }
}
