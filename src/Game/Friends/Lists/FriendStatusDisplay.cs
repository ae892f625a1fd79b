using System.Collections;
using Vivevu.Api;
using Vivevu.Assets.Tables;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules.Features;
using Vivevu.Ui;

namespace Vivevu.Friends;

/// <summary>The page for friends, sent requests and received requests.</summary>
public sealed class FriendStatusDisplay : Node
{
    private readonly ListFrame frame;
    private readonly FriendRows rows;
    private readonly Label friendCountText;
    private Kind shown = KindOf(FriendData.FriendsListType.FRIENDLIST);

    public FriendStatusDisplay(ListFrame frame, Action<FriendUserData> onProfileData)
    {
        this.frame = frame;
        rows = Add(new FriendRows(onProfileData) { FillsParent = true, Counted = ShowCount });
        friendCountText = Add(new Label("", TextStyles.Note) { Anchor = Corner.TopRight, Pivot = Corner.Right, Position = new(-28, 42) });
    }

    public IEnumerator IEShow(FriendData.FriendsListType list)
    {
        shown = KindOf(list);
        (frame.Heading, friendCountText.Text) = (shown.Title, "");
        rows.Clear();

        shown.Friends.Clear();
        yield return StaticAPI.IEGetFriendList(this, shown.Type);
        rows.Show(shown.Friends);
    }

    private static Kind KindOf(FriendData.FriendsListType list) => list switch
    {
        FriendData.FriendsListType.APPLYINGLIST => new(
            FriendData.FriendsType.FRIENDAPPLYING, FriendData.friend_applying_data_list, "フレンド申請中一覧", "へんじを 待っている\n申請は ありません"),
        FriendData.FriendsListType.APPOVALWAITLIST => new(
            FriendData.FriendsType.FRIENDAPPOVALWAIT, FriendData.friend_approvalWait_data_list, "フレンド承認待ち一覧", "とどいている\n申請は ありません"),
        _ => new(
            FriendData.FriendsType.NOWFRIEND, FriendData.nowfriend_data_list, "フレンド一覧", "フレンドは まだ いません\n「さがす」で 声を かけてみましょう"),
    };

    private void ShowCount(int count)
    {
        frame.EmptyText = count == 0 ? shown.EmptyText : null;
        friendCountText.Text = shown.Type == FriendData.FriendsType.NOWFRIEND
            ? $"{TextTable.Get("friend_list_limit_format", count)} / {FriendRules.MostFriends}人"
            : $"{count}人";

        if (shown.Type == FriendData.FriendsType.FRIENDAPPOVALWAIT)
            FriendData.RequestCount = count;
    }

    private sealed record Kind(FriendData.FriendsType Type, List<FriendData.FriendsData> Friends, string Title, string EmptyText);
}
