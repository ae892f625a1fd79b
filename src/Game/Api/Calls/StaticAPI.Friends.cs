using System.Collections;
using System.Globalization;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules.Features;
using Vivevu.Rules.Wire;

namespace Vivevu.Api;

/// <summary>Friends, requests and invite codes.</summary>
public static partial class StaticAPI
{
    private const int SearchById = 4;
    private const int ServerFailed = -1;

    /// <summary>Adds a list of players to <see cref="FriendData"/>, or searches for one by id and leaves the answer there.</summary>
    public static IEnumerator IEGetFriendList(Node tgt, FriendData.FriendsType type, long friend_id = 0, Action? endAction = null)
    {
        var relation = type switch
        {
            FriendData.FriendsType.NOWFRIEND => (int)Relation.Friend,
            FriendData.FriendsType.FRIENDAPPLYING => (int)Relation.Asked,
            FriendData.FriendsType.FRIENDAPPOVALWAIT => (int)Relation.Asking,
            FriendData.FriendsType.NOTFRIEND => (int)Relation.None,
            _ => SearchById,
        };

        return Coded(tgt, Urls.api_friend_get_list, new Values { { FriendKey.Searched, friend_id }, { FriendKey.Type, relation } },
            (code, reply) => TakeFriendList((FriendSearchCode)code, reply, type, friend_id), Quiet(endAction));
    }

    /// <summary>Changes a relation. The answer also stands in <see cref="FriendData.api_return_code"/>.</summary>
    /// <remarks>When the server says that it failed, the task ends without an answer while the player is offered another try.</remarks>
    public static IEnumerator IEFriendUpdate(Node tgt, long friend_id, FriendChange type, Action<FriendChangeCode>? endAction = null)
    {
        FriendData.api_return_code = null;
        yield return Wait.Seconds(0.5f);

        yield return ChangeFriend(tgt, new Values { { FriendKey.Id, friend_id }, { FriendKey.Type, (long)type } }, code =>
        {
            if (code > FriendChangeCode.TooManyFriends)
                Dialogs.CommonError();

            FriendData.api_return_code = code;
        }, null);

        if (FriendData.api_return_code is { } answer)
            endAction?.Invoke(answer);
    }

    public static IEnumerator IECreateMyQRCode(Node tgt, Action<string>? endAction)
        => Strict(tgt, Urls.api_friend_my_qrcode, [], reply => DataOf(reply).Text(FriendKey.Code), endAction);

    /// <summary>Asks the owner of a code to be a friend, and ends when the player has read the answer.</summary>
    public static IEnumerator IEFriendToQRCode(Node tgt, string qr_code, Action<FriendChangeCode>? endAction)
    {
        var result = 0;
        yield return Coded(
            tgt, Urls.api_friend_add_qrcode, new Values { { FriendKey.Code, qr_code } }, (code, _) => code, code => result = code);

        var isRead = false;
        var text = result == 0 ? "フレンド申請完了" : "フレンド申請失敗 ... code : " + result.ToString(CultureInfo.InvariantCulture);
        Dialogs.Simple(text, "フレンド", "閉じる", () => isRead = true);
        yield return Wait.Until(() => isRead);
        endAction?.Invoke((FriendChangeCode)result);
    }

    /// <param name="take">Gets the code of each reply, also of one to a later try; none when the server failed.</param>
    private static IEnumerator ChangeFriend(
        Node tgt, Values values, Action<FriendChangeCode?> take, Action<Dictionary<string, object?>?>? endAction)
        => Send(tgt, Urls.api_friend_add, values, endAction, (string json, API.Data request, out Dictionary<string, object?>? reply) =>
        {
            reply = API.SuccessTemplate(json, request, out var code);

            if (code < ServerFailed)
                return false;

            take(code == ServerFailed ? null : (FriendChangeCode)code);
            return true;
        });

    private static bool TakeFriendList(FriendSearchCode code, Dictionary<string, object?> reply, FriendData.FriendsType type, long searched)
    {
        switch (code)
        {
            case FriendSearchCode.Done when type == FriendData.FriendsType.UNKNOWN:
                FriendData.SetSearchFriendData(DataOf(reply).List(ReplyKey.List));
                break;
            case FriendSearchCode.Done:
                FriendData.SetFriendList(DataOf(reply).List(ReplyKey.List), type);
                break;
            case FriendSearchCode.FoundFriend or FriendSearchCode.FoundAsked or FriendSearchCode.FoundAsking:
                FriendData.friend_name = searched.ToString(CultureInfo.InvariantCulture);
                FriendData.friend_status = (FriendData.FriendsType)(code - FriendSearchCode.FoundFriend);
                break;
            default:
                FriendData.SetSearchFriendData(null);
                Dialogs.CommonError();
                break;
        }

        return true;
    }
}
