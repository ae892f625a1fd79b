using System.Collections;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules;
using Vivevu.Rules.Features;
using Vivevu.Rules.Wire;

namespace Vivevu.Api;

/// <summary>Training, exchange, mission trees, skins and the encyclopedia of units.</summary>
public static partial class StaticAPI
{
    private const int ReadMissions = 0;
    private const int ClaimMission = 2;

    /// <summary>The kinds of units that the player ever had.</summary>
    public static IEnumerator IEGetUnitLibrary(Node tgt, Action<List<int>>? endAction = null)
        => Strict(tgt, Urls.api_unit_library, [], reply =>
        {
            var kinds = ReplyValues.ToInts(DataOf(reply).List(GrowthKey.Kinds), GrowthKey.Kinds);
            UnitResources.instance?.SetUserGetUnits(kinds);
            return kinds;
        }, endAction);

    /// <summary>Trains a unit with growth materials. The items are fetched anew, whatever the result.</summary>
    public static IEnumerator IEUnitEnhance(
        Node tgt, UnitBubbleData unit, IEnumerable<(int Item, int Count)> items, Action<bool>? endAction)
    {
        var isDone = false;
        var list = items.Select(item => new Dictionary<string, object?> { [ItemKey.Id] = (long)item.Item, [ItemKey.Count] = item.Count })
            .ToList();

        yield return Coded(tgt, Urls.api_unit_enhance,
            new Values { { UnitKey.UnitId, unit.getUnitBubbleID() }, { GrowthKey.Items, list } }, (code, reply) =>
        {
            if (code != 0)
            {
                Dialogs.CommonError();
                return false;
            }

            Take(DataOf(reply));
            var record = DataOf(reply).Record(GrowthKey.Unit);
            record[UnitKey.UniqueId] = unit.getUnitBubbleID();
            UnitResources.instance?.SetUserUnitData(record);
            return true;
        }, result => isDone = result);

        yield return IEGetItemList(tgt);
        endAction?.Invoke(isDone);
    }

    /// <summary>Buys slots for units.</summary>
    public static IEnumerator IEAddUnitCapacity(Node tgt, int num, Action<UnitPlacesCode>? endAction)
        => Coded(tgt, Urls.api_unit_frame_add, new Values { { GrowthKey.Places, num } }, (code, reply) =>
        {
            const string Title = "team_unit_frame_add";

            switch ((UnitPlacesCode)code)
            {
                case UnitPlacesCode.Done:
                    Take(DataOf(reply));
                    MaxParams.UpdateAPI(new Dictionary<string, object?> { [PlayerKey.UnitsMax] = UserData.unit_capacity + num });
                    break;
                case UnitPlacesCode.TooPoor:
                    Dialogs.LackOfCurrency(Title);
                    break;
                default:
                    Dialogs.Simple(Dialogs.Text("team_unit_frame_add_max"), Dialogs.Text(Title), "閉じる");
                    break;
            }

            return (UnitPlacesCode)code;
        }, endAction, isAnswer: code => code <= (int)UnitPlacesCode.AtLimit);

    /// <summary>Exchanges units for items, which come summed up by their kind; null when the server refused.</summary>
    public static IEnumerator IEUnitToItem(Node tgt, IEnumerable<UnitBubbleData> units, Action<IReadOnlyList<RewardItem>?, int>? endAction)
    {
        (IReadOnlyList<RewardItem>? Items, int Code) result = default;
        var list = units.Select(unit => new Dictionary<string, object?> { [UnitKey.UnitId] = unit.getUnitBubbleID() }).ToList();

        yield return Coded(tgt, Urls.api_unit_to_item, new Values { { GrowthKey.Units, list } },
            (code, reply) => (code == 0 ? ReadExchanged(DataOf(reply)) : null, code), answer => result = answer);

        if (result.Code == 0)
            yield return IEGetItemList(tgt);

        endAction?.Invoke(result.Items, result.Code);
    }

    /// <summary>The states of a unit's missions, for <see cref="UnitBubbleData.JudgeMission"/>.</summary>
    public static IEnumerator IEGetUnitMissionList(Node tgt, UnitBubbleData unit, Action<List<object?>>? endAction)
        => IEUnitMission(tgt, unit, -1, ReadMissions, endAction);

    /// <summary>Claims the prize of a mission.</summary>
    public static IEnumerator IEUpdateUnitMission(Node tgt, UnitBubbleData unit, int stage_no, Action<List<object?>>? endAction = null)
        => IEUnitMission(tgt, unit, stage_no, ClaimMission, endAction);

    public static IEnumerator IEUnitMission(Node tgt, UnitBubbleData unit, int stage_no, int mode, Action<List<object?>>? endAction)
    {
        var values = new Values { { UnitKey.UnitId, unit.getUnitBubbleID() }, { GrowthKey.Mode, mode } };

        if (mode == ClaimMission)
            values.Add(GrowthKey.Mission, stage_no);

        return Strict(tgt, Urls.api_unit_mission, values, reply => DataOf(reply).List(GrowthKey.States), endAction);
    }

    public static IEnumerator IEUnitMissionItemUse(Node tgt, int item_id, int stage, UnitBubbleData unit, Action? endAction = null)
    {
        var values = new Values
        {
            { ItemKey.Id, item_id },
            { GrowthKey.Rarity, unit.getUnitRare() },
            { GrowthKey.ItemMission, stage },
            { UnitKey.UnitId, unit.getUnitBubbleID() },
        };

        return Tell(tgt, Urls.api_unit_mission_item_use, values, endAction);
    }

    /// <summary>Fills <see cref="OwnedSkins"/>.</summary>
    public static IEnumerator IEGetSkinList(Node tgt, Action? endAction = null)
        => Strict(tgt, Urls.api_skin_get_list, [], reply =>
        {
            OwnedSkins.SetUserSkinToAPI(DataOf(reply).Records(ReplyKey.List));
            return true;
        }, Quiet(endAction));

    private static RewardItem[] ReadExchanged(Dictionary<string, object?> data) => !data.ContainsKey(GrowthKey.Exchanged) ? [] :
    [
        .. data.Records(GrowthKey.Exchanged)
            .GroupBy(row => (Type: (PresentType)row.Int(ItemKey.Type), Id: row.Int(ItemKey.Id)), row => row.Int(ItemKey.Count))
            .Select(counts => new RewardItem(counts.Key.Type, counts.Key.Id, counts.Sum())),
    ];
}
