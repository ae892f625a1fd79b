using System.Text.Json.Nodes;
using Vivevu.Rules.Features;
using Vivevu.Rules.Puzzle;
using Vivevu.Rules.Wire;
using Vivevu.Server.Api;
using Vivevu.Server.Events;
using Vivevu.Server.Player;

namespace Vivevu.Server.Puzzle;

/// <summary>Starts a play, and uses up what was paid for it. A start that nobody has paid for takes its stamina itself.</summary>
public sealed class InGameStartCall(StaminaRecoverCall stamina, EventCalendar calendar, OpenStages stages) : ICall
{
    public string Name => CallNames.InGameStart;

    public Reply Answer(Request request)
    {
        var account = request.Account;
        var mode = (EventType)request.Int(StageKey.Mode);

        if (mode != EventType.None && calendar.OfType(mode) is null)
            return Reply.Refuse(PlayStartCode.NoSuchEvent);

        // A result that would be refused must not be played for. An older game doesn't name its stage.
        if (request.Has(StageKey.StageId) && stages.Find(account, mode, request.Int(StageKey.StageId), request.Time) is null)
            return Reply.Refuse(PlayStartCode.StageNotOpen);

        if (stamina.PayForPlay(account, request.Now))
            account.Play.PaidStarts--;
        else if (mode != EventType.None || !StaminaRecoverCall.IsInGuidedStage(account))
            return Reply.Refuse(PlayStartCode.TooLittleStamina);

        account.Counters.Add(MissionGoal.TryStage);
        var keys = new JsonObject { [StageKey.PlayKey] = account.Play.Begin(mode, account.Units.Party, request.Now) };

        // Drops are drawn with the result, so the play's key is theirs too.
        if (request.Has(StageKey.DropId))
            keys[StageKey.DropKey] = keys[StageKey.PlayKey]!.DeepClone();

        return Reply.Done(keys);
    }
}
