using System.Collections;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules.Features;
using Vivevu.Rules.Wire;

namespace Vivevu.Api;

/// <summary>Login bonuses, notices, presents, missions and the stock.</summary>
public static partial class StaticAPI
{
    /// <summary>The day's login bonuses; null when they were given before.</summary>
    public static IEnumerator IEGetHomeLoginBounus(Node tgt, Action<List<object?>?>? endAction)
        => Coded(tgt, Urls.api_login_bonus, [], (code, reply) =>
        {
            var owner = code == 0 ? DataOf(reply) : reply;
            return owner.ContainsKey(ReplyKey.List) ? owner.ListOrNull(ReplyKey.List) : null;
        }, endAction, isAnswer: code => code <= (int)LoginBonusCode.NothingToday);

    public static IEnumerator IEGetInfoList(Node tgt, Action<List<object?>>? endAction)
        => Strict(tgt, Urls.api_info_trovel_list, [], reply => Unfold(reply).List(HomeKey.Entry), endAction);

    public static IEnumerator IEGetInfoDetail(Node tgt, int info_id, Action<Dictionary<string, object?>>? endAction)
        => Strict(tgt, Urls.api_info_trovel_detail, new Values { { HomeKey.NoticeId, info_id } }, Unfold, endAction);

    public static IEnumerator IEGetItemList(Node tgt, Action? endAction = null)
        => Strict(tgt, Urls.api_item_get_list, [], reply =>
        {
            ItemResources.instance?.SetItemToAPI(DataOf(reply));
            return true;
        }, Quiet(endAction));

    public static IEnumerator IEGetPresentList(Node tgt, Action<Dictionary<string, object?>>? endAction)
        => Strict(tgt, Urls.api_present_list, [], DataOf, endAction);

    public static IEnumerator IEGetPresent(Node tgt, List<int> present_ids, Action<Dictionary<string, object?>, int>? endAction)
        => Coded(tgt, Urls.api_present_get, new Values { { ReplyKey.List, present_ids } },
            (code, reply) => (Data: DataOf(reply), Code: code),
            result => endAction?.Invoke(result.Data, result.Code));

    public static IEnumerator IEGetMissionList(Node tgt, Action<Dictionary<string, object?>>? endAction)
        => Strict(tgt, Urls.api_mission, new Values { { HomeKey.Mode, 0 } }, DataOf, endAction);

    /// <param name="tab">The mission's tab, 1 for daily ones.</param>
    public static IEnumerator IEClearMission(
        Node tgt, int tab, int mission_id, Action<Dictionary<string, object?>?, MissionClaimCode>? endAction)
        => Coded(tgt, Urls.api_mission, new Values { { HomeKey.Mode, 1 }, { HomeKey.Tab, tab - 1 }, { HomeKey.MissionId, mission_id } },
            (code, reply) => (Row: reply.ContainsKey(ReplyKey.Data) ? DataOf(reply).Record(HomeKey.Claimed) : null, Code: code),
            result => endAction?.Invoke(result.Row, (MissionClaimCode)result.Code));

    public static IEnumerator IETabClearMission(Node tgt, int tab, Action<Dictionary<string, object?>, MissionClaimCode>? endAction)
        => Coded(tgt, Urls.api_mission, new Values { { HomeKey.Mode, 2 }, { HomeKey.Tab, tab - 1 } },
            (code, reply) => (Data: DataOf(reply), Code: (MissionClaimCode)code),
            result => endAction?.Invoke(result.Data, result.Code));

    // Notices come as a text within the reply.
    private static Dictionary<string, object?> Unfold(Dictionary<string, object?> reply)
        => JsonDictMapper.ToDictionary(DataOf(reply).Text(HomeKey.Result));
}
