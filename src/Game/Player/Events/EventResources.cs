using System.Collections;
using Vivevu.Api;
using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Rules.Puzzle;
using Vivevu.Rules.Tables;
using Vivevu.Rules.Wire;
using Vivevu.Stories;
using Vivevu.Ui;

namespace Vivevu.Player;

/// <summary>The running events, one of each kind at most, and the player's record in each.</summary>
public sealed partial class EventResources : Singleton<EventResources>
{
    private const int Prologue = 1;

    private Dictionary<EventType, EventTable.EventData> EventDatas = [];
    private Dictionary<EventType, ClearData> ClearDatas = [];

    // The run of the event that the player went into. The server's list moves on to the next run by itself.
    private EventTable.EventData? entered;

    public EventResources() => isDontDestroy = true;

    /// <summary>The kind of event that the player is in; none in the main stages.</summary>
    public static EventType Selected => (EventType)(DeliveryDataManager.instance?.GetEventType() ?? 0);

    /// <summary>The running event of that kind.</summary>
    public static EventTable.EventData? Current => instance?.GetEventData(Selected);

    /// <summary>The player is in an event that doesn't run any more.</summary>
    public static bool HasEnded => Selected != EventType.None
        && (Current is not { } running || UnixDatetime.Now > (instance!.entered ?? running).end_date);

    /// <summary>How many boards of the clear loop the player has cleared in a row.</summary>
    public static int Streak => instance?.GetClearData(EventType.ClearLoop)?.param1 ?? 0;

    /// <summary>The last stage of the event's map was just cleared, which the map has yet to celebrate.</summary>
    public bool isMinimapMaxStageClear { get; set; }

    /// <summary>The running events that have screens, in the order of their kinds.</summary>
    public IEnumerable<EventTable.EventData> Running
        => EventDatas.Values.Where(data => data.type is >= EventType.MiniMap and <= EventType.Ranking).OrderBy(data => data.type);

    /// <summary>The scene in which a kind of event is played.</summary>
    public static string SceneOf(EventType type) => type == EventType.MiniMap ? SceneName.Quest : SceneName.Event;

    public EventTable.EventData? GetEventData(EventType type) => EventDatas.GetValueOrDefault(type);

    public int GetEventId(EventType type) => GetEventData(type)?.id ?? 0;

    public string GetEventName(EventType type) => GetEventData(type)?.name ?? "イベント名";

    public ClearData? GetClearData(EventType type) => ClearDatas.GetValueOrDefault(type);

    public DateTime GetEventStartDate(EventType type) => UnixDatetime.ToDateTime(GetEventData(type)?.start_date ?? UnixDatetime.Now);

    public DateTime GetEventEndDate(EventType type) => UnixDatetime.ToDateTime(GetEventData(type)?.end_date ?? UnixDatetime.Now);

    /// <summary>The bonus of the player's partner in an event; 1 without any.</summary>
    public float GetPartnerRate(EventType type)
        => UnitResources.instance?.getUserLikeUnitData() is { } partner
            ? GetEventData(type)?.GetCharaPointRate(partner.getUnitID()) ?? 1
            : 1;

    /// <summary>Notes the run of the selected event, unless the player is in one already.</summary>
    public void Enter() => entered ??= Current;

    public void Leave() => (entered, isMinimapMaxStageClear) = (null, false);

    public IEnumerator IEResoureInit() => StaticAPI.IEGetEventList(this);

    /// <summary>Tells an event's prologue, if the player hasn't seen it. Only a map has one.</summary>
    public void PlayEventPrologue(EventType type)
    {
        if (type == EventType.MiniMap && GetEventData(type) is { end_prologue: false })
            SceneInitializeBase.instance?.RunGuarded(IEPrologueEvent(type));
    }

    /// <summary>Takes the server's list. It is read whole first, so a malformed one changes nothing.</summary>
    public void SetEventsData(List<object?> list)
    {
        var (events, records) = (new Dictionary<EventType, EventTable.EventData>(), new Dictionary<EventType, ClearData>());
        (int Stage, int Stars, int Score)[] stages = [];

        foreach (var row in list.OfType<Dictionary<string, object?>>().DistinctBy(row => row.Int(EventKey.Type)))
        {
            var data = new EventTable.EventData(row);
            events[data.type] = data;

            if (row.Records(EventKey.Record).FirstOrDefault() is not { } record)
                continue;

            records[data.type] = ClearData.Read(record);

            if (data.type == EventType.MiniMap)
                stages = [.. record.Records(EventKey.Stages).Where(stage => stage.Count > 0).Select(ReadStage)];
        }

        (EventDatas, ClearDatas) = (events, records);

        if (stages.Length > 0)
            SetEventStageProgress(stages);
    }

    /// <summary>Marks the events whose prologues the player has seen.</summary>
    public void SetEventPrologue(List<object?> list)
    {
        long[] seen = [.. list.OfType<Dictionary<string, object?>>()
            .Where(row => row.ContainsKey(EventKey.Event))
            .Select(row => row.Long(EventKey.Event))];

        foreach (var data in EventDatas.Values.Where(data => seen.Contains(data.id)))
            data.EndPrologue();
    }

    private static (int, int, int) ReadStage(Dictionary<string, object?> row)
        => (row.Int(StageKey.StageId), row.Int(StageKey.ClearLevel), row.Int(StageKey.HighScore));

    private IEnumerator IEPrologueEvent(EventType type)
    {
        yield return SequenceManager.SceneShown;
        StoryManager.Play(StoryType.Event, GetEventId(type), Prologue, isAdditiveToScene: false, isSimple: true);
        yield return Wait.While(() => StoryManager.isPlaying);
        yield return StaticAPI.IEEndEventPrologue(this, type);
    }

    private void SetEventStageProgress((int Stage, int Stars, int Score)[] stages)
    {
        var id = GetEventId(EventType.MiniMap);
        UserData.ResetEventStageProgress();

        foreach (var (stage, stars, score) in stages)
        {
            UserData.UpdateStageProgress(stage, stars, id);
            UserData.UpdateStageHighScore(stage, score, id);
        }
    }
}
