/*
 * Lists the drops of a stage and the range of its coins before a play; the drops themselves are
 * drawn only with the result.
 */
using System.Text.Json.Nodes;
using Vivevu.Rules.Puzzle;
using Vivevu.Rules.Wire;
using Vivevu.Server.Api;
using Vivevu.Server.Tables;

namespace Vivevu.Server.Puzzle;

/// <summary>Shows before a play what the stage can drop.</summary>
public sealed class InGameItemCheckCall(GameTables tables, StageRewards rewards) : ICall
{
    public string Name => CallNames.InGameItemCheck;

    public Reply Answer(Request request)
    {
        var mode = (EventType)request.Int(StageKey.Mode);
        var table = rewards.TableOf(mode, request.Int(StageKey.EventId), request.Int(StageKey.StageId));
        // No play has begun yet, so the party is the one now set up in the units, which a start
        // would take.
        var (least, most) = rewards.CoinsOf(table, request.Account, request.Account.Units.Party);

        // The sure drops come first, then the others; a stage without a table gives an empty list.
        return Reply.Done(new JsonObject
        {
            [ReplyKey.List] = new JsonArray([.. (table?.Sure ?? []).Concat(table?.List ?? []).Select(row => new JsonObject
            {
                [ItemKey.Name] = tables.NameOf(row.ItemType, row.ItemId),
                [ItemKey.Type] = (int)row.ItemType,
                [ItemKey.Id] = row.ItemId,
                [ItemKey.Count] = row.ItemNum,
            })]),
            [StageKey.MinCoins] = least,
            [StageKey.MaxCoins] = most,
        });
    }
}
