/*
 * Sells a garden frame: it refuses at the frame limit or when the purse cannot pay, and otherwise
 * adds an empty frame, counts the purchase for missions and replies with the new balances.
 */
using Vivevu.Rules.Wire;
using Vivevu.Server.Api;
using Vivevu.Server.Missions;
using Vivevu.Server.Player;

namespace Vivevu.Server.Garden;

/// <summary>Sells another frame, up to three.</summary>
public sealed class KingyoFrameAddCall : ICall
{
    public const int Price = 60;

    private const int TooPoor = 1;
    private const int AtLimit = 2;

    public string Name => CallNames.KingyoFrameAdd;

    public Reply Answer(Request request)
    {
        var account = request.Account;

        // Tested before paying, so a player at the limit is not charged.
        if (account.Garden.Plants.Count >= PlantGarden.MostFrames)
            return Reply.Refuse(AtLimit);

        if (!account.Purse.Pay(Price))
            return Reply.Refuse(TooPoor);

        account.Garden.AddFrame();
        account.Counters.Add(MissionGoal.Buy);
        return Reply.Done(PlayerReport.Balances(account));
    }
}
