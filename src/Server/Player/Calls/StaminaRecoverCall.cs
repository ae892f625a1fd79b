using Vivevu.Rules.Features;
using Vivevu.Rules.Wire;
using Vivevu.Server.Api;
using Vivevu.Server.Tables;

namespace Vivevu.Server.Player;

/// <summary>Sells a full stamina refill, and takes a point for each play.</summary>
public sealed class StaminaRecoverCall(GameTables tables, PlayerReport report) : ICall
{
    public string Name => CallNames.StaminaRecover;

    public Reply Answer(Request request) => (StaminaRequest)request.Int(StageKey.Type) switch
    {
        StaminaRequest.HealInShop or StaminaRequest.HealInPuzzle or StaminaRequest.HealOnMap
            => Tell(Heal(request.Account, request.Now), request),
        StaminaRequest.SpendForPlay => Tell(MayPlay(request) ? StaminaUseCode.Done : StaminaUseCode.TooLittle, request),
        StaminaRequest.SpendForRetry => Retry(request),
        _ => throw new BadRequestException("Nobody asks for stamina like this."),
    };

    public StaminaHealCode Heal(Account account, long now)
    {
        var cap = tables.Ranks.StaminaAt(account.RankExp);

        if (account.Stamina.PointsAt(now, cap) >= cap)
            return StaminaHealCode.AlreadyFull;

        if (!account.Purse.Pay(StaminaRules.HealPrice))
            return StaminaHealCode.TooPoor;

        account.Stamina.Fill(cap);
        account.Counters.Add(MissionGoal.Buy);
        return StaminaHealCode.Done;
    }

    /// <summary>Takes the stamina for one start, and credits that start. One that is credited already costs nothing more.</summary>
    public bool PayForPlay(Account account, long now)
    {
        // Starts that were saved up would leave the gauge empty for a new rank to fill.
        if (account.Play.PaidStarts > 0)
            return true;

        if (!account.Stamina.Spend(StaminaRules.PlayPrice, now, tables.Ranks.StaminaAt(account.RankExp)))
            return false;

        account.Counters.Add(MissionGoal.SpendStamina, StaminaRules.PlayPrice);
        account.Play.PaidStarts++;
        return true;
    }

    /// <summary>A new player can go nowhere but into the guided stage, so it starts without stamina too, until it is won.</summary>
    public static bool IsInGuidedStage(Account account) => Tutorials.IsAtStage(account);

    // A free start is never credited, or a player could save up any number of them.
    private bool MayPlay(Request request) => PayForPlay(request.Account, request.Now) || IsInGuidedStage(request.Account);

    // The game reports the play that it gives up under the new key. Data without a key would stop it, so a refusal has none.
    private Reply Retry(Request request)
    {
        if (!request.Account.Play.IsRunning(request.Text(StageKey.PlayKey)))
            return Reply.Refuse(StaminaUseCode.UnknownPlay);

        if (!MayPlay(request))
            return Reply.Refuse(StaminaUseCode.TooLittle);

        var reply = Tell(StaminaUseCode.Done, request);
        reply.Data![StageKey.PlayKey] = request.Account.Play.RenewKey();
        return reply;
    }

    private Reply Tell(Enum code, Request request)
        => Reply.With(code, PlayerReport.Join(PlayerReport.Balances(request.Account), report.Stamina(request.Account, request.Time)));
}
