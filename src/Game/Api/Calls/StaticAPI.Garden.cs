using System.Collections;
using Vivevu.Engine;
using Vivevu.Rules.Features;
using Vivevu.Rules.Wire;

namespace Vivevu.Api;

/// <summary>The goldfish plants. A plant, or an empty frame, is named by the id of its record.</summary>
public static partial class StaticAPI
{
    public static IEnumerator IEGetGoldfishStatus(
        Node tgt, GardenStatusMode mode, Action<Dictionary<string, object?>?, GardenStatusCode>? endAction)
        => Coded(tgt, Urls.api_goldfish_status, new Values { { GardenKey.Mode, (int)mode } },
            (code, reply) => (Data: code <= LastCodeWithData(mode) ? DataOf(reply) : null, Code: (GardenStatusCode)code),
            result => endAction?.Invoke(result.Data, result.Code));

    /// <summary>Cares for a plant: 1 water, 2 甘酒, 3 compost, 4 feed.</summary>
    public static IEnumerator IEGoldfishReinforce(
        Node tgt, int item_id, long goldfish_id, Action<Dictionary<string, object?>?, PlantCareCode>? endAction)
        => Coded(tgt, Urls.api_goldfish_reinforce, new Values { { ItemKey.Id, item_id }, { GardenKey.Plant, goldfish_id } },
            (code, reply) => (Data: code == 0 ? DataOf(reply) : null, Code: (PlantCareCode)code),
            result => endAction?.Invoke(result.Data, result.Code));

    /// <summary>Brings a withered plant back (0) or exchanges it (1); null when that failed.</summary>
    public static IEnumerator IEGoldfishRecover(Node tgt, int mode, long goldfish_id, Action<Dictionary<string, object?>?>? endAction)
    {
        const int Revive = 0;

        return Coded(tgt, Urls.api_goldfish_recover,
            new Values { { GardenKey.Plant, goldfish_id }, { GardenKey.Mode, mode } }, (code, reply) =>
        {
            if (code == 0)
            {
                if (mode == Revive)
                    Take(DataOf(reply));

                return DataOf(reply);
            }

            if (mode == Revive && code == (int)ReviveCode.TooPoor)
                Dialogs.LackOfCurrency("gold_fish_recover");
            else
                Dialogs.CommonError();

            return null;
        }, endAction);
    }

    /// <summary>Visits a garden. The data holds its plants, and is null when the visit is refused.</summary>
    public static IEnumerator IEGetGoldfishFriend(
        Node tgt, long friend_id, Action<Dictionary<string, object?>?, GardenVisitCode>? endAction)
        => Coded(tgt, Urls.api_goldfish_friend_status, new Values { { GardenKey.FriendUser, friend_id } },
            (code, reply) => (Data: code < (int)GardenVisitCode.Over ? DataOf(reply) : null, Code: (GardenVisitCode)code),
            result => endAction?.Invoke(result.Data, result.Code),
            isAnswer: code => code <= (int)GardenVisitCode.TodayAlready);

    /// <summary>The logs of visits: <c>care_list</c>, <c>visit_list</c> and <c>to_visit_list</c>.</summary>
    public static IEnumerator IEGetGoldfishLogList(Node tgt, Action<Dictionary<string, object?>>? endAction)
        => Coded(tgt, Urls.api_goldfish_log, [], (_, reply) => DataOf(reply), endAction, isAnswer: code => code == 0);

    public static IEnumerator IEGoldfishFriendCare(Node tgt, long friend_id, Action<int>? endAction)
        => Coded(tgt, Urls.api_goldfish_friend_care, new Values { { GardenKey.Friend, friend_id } }, (code, _) => code, endAction);

    /// <summary>Places a decoration at one of four places, from 1. It calls back only when the server agreed.</summary>
    public static IEnumerator IEGoldfishOrnamentSet(Node tgt, long goldfish_id, long item_id, long change_slot_id, Action? endAction)
    {
        var values = new Values
        {
            { GardenKey.Plant, goldfish_id },
            { GardenKey.Slot, change_slot_id },
            { ItemKey.Id, item_id },
        };

        return Coded(tgt, Urls.api_goldfish_ornament_set, values, (code, _) => code == 0, isSet =>
            {
                if (isSet)
                    endAction?.Invoke();
            });
    }

    /// <summary>Buys a seedling for an empty frame; the result is its record.</summary>
    public static IEnumerator IEGoldfishBuy(Node tgt, int child_id, long goldfish_id, Action<Dictionary<string, object?>?>? endAction)
        => Coded(tgt, Urls.api_goldfish_buy,
            new Values { { GardenKey.Plant, goldfish_id }, { GardenKey.Child, child_id } }, (code, reply) =>
        {
            if (code == (int)PlantBuyCode.TooPoor)
                Dialogs.Simple("購入に必要な金額が\n不足しています。", "金魚草購入", "確認");

            return code == 0 ? DataOf(reply) : null;
        }, endAction);

    public static IEnumerator IEGoldfishContest(Node tgt, long goldfish_id, Action<Dictionary<string, object?>?>? endAction)
        => Coded(tgt, Urls.api_goldfish_contest, new Values { { GardenKey.Plant, goldfish_id } },
            (code, reply) => code == 0 ? DataOf(reply) : null, endAction);

    public static IEnumerator IEAddGoldfishFrame(Node tgt, Action<bool>? endAction)
        => Coded(tgt, Urls.api_goldfish_purchace_frame, new Values { { GardenKey.Num, 1 } }, (code, reply) =>
        {
            const string Title = "gold_fish_shop_frame";

            switch ((GardenFrameCode)code)
            {
                case GardenFrameCode.Done:
                    Take(DataOf(reply));
                    break;
                case GardenFrameCode.TooPoor:
                    Dialogs.LackOfCurrency(Title);
                    break;
                default:
                    Dialogs.Simple(Dialogs.Text("gold_fish_shop_frame_error"), Dialogs.Text(Title), "閉じる");
                    break;
            }

            return code == 0;
        }, endAction);

    /// <summary>Ends a plant's rest. The count is what the player was shown as the price.</summary>
    public static IEnumerator IEGoldFishCooltimeEnd(Node tgt, long goldfish_id, int count, Action<List<object?>?>? endAction)
        => Coded(tgt, Urls.api_goldfish_cooltime_end,
            new Values { { GardenKey.Plant, goldfish_id }, { GardenKey.Num, count } }, (code, reply) =>
        {
            if (code == (int)EndRestCode.TooPoor)
                Dialogs.LackOfCurrency("gold_fish_title");

            if (code != 0)
                return null;

            Take(DataOf(reply));
            return DataOf(reply).List(ReplyKey.List);
        }, endAction);

    public static IEnumerator IEGoldfishZukan(Node tgt, Action<List<object?>>? endAction)
        => Coded(tgt, Urls.api_goldfish_zukan, [], (_, reply) => DataOf(reply).List(ReplyKey.List), endAction, isAnswer: code => code == 0);

    // The player's own plants always come; the other two only when there is something to tell.
    private static int LastCodeWithData(GardenStatusMode mode) => mode switch
    {
        GardenStatusMode.OwnPlants => int.MaxValue,
        GardenStatusMode.OpenVisit => (int)GardenStatusCode.CareUnsent,
        _ => (int)GardenStatusCode.Done,
    };
}
