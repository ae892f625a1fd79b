using System.Collections;
using Vivevu.Api;
using Vivevu.App;
using Vivevu.Player;
using Vivevu.Rules.Features;
using Vivevu.Ui;

namespace Vivevu.Friends;

/// <summary>What the buttons of a row and of a profile do: ask, change the relation and tell the answer, or leave for a visit.</summary>
public static class FriendActions
{
    /// <summary>A request is sent at once; every other change is asked about first.</summary>
    /// <param name="changed">
    /// Told how the two stand now. The other player may have been faster, so that isn't always what was asked for.
    /// </param>
    public static void Change(FriendData.FriendsData friend, FriendChange change, Action<Relation> changed)
    {
        if (change == FriendChange.Apply)
        {
            Send();
            return;
        }

        var notice = PopupFriendNotification.Open(friend.friendName, yes: Send);

        Action ask = change switch
        {
            FriendChange.Release => notice.FriendRelease,
            FriendChange.Withdraw => notice.FriendWithdrawal,
            FriendChange.Approve => notice.FriendApproval,
            _ => notice.FriendRejection,
        };

        ask();

        void Send() => SceneInitializeBase.instance!.RunGuarded(IEFriendListUpdate(friend, change, changed));
    }

    public static void AskToVisit(FriendData.ProfileData profile)
        => PopupFriendNotification.Open(yes: () => GoldfishCare(profile.friend.friendId)).VisitConfirm(profile);

    private static void GoldfishCare(long friendId)
    {
        (FriendData.is_friend_to_goldfish, FriendData.friend_id) = (true, friendId);
        SequenceManager.instance?.NextSceneAndAbLoad(SceneName.Garden);
    }

    private static IEnumerator IEFriendListUpdate(FriendData.FriendsData friend, FriendChange change, Action<Relation> changed)
    {
        yield return StaticAPI.IEFriendUpdate(SceneInitializeBase.instance!, friend.friendId, change);
        var code = FriendData.api_return_code;

        if (code == FriendChangeCode.Done && change == FriendChange.Approve)
            StaticFunctions.SePlay(SE_PACK00.Cue.ALL_LVUP2);

        if (RelationAfter(change, code) is { } relation)
            changed(relation);

        // A request is always answered; of the other changes only one that has come too late, or finds no room.
        var isTold = change == FriendChange.Apply
            ? code <= FriendChangeCode.TooManyFriends
            : code is FriendChangeCode.FriendsAlready or FriendChangeCode.TooManyFriends;

        if (!isTold)
            yield break;

        var notice = PopupFriendNotification.Open(friend.friendName);

        Action tell = code switch
        {
            FriendChangeCode.Done => notice.RequsetFinish,
            FriendChangeCode.FriendsAlready => notice.IsFriend,
            FriendChangeCode.AskedAlready => notice.FriendRequseted,
            FriendChangeCode.TooManyRequests => notice.FriendAddLimit,
            _ => notice.FriendUpperLimit,
        };

        tell();
    }

    private static Relation? RelationAfter(FriendChange change, FriendChangeCode? code) => (change, code) switch
    {
        (_, FriendChangeCode.FriendsAlready) or (FriendChange.Approve, FriendChangeCode.Done) => Relation.Friend,
        (FriendChange.Apply, FriendChangeCode.Done or FriendChangeCode.AskedAlready) => Relation.Asked,

        // An approval that comes too late finds no request any more.
        (_, FriendChangeCode.Done) or (FriendChange.Approve, FriendChangeCode.AskedAlready) => Relation.None,
        _ => null,
    };
}
