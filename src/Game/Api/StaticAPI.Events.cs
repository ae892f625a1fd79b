using System.Collections;
using Vivevu.Engine;
using Vivevu.Events;
using Vivevu.Rules.Features;
using Vivevu.Rules.Wire;

namespace Vivevu.Api;

/// <summary>Running events: their list, the clear loop's points and rewards, and the drop exchange.</summary>
public static partial class StaticAPI
{
    public static IEnumerator IEGetEventList(Node tgt, Action<Dictionary<string, object?>>? endAction = null)
        => Strict(tgt, Urls.api_event_get_list, [], reply =>
        {
            TakeEvents(DataOf(reply).ListOrNull(ReplyKey.List), DataOf(reply).ListOrNull(MyPageKey.Prologues));
            return DataOf(reply);
        }, endAction);

    public static IEnumerator IEEndEventPrologue(Node tgt, int event_id, Action? endAction = null)
        => Strict(tgt, Urls.api_event_prologue_end, new Values { { EventKey.Event, event_id } }, _ => true, Quiet(endAction));

    /// <summary>Banks the points of the clear loop.</summary>
    public static IEnumerator IEUpdateClearLoopData(
        Node tgt, int event_id, int param1, int param2, int param3, int param4, int param5, Action? endAction = null)
    {
        // The call also serves maps, and wants a stage even where there is none.
        var stage = new Dictionary<string, object?> { [StageKey.StageId] = 1, [StageKey.ClearLevel] = 1, [StageKey.HighScore] = 1 };

        return Strict(tgt, Urls.api_event_set_state, new Values
        {
            { StageKey.EventId, event_id },
            { StageKey.EventId1, 0 },
            { StageKey.EventId2, 0 },
            { StageKey.Status1, param1 },
            { StageKey.Status2, param2 },
            { StageKey.Status3, param3 },
            { StageKey.Status4, param4 },
            { StageKey.Status5, param5 },
            { StageKey.EventStageProgress, new List<object?> { stage } },
        }, _ => true, Quiet(endAction));
    }

    /// <summary>Claims a point reward of the clear loop.</summary>
    public static IEnumerator IEGetClearLoopReward(Node tgt, int event_id, int tbl_id, Action<ClearLoopRewardCode>? endAction)
        => Coded(tgt, Urls.api_event_get_clearloop_reward, new Values
        {
            { EventKey.Event, event_id },
            { EventKey.Reward, tbl_id },
        }, (code, _) => (ClearLoopRewardCode)code, endAction);

    /// <summary>The offers of the drop exchange; null when the server refuses them.</summary>
    public static IEnumerator IEGetExchangeList(Node tgt, Action<List<object?>?>? endAction)
        => Coded(tgt, Urls.api_event_get_exchange_list, [], (code, reply) => code == 0 ? DataOf(reply).ListOrEmpty(EventKey.Menu) : null, endAction);

    public static IEnumerator IEExchange(Node tgt, int list_id, int num, Action<EventExchangeCode>? endAction)
        => Coded(tgt, Urls.api_event_exchange, new Values { { EventKey.Row, list_id }, { EventKey.Num, num } },
            (code, _) => (EventExchangeCode)code, endAction);

    // A list that is null leaves what is known.
    private static void TakeEvents(List<object?>? events, List<object?>? prologues)
    {
        if (events is not null)
            EventResources.instance?.SetEventsData(events);

        if (prologues is not null)
            EventResources.instance?.SetEventPrologue(prologues);
    }
}
