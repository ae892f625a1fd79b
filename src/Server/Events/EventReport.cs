using System.Globalization;
using System.Text.Json.Nodes;
using Vivevu.Rules.Features;
using Vivevu.Rules.Puzzle;
using Vivevu.Rules.Wire;
using Vivevu.Server.Api;
using Vivevu.Server.Player;
using Vivevu.Server.Tables;

namespace Vivevu.Server.Events;

/// <summary>Writes the running events with the player's records, and whose prologues the player has seen.</summary>
public sealed class EventReport(EventCalendar calendar)
{
    private const string Page = "help-events.html";
    private const int NeverReached = -1;

    public JsonArray Events(Request request)
        => new([.. calendar.Running.Select(row => Write(row, request.Account, request.Time, request.Root))]);

    public JsonArray Prologues(Account account) => new([.. calendar.Running
        .Where(row => account.Events.HasSeenPrologue(row.Id))
        .Select(row => new JsonObject { [EventKey.Event] = row.Id })]);

    public JsonObject Write(Request request)
        => new() { [ReplyKey.List] = Events(request), [MyPageKey.Prologues] = Prologues(request.Account) };

    private static JsonObject Write(EventRow row, Account account, ServerTime time, string root)
    {
        var (start, end) = EventCalendar.TimeOf(row, account, time);

        var record = new JsonObject
        {
            [EventKey.Id] = row.Id,
            [EventKey.Title] = row.Title,
            [EventKey.Type] = (int)row.Type,
            [EventKey.Status] = 1,
            [EventKey.ShownFrom] = Text(start),
            [EventKey.Start] = Text(start),
            [EventKey.End] = Text(end),
            [EventKey.ShownUntil] = Text(end),
            [EventKey.Banner] = row.Banner,
            [EventKey.Picture] = row.MainPic,
            [EventKey.Page] = root + Page,
            [EventKey.Record] = new JsonArray(Write(row, EventCalendar.Look(row, account, time))),
        };

        for (var i = 0; i < row.Units.Length; i++)
        {
            record[EventKey.BonusUnit + Text(i + 1)] = row.Units[i];
            record[EventKey.BonusRate + Text(i + 1)] = row.Rates[i];
            record[EventKey.Item + Text(i + 1)] = row.Items[i];
        }

        return record;
    }

    private static JsonObject Write(EventRow row, EventRecord record)
    {
        var json = new JsonObject
        {
            [StageKey.EventId] = row.Id,
            [StageKey.EventId1] = 0,
            [StageKey.EventId2] = 0,
            [StageKey.Status1] = record.Count,
            [StageKey.Status2] = record.Points,
            [StageKey.Status3] = record.NewPoints,
            [StageKey.Status4] = record.NextReward,
            [StageKey.Status5] = record.Clears,
        };

        // A new lap is told by a full list of untouched stages; an empty one would leave the old lap on the map.
        if (row.Type == EventType.MiniMap)
        {
            json[EventKey.Stages] = new JsonArray([.. Enumerable.Range(1, EventRules.MapStages).Select(stage => new JsonObject
            {
                [StageKey.StageId] = stage,
                [StageKey.ClearLevel] = record.Stages.TryGetValue(stage, out var result) ? result.Stars : NeverReached,
                [StageKey.HighScore] = record.Stages.GetValueOrDefault(stage).Score,
            })]);
        }

        return json;
    }

    private static string Text(long number) => number.ToString(CultureInfo.InvariantCulture);
}
