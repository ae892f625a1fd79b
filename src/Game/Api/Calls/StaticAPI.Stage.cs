using System.Collections;
using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules;
using Vivevu.Rules.Puzzle;
using Vivevu.Rules.Wire;

namespace Vivevu.Api;

/// <summary>One play of a stage, from its drops to its result, and the gates of the map.</summary>
public static partial class StaticAPI
{
    private const int Unused = -1;
    private const int MainStage = (int)EventType.None;
    private const int MapEvent = (int)EventType.MiniMap;
    private const int ExchangeEvent = (int)EventType.DropExchange;

    private static IPlayedStage Stage => PlaySession.Stage ?? throw new InvalidOperationException("No stage is being played.");

    /// <summary>What a stage can drop, with the least and the most coins.</summary>
    /// <param name="mode">The kind of event, 0 for a main stage.</param>
    public static IEnumerator IEGetPazzleDropList(Node tgt, int stage_id, int mode, int event_id, Action<DropItemList>? endAction)
    {
        var values = new Values
        {
            { StageKey.Mode, mode },
            { StageKey.EventId, event_id },
            { StageKey.StageId, stage_id },
        };

        return Strict(tgt, Urls.api_pazzle_drop_list, values, reply => DropItemList.Read(DataOf(reply)), endAction);
    }

    public static IEnumerator IEPazzleStart(Node tgt, int mode, int stageId, Action<bool>? endAction)
        => Coded(tgt, Urls.api_pazzle_start, new Values { { StageKey.Mode, mode }, { StageKey.StageId, stageId } }, (code, reply) =>
        {
            if (code == 0)
                PlaySession.game_key = DataOf(reply).Text(StageKey.PlayKey);

            return code == 0;
        }, endAction);

    /// <summary>Reports a turn. Each flag tells whether the item at that place of the bar was used.</summary>
    public static IEnumerator IEPazzleLog(Node tgt, bool use_item1, bool use_item2, bool use_item3, bool use_item4, bool use_skill)
    {
        int[] items = [ItemAt(0, use_item1), ItemAt(1, use_item2), ItemAt(2, use_item3), ItemAt(3, use_item4)];
        return LogTurn(tgt, items, use_skill ? Stage.skillId : Unused, Stage.score, Stage.countBubbleBreak, PlaySession.game_key);

        static int ItemAt(int place, bool isUsed)
            => isUsed && Tutorial.GetFlag(Tutorial.MainID.InGame) && place < Stage.listItems.Count ? Stage.listItems[place] : Unused;
    }

    public static IEnumerator IEPazzleContinue(Node tgt, Action<bool>? endAction)
        => Coded(tgt, Urls.api_pazzle_continue, new Values { { StageKey.PlayKey, PlaySession.game_key } }, (code, reply) =>
        {
            if (code != 0)
                return false;

            Take(DataOf(reply));
            PlaySession.game_key = DataOf(reply).Text(StageKey.PlayKey);
            return true;
        }, endAction);

    /// <summary>Reports a cleared stage. The reply holds its rewards, its drops and whether the player's rank rose.</summary>
    public static IEnumerator IEPazzleClear(
        Node tgt, int mode, int stageId, int clear_level, int high_score, EventResources.ClearData? evdata, Action<PazzleResult>? endAction)
    {
        var values = Result(isCleared: true, stageId);

        if (mode == MainStage)
        {
            values.Add(StageKey.ClearLevel, clear_level);
            values.Add(StageKey.HighScore, high_score);
        }

        AddEvent(values, mode, evdata, evdata?.event_id ?? 0);

        if (mode == MapEvent && evdata is not null)
            values.Add(StageKey.EventStageProgress, UserData.GetEventStageProgressData(stageId) ?? []);

        return Coded(
            tgt, Urls.api_pazzle_end, values, (code, reply) => code == 0 ? TakeResult(DataOf(reply)) : PazzleResult.None, endAction);
    }

