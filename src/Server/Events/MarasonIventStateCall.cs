/*
 * Joins the player's clear loop record with the reward rows of the requested event in one reply.
 * It only reports: points are banked and rewards sent by other calls.
 */
using System.Text.Json.Nodes;
using Vivevu.Rules.Puzzle;
using Vivevu.Rules.Tables;
using Vivevu.Rules.Wire;
using Vivevu.Server.Api;
using Vivevu.Server.Tables;

namespace Vivevu.Server.Events;

/// <summary>Tells the player's points and streak in the clear loop, and which of its rewards they have claimed.</summary>
public sealed class MarasonIventStateCall(GameTables tables, EventCalendar calendar) : ICall
{
    public string Name => CallNames.MarasonIventState;

    public Reply Answer(Request request)
    {
        var id = request.Int(EventKey.Event);
        // An unknown id, or an event of another type, is answered from a blank record instead of
        // being refused.
        var record = calendar.Find(id) is { Type: EventType.ClearLoop } row
            ? EventCalendar.Look(row, request.Account, request.Time)
            : new EventRecord();

        // The points told here leave out record.NewPoints, which ClearLoop plays add to.
        return Reply.Done(new JsonObject
        {
            [EventKey.Points] = record.Points,
            [EventKey.Streak] = record.Count,
            [EventKey.Clears] = record.Clears,
            [EventKey.Rewards] = new JsonArray([.. tables.ClearLoops.listReward
                .Where(reward => reward.event_id == id)
                .Select(reward => Write(reward, record))]),
        });
    }

    /// <summary>
    /// Rewards are sent in order of id, so one number tells which are claimed: with NextReward at
    /// 3, rewards 1 and 2 give 1, and reward 3 gives 0.
    /// </summary>
    private static JsonObject Write(EventClearLoopTable.RewardParam reward, EventRecord record) => new()
    {
        [EventKey.Id] = reward.id,
        [EventKey.Goal] = reward.point,
        [ItemKey.Type] = reward.category,
        [ItemKey.Id] = reward.item_id,
        [ItemKey.Count] = reward.num,
        [EventKey.Claimed] = reward.id < record.NextReward ? 1 : 0,
    };
}
