using System.Collections;
using System.Globalization;
using Vivevu.Engine;
using Vivevu.Rules.Features;
using Vivevu.Rules.Wire;

namespace Vivevu.Api;

/// <summary>Friends, requests and invite codes.</summary>
public static partial class StaticAPI
{
    // The game and the server count the lists of sent and of waiting requests the other way round.
    private static readonly int[] relations = [0, 2, 1, 3, 4];

    /// <summary>A list of players. A search answers by its code when the two already have a relation; the result is null then.</summary>
    /// <param name="type">0 friends, 1 asked by the player, 2 asking the player, 3 strangers, 4 the search for an id.</param>
    public static IEnumerator IEGetFriendList(Node tgt, int type, long friend_id, Action<List<object?>?, FriendSearchCode>? endAction)
        => Coded(tgt, Urls.api_friend_get_list, new Values { { FriendKey.Searched, friend_id }, { FriendKey.Type, relations[type] } },
            (code, reply) => (List: code == 0 ? DataOf(reply).List(ReplyKey.List) : null, Code: (FriendSearchCode)code),
            result =>
            {
                if (result.Code > FriendSearchCode.FoundAsking)
                    Dialogs.CommonError();

                endAction?.Invoke(result.List, result.Code);
            });

    /// <summary>0 asks, 1 ends a friendship, 2 takes a request back, 3 approves, 4 denies.</summary>
    public static IEnumerator IEFriendUpdate(Node tgt, long friend_id, int type, Action<FriendChangeCode>? endAction)
    {
        yield return Wait.Seconds(0.5f);

        yield return Coded(tgt, Urls.api_friend_add, new Values { { FriendKey.Id, friend_id }, { FriendKey.Type, (long)type } }, (code, _) =>
        {
            if (code > (int)FriendChangeCode.TooManyFriends)
                Dialogs.CommonError();

            return (FriendChangeCode)code;
        }, endAction);
    }

    public static IEnumerator IECreateMyQRCode(Node tgt, Action<string>? endAction)
        => Strict(tgt, Urls.api_friend_my_qrcode, [], reply => DataOf(reply).Text(FriendKey.Code), endAction);

    /// <summary>Asks the owner of a code to be a friend, and ends when the player has read the answer.</summary>
    public static IEnumerator IEFriendToQRCode(Node tgt, string qr_code, Action<FriendChangeCode>? endAction)
    {
        var result = 0;
        yield return Coded(tgt, Urls.api_friend_add_qrcode, new Values { { FriendKey.Code, qr_code } }, (code, _) => code, code => result = code);

        var isRead = false;
        var text = result == 0 ? "フレンド申請完了" : "フレンド申請失敗 ... code : " + result.ToString(CultureInfo.InvariantCulture);
        Dialogs.Simple(text, "フレンド", "閉じる", () => isRead = true);
        yield return Wait.Until(() => isRead);
        endAction?.Invoke((FriendChangeCode)result);
    }
}
