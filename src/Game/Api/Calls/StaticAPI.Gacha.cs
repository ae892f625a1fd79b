using System.Collections;
using Vivevu.Engine;
using Vivevu.Rules.Wire;

namespace Vivevu.Api;

/// <summary>Gachas and the shop.</summary>
public static partial class StaticAPI
{
    public static IEnumerator IEGetGachaList(Node tgt, Action<List<object?>>? endAction)
        => Strict(tgt, Urls.api_gacha_get_list, [], reply => DataOf(reply).Value(ReplyKey.List) as List<object?> ?? [], endAction);

    public static IEnumerator IEGetGachaRatio(Node tgt, int gacha_id, int category_id, Action<Dictionary<string, object?>>? endAction)
        => Strict(tgt, Urls.api_gacha_get_ratio,
            new Values { { GachaKey.Gacha, gacha_id }, { GachaKey.Category, category_id } }, DataOf, endAction);

    /// <summary>Draws once or ten times. Without results the gacha has closed.</summary>
    public static IEnumerator IEGetGachaDraw(
        Node tgt, int gacha_id, int category_id, int count, bool isPrimeOnly, Action<Dictionary<string, object?>>? endAction)
    {
        var values = new Values
        {
            { GachaKey.Gacha, gacha_id },
            { GachaKey.Category, category_id },
            { GachaKey.Count, count },
            { GachaKey.PrimeOnly, isPrimeOnly },
        };

        return Strict(tgt, Urls.api_gacha_draw, values, reply =>
        {
            Take(DataOf(reply));
            return DataOf(reply);
        }, endAction);
    }

    /// <summary>The packs of coins. The shop has them from the login already.</summary>
    public static IEnumerator IEGetShopMoneyList(Node tgt, Action<Dictionary<string, object?>>? endAction)
        => Strict(tgt, Urls.api_shop_get_money_list, [], DataOf, endAction);

    /// <param name="id">The pack's place in the shop, from 1.</param>
    public static IEnumerator IEBuyGameMoney(Node tgt, int id, Action<bool>? endAction)
        => Coded(tgt, Urls.api_shop_buy_money, new Values { { GachaKey.Pack, id } }, (code, reply) =>
        {
            if (code == 0)
                return Take(DataOf(reply));

            Dialogs.Simple(Dialogs.Text("team_currency_game_buy_error"), "商店", "閉じる");
            return false;
        }, endAction);
}
