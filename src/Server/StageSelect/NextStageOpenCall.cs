/*
 * Checks a gate's price in stars against the player's stage book and records the gate as open.
 * Answer turns the outcome of Open into a reply.
 */
using Vivevu.Rules.Features;
using Vivevu.Rules.Wire;
using Vivevu.Server.Api;
using Vivevu.Server.Tables;

namespace Vivevu.Server.StageSelect;

/// <summary>Opens a gate for a player who has enough stars.</summary>
public sealed class NextStageOpenCall(GameTables tables) : ICall
{
    public string Name => CallNames.NextStageOpen;

    public Reply Answer(Request request)
        => Open(request.Account.Stages, request.Int(StageKey.OpenBarrier)) ? Reply.Done() : Reply.Refuse(GateOpenCode.StaysShut);

    public bool Open(StageBook stages, int id)
    {
        if (!tables.Stage.dataBarrier.TryGetValue(id, out var barrier))
            return false;

        // A gate that is already open skips the star check, so opening it again succeeds and
        // changes nothing.
        if (!stages.OpenBarriers.Contains(id) && stages.Stars() < barrier.soul_num)
            return false;

        stages.OpenBarriers.Add(id);
        return true;
    }
}