    /// <summary>Reports a lost or a given up play.</summary>
    public static IEnumerator IEPazzleOver(
        Node tgt, int mode, int stage_id, int event_id, EventResources.ClearData? evdata, Action<bool>? endAction)
    {
        var values = Result(isCleared: false, stage_id);
        AddEvent(values, mode, evdata, event_id);
        return Coded(
            tgt, Urls.api_pazzle_end, values, (code, reply) => code == 0 && Take(DataOf(reply).Record(StageKey.PlayerData)), endAction);
    }

    /// <summary>The state of every gate; not called back when the server has none to tell.</summary>
    public static IEnumerator IEGetBarrierStatus(Node tgt, Action<Dictionary<int, BarrierData>> endAction)
        => Coded(tgt, Urls.api_next_stage_check, [],
            (code, reply) => code == 0 ? BarrierData.Read(DataOf(reply).List(ReplyKey.List)) : null, gates =>
        {
            if (gates is not null)
                endAction(gates);
        });

    public static IEnumerator IEBarrierOpen(Node tgt, long id, Action<bool>? endAction)
        => Coded(tgt, Urls.api_next_stage_open, new Values { { StageKey.OpenBarrier, id } }, (code, _) => code == 0, endAction);

    private static IEnumerator LogTurn(Node tgt, int[] items, int skill, int score, int bubbles, string key)
    {
        var values = new Values
        {
            { StageKey.UsedItem1, items[0] },
            { StageKey.UsedItem2, items[1] },
            { StageKey.UsedItem3, items[2] },
            { StageKey.UsedItem4, items[3] },
            { StageKey.UsedSkill, skill },
            { StageKey.Score, score },
            { StageKey.Bubbles, bubbles },
            { StageKey.PlayKey, key },
        };

        return Mention(tgt, Urls.api_pazzle_log, values);
    }

    private static Values Result(bool isCleared, int stage) => new()
    {
        { StageKey.ClearFlag, isCleared ? 0 : 1 },
        { StageKey.Score1, isCleared ? Stage.score : 0 },
        { StageKey.Bubbles1, isCleared ? Stage.countBubbleBreak : 0 },
        { StageKey.Skills1, isCleared ? Stage.countSkill : 0 },
        { StageKey.Score2, 0 },
        { StageKey.Bubbles2, 0 },
        { StageKey.Skills2, 0 },
        { StageKey.Score3, 0 },
        { StageKey.Bubbles3, 0 },
        { StageKey.Skills3, 0 },
        { StageKey.PlayKey, PlaySession.game_key },
        { StageKey.UsedItems, Stage.listUseItems.Select(item => new Dictionary<string, object?> { [ItemKey.Id] = item, [ItemKey.Num] = 1 })
            .ToList() },
        { StageKey.StageId, stage },
    };

    private static void AddEvent(Values values, int mode, EventResources.ClearData? record, int eventId)
    {
        if (mode == MainStage)
            values.Add(StageKey.EventId, 0);
        else if (mode == ExchangeEvent || record is null)
            values.Add(StageKey.EventId, eventId);
        else
            AddRecord(values, record);
    }

    private static PazzleResult TakeResult(Dictionary<string, object?> data)
    {
        var player = data.Record(StageKey.PlayerData);
        Take(player);

        var drops = data.ContainsKey(StageKey.DroppedItems) ? data.Records(StageKey.DroppedItems).Select(ReadDrop) : [];
        var result = new PazzleResult(true, player.Int(StageKey.RankUp) == 1, data.Int(StageKey.DroppedCoins), DropItem.Join(drops));

        if (data.ContainsKey(StageKey.Partner))
        {
            var unit = Stage.unit;
            var record = data.Record(StageKey.Partner);
            record[UnitKey.UniqueId] = unit.getUnitBubbleID();
            record[UnitKey.UnitId] = unit.getUnitID();
            record[UnitKey.LevelMax] = unit.GetUnitLevelMax();
            UnitResources.instance?.SetUserUnitData(record);
        }

        return result;
    }

    private static DropItem ReadDrop(Dictionary<string, object?> row)
        => new(row.Int(ItemKey.Id), PresentIconUtil.PresentToItemType((PresentType)row.Int(ItemKey.Type)), row.Int(ItemKey.Count));
}
