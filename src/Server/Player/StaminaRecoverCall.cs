using Vivevu.Rules.Wire;
using Vivevu.Server.Api;
using Vivevu.Server.Missions;
using Vivevu.Server.Tables;

namespace Vivevu.Server.Player;

/// <summary>Sells a full row of stamina, and takes a point for each play.</summary>
public sealed class StaminaRecoverCall(GameTables tables, PlayerReport report) : ICall
{
    public const int HealPrice = 20;
    public const int PlayPrice = 1;

    private const int AlreadyFull = 1;
    private const int TooPoor = 2;
    private const int TooTired = 1;

    private const int HealInMap = 2;
    private const int SpendForRetry = 3;
    private const int SpendForPlay = 4;

    public string Name => CallNames.StaminaRecover;

    public Reply Answer(Request request) => request.Int(StageKey.Type) switch
    {
        >= 0 and <= HealInMap => Tell(Heal(request.Account, request.Now), request),
        SpendForPlay => Tell(Spend(request.Account, request.Now) ? 0 : TooTired, request),
        SpendForRetry => Retry(request),
        _ => throw new BadRequestException("Nobody asks for stamina like this."),
    };

    public int Heal(Account account, long now)
    {
        var cap = tables.Ranks.StaminaAt(account.RankExp);

        if (account.Stamina.PointsAt(now, cap) >= cap)
            return AlreadyFull;

        if (!account.Purse.Pay(HealPrice))
            return TooPoor;

        account.Stamina.Fill(cap);
        account.Counters.Add(MissionGoal.Buy);
        return 0;
    }

    public bool Spend(Account account, long now)
    {
        if (!account.Stamina.Spend(PlayPrice, now, tables.Ranks.StaminaAt(account.RankExp)))
            return false;

        account.Counters.Add(MissionGoal.SpendStamina, PlayPrice);
        return true;
    }

    // The game reports the play that it gives up under the new key. Data without a key would stop it, so a refusal has none.
    private Reply Retry(Request request)
    {
        if (!Spend(request.Account, request.Now))
            return Reply.Refuse(TooTired);

        var reply = Tell(0, request);
        reply.Data![StageKey.PlayKey] = request.Account.Play.Begin(request.Account.Play.Mode);
        return reply;
    }

    private Reply Tell(int code, Request request)
        => new(code, PlayerReport.Join(PlayerReport.Balances(request.Account), report.Stamina(request.Account, request.Time)));
}
