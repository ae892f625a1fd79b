using System.Collections;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules.Features;
using Vivevu.Rules.Wire;

namespace Vivevu.Api;

/// <summary>The mixing shop and the peach tree. Slots are named by the list_id that the server gave them.</summary>
public static partial class StaticAPI
{
    /// <summary>The recipes, and whether a ripe peach and a finished mix are waiting.</summary>
    public static IEnumerator IEGokurakuRecipeList(Node tgt, Action<List<object?>, bool, bool>? endAction)
        => Strict(tgt, Urls.api_gokuraku_recipe_list, [], reply =>
        {
            var data = DataOf(reply);
            var recipes = data.ListOrEmpty(ReplyKey.List);
            return (Recipes: recipes, Peach: data.Int(MixingKey.PeachNotice) == 1, Mix: data.Int(MixingKey.MixNotice) == 1);
        }, shop => endAction?.Invoke(shop.Recipes, shop.Peach, shop.Mix));

    public static IEnumerator IEGetGokurakuPreps(Node tgt, Action<List<object?>>? endAction)
        => Strict(tgt, Urls.api_gokuraku_prep_get_list, [], reply => DataOf(reply).ListOrEmpty(ReplyKey.List), endAction);

    /// <summary>Begins a mix. The result is the time at which it is done, or null when the server refused.</summary>
    public static IEnumerator IEUpdateGokurakuPreps(Node tgt, int recipe_id, int listId, int peach_level, Action<long?>? endAction)
    {
        long? end = null;

        yield return Coded(tgt, Urls.api_gokuraku_prep_update, new Values
        {
            { MixingKey.Slot, listId },
            { MixingKey.Recipe, recipe_id },
            { MixingKey.PeachLevel, peach_level },
        }, (code, reply) => code == 0 ? DataOf(reply).Long(MixingKey.End) : (long?)null, time => end = time);

        if (end is not null)
            yield return IEGetItemList(tgt);

        endAction?.Invoke(end);
    }

    public static IEnumerator IEDeleteGokurakuPreps(Node tgt, int listId, Action<bool>? endAction)
        => Coded(tgt, Urls.api_gokuraku_prep_delete, new Values { { MixingKey.Slot, listId } }, (code, _) => code == 0, endAction);

    /// <summary>Has a mix finished at once.</summary>
    public static IEnumerator IEImmediateGokurakuPreps(Node tgt, int listId, Action<MixFinishCode>? endAction)
        => Coded(tgt, Urls.api_gokuraku_prep_immediate, new Values { { MixingKey.Slot, listId } }, (code, reply) =>
        {
            TakeIfThere(reply);
            return (MixFinishCode)code;
        }, endAction);

    public static IEnumerator IEGokurakuPurchaseFrame(Node tgt, Action<bool>? endAction)
        => Coded(tgt, Urls.api_gokuraku_purchase_frame, new Values { { MixingKey.Slots, 1 } }, (code, reply) =>
        {
            switch ((PotBuyCode)code)
            {
                case PotBuyCode.Done:
                    Take(DataOf(reply));
                    UserData.user_item_mix_num++;
                    break;
                case PotBuyCode.TooPoor:
                    Dialogs.LackOfCurrency("gokuraku_mix_add_title");
                    break;
                default:
                    Dialogs.Simple("調合枠の拡張は\nできませんでした", "調合枠の拡張", "閉じる");
                    break;
            }

            return code == 0;
        }, endAction);

    public static IEnumerator IEGetPeachList(Node tgt, Action<List<object?>>? endAction)
        => Strict(tgt, Urls.api_gokuraku_peach_get_list, [], reply => reply.List(ReplyKey.Data), endAction);

    public static IEnumerator IEPeachUpdate(Node tgt, long peachId, Action? endAction = null)
        => Tell(tgt, Urls.api_gokuraku_peach_update, new Values { { MixingKey.Peach, peachId } }, endAction);
}
