/*
 * Sells unit slots in packages of five. Another number in the request throws, while a reached
 * limit or too small a purse is an ordinary refusal with a code of its own. Roster adds the bought
 * slots to its capacity.
 */
using Vivevu.Rules.Wire;
using Vivevu.Server.Api;
using Vivevu.Server.Missions;
using Vivevu.Server.Player;

namespace Vivevu.Server.Units;

/// <summary>Makes room for more units.</summary>
public sealed class UnitFrameAddCall : ICall
{
    public const int Price = 20;
    public const int Places = 5;
    public const int MostMore = 400;

    private const int TooPoor = 1;
    private const int AtLimit = 2;

    public string Name => CallNames.UnitFrameAdd;

    public Reply Answer(Request request)
    {
        var account = request.Account;

        if (request.Int(GrowthKey.Places) != Places)
            throw new BadRequestException("Places come in fives.");

        // With 395 bought slots the sum is 400 and still allowed; at 400 the next package is
        // refused before the purse is touched.
        if (account.Units.MoreCapacity + Places > MostMore)
            return Reply.Refuse(AtLimit);

        if (!account.Purse.Pay(Price))
            return Reply.Refuse(TooPoor);

        account.Units.MoreCapacity += Places;
        account.Counters.Add(MissionGoal.Buy);
        return Reply.Done(PlayerReport.Balances(account));
    }
}
