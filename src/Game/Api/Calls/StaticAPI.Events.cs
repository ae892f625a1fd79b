using System.Collections;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules.Features;
using Vivevu.Rules.Puzzle;
using Vivevu.Rules.Wire;

namespace Vivevu.Api;

/// <summary>Running events: their list, the clear loop's points and rewards, and the drop exchange.</summary>
public static partial class StaticAPI
{
    private const int AllStages = -1;
    private const int NeverCleared = -1;

    public static IEnumerator IEGetEventList(Node tgt, Action<Dictionary<string, object?>>? endAction = null)
        => Strict(tgt, Urls.api_event_get_list, [], reply =>
        {
            TakeEvents(DataOf(reply).ListOrNull(ReplyKey.List), DataOf(reply).ListOrNull(MyPageKey.Prologues));
            return DataOf(reply);
        }, endAction);

    public static IEnumerator IEEndEventPrologue(Node tgt, EventType event_type, Action? endAction = null)
        => Tell(tgt, Urls.api_event_prologue_end, new Values { { EventKey.Event, EventResources.instance?.GetEventId(event_type) ?? 0 } },
            endAction);

    /// <summary>Banks the points of the clear loop.</summary>
    public static IEnumerator IEUpdateClearLoopData(
        Node tgt, int event_id, int param1, int param2, int param3, int param4, int param5, Action? endAction = null)
    {
        // The call also serves maps, and wants a stage even where there is none.
        return SetEventState(
            tgt, new(event_id, 0, 0, param1, param2, param3, param4, param5), [StageRow(1, stars: 1, score: 1)], endAction);
    }

    /// <summary>Reports the record of a map with all its stages. Our server counts those by itself, and takes none of it.</summary>
    public static IEnumerator IEUpdateEventClearList(
        Node tgt, int event_id, int param1, int param2, int param3, int param4, int param5, Action? endAction = null)
    {
        var stages = UserData.GetEventStageProgressData(AllStages)
            ?? [.. Enumerable.Range(1, EventRules.MapStages).Select(stage => StageRow(stage, stars: NeverCleared, score: 0))];

        return SetEventState(tgt, new(event_id, 0, 0, param1, param2, param3, param4, param5), stages, endAction);
    }

    /// <summary>Fetches the clear loop's points, streak and rewards into the event store.</summary>
    public static IEnumerator IEGetClearLoopData(Node tgt, int event_id, Action? endAction = null)
        => Strict(tgt, Urls.api_event_get_clearloop, new Values { { EventKey.Event, event_id } }, reply =>
        {
            EventResources.instance?.SetClearLoopData(DataOf(reply));
            return true;
        }, Quiet(endAction));

    /// <summary>Claims a point reward of the clear loop.</summary>
    public static IEnumerator IEGetClearLoopReward(Node tgt, int event_id, int tbl_id, Action<ClearLoopRewardCode>? endAction)
    {
        var values = new Values
        {
            { EventKey.Event, event_id },
            { EventKey.Reward, tbl_id },
        };

        return Coded(tgt, Urls.api_event_get_clearloop_reward, values, (code, _) => (ClearLoopRewardCode)code, endAction);
    }

    /// <summary>The offers of the drop exchange; null when the server refuses them.</summary>
    public static IEnumerator IEGetExchangeList(Node tgt, Action<List<object?>?>? endAction)
        => Coded(tgt, Urls.api_event_get_exchange_list, [],
            (code, reply) => code == 0 ? DataOf(reply).ListOrEmpty(EventKey.Menu) : null, endAction);

    public static IEnumerator IEExchange(Node tgt, int list_id, int num, Action<EventExchangeCode>? endAction)
        => Coded(tgt, Urls.api_event_exchange, new Values { { EventKey.Row, list_id }, { EventKey.Num, num } },
            (code, _) => (EventExchangeCode)code, endAction);

    private static IEnumerator SetEventState(Node tgt, EventResources.ClearData record, List<object?> stages, Action? endAction)
    {
        var values = new Values();
        AddRecord(values, record);
        values.Add(StageKey.EventStageProgress, stages);
        return Tell(tgt, Urls.api_event_set_state, values, endAction);
    }

    private static void AddRecord(Values values, EventResources.ClearData record)
    {
        values.Add(StageKey.EventId, record.event_id);
        values.Add(StageKey.EventId1, record.event_id1);
        values.Add(StageKey.EventId2, record.event_id2);
        values.Add(StageKey.Status1, record.param1);
        values.Add(StageKey.Status2, record.param2);
        values.Add(StageKey.Status3, record.param3);
        values.Add(StageKey.Status4, record.param4);
        values.Add(StageKey.Status5, record.param5);
    }

    private static Dictionary<string, object?> StageRow(int stage, int stars, int score)
        => new() { [StageKey.StageId] = stage, [StageKey.ClearLevel] = stars, [StageKey.HighScore] = score };

    // A list that is null leaves what is known.
    private static void TakeEvents(List<object?>? events, List<object?>? prologues)
    {
        if (events is not null)
            EventResources.instance?.SetEventsData(events);

        if (prologues is not null)
            EventResources.instance?.SetEventPrologue(prologues);
    }
}
