/*
 * Builds one entry for each gate in the stage table, joining the table's ids with the player's own
 * progress. The open state comes from the gates recorded in the stage book, so having enough stars
 * doesn't by itself show a gate as passed.
 */
using System.Text.Json.Nodes;
using Vivevu.Rules.Features;
using Vivevu.Rules.Wire;
using Vivevu.Server.Api;
using Vivevu.Server.Tables;

namespace Vivevu.Server.StageSelect;

/// <summary>Reports for every gate on the map whether it is open.</summary>
public sealed class NextStageCheckCall(GameTables tables) : ICall
{
    public string Name => CallNames.NextStageCheck;

    public Reply Answer(Request request)
    {
        var stages = request.Account.Stages;
        // Counted once, as all entries carry the same total.
        var stars = stages.Stars();

        return Reply.Done(new JsonObject
        {
            [ReplyKey.List] = new JsonArray([.. tables.Stage.dataBarrier.Values.Select(barrier => new JsonObject
            {
                [StageKey.BarrierId] = barrier.id_data,
                [StageKey.Chapter] = barrier.id_chapter,
                [StageKey.Souls] = stars,
                [StageKey.ClearFlag] = (int)(stages.OpenBarriers.Contains(barrier.id_data) ? GateState.Passed : GateState.Closed),
            })]),
        });
    }
}
