/*
 * Shows one of three lists on the same page: friends, received requests or sent requests. Each
 * entry method pairs a Kind with the shared list that its reply fills, and IEShow empties, fetches
 * and shows it. FriendRows then reports its size to ShowCount, at first and whenever a row leaves,
 * which updates the counter, the empty notice and the number of open requests.
 */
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
    private static readonly Kind friends = new(
        FriendData.FriendsType.NOWFRIEND, "フレンド一覧", "フレンドは まだ いません\n「さがす」で 声を かけてみましょう");

    private static readonly Kind received = new(FriendData.FriendsType.FRIENDAPPOVALWAIT, "フレンド承認待ち一覧", "とどいている\n申請は ありません");
    private static readonly Kind sent = new(FriendData.FriendsType.FRIENDAPPLYING, "フレンド申請中一覧", "へんじを 待っている\n申請は ありません");

    private readonly ListFrame frame;
    private readonly FriendRows rows;
    private readonly Label friendCountText;
    private Kind shown = friends;

    public FriendStatusDisplay(ListFrame frame, Action<FriendUserData> onProfileData)
    {
        this.frame = frame;
        rows = Add(new FriendRows(onProfileData) { FillsParent = true, Counted = ShowCount });
        friendCountText = Add(new Label("", TextStyles.Note) { Anchor = Corner.TopRight, Pivot = Corner.Right, Position = new(-28, 42) });
    }

    public IEnumerator IENowFriendDesplay() => IEShow(friends, FriendData.nowfriend_data_list);

    public IEnumerator IEApprovalWaitDesplay() => IEShow(received, FriendData.friend_approvalWait_data_list);

    public IEnumerator IEApplyingDesplay() => IEShow(sent, FriendData.friend_applying_data_list);

    /// <param name="list">Where the reply puts the players of that kind.</param>
    private IEnumerator IEShow(Kind kind, List<FriendData.FriendsData> list)
    {
        // Comes before the rows, because ShowCount reads it to choose its texts.
        shown = kind;
        (frame.Heading, friendCountText.Text) = (kind.Title, "");
        // Emptying reports no count, so neither the empty notice nor a request count of 0 flashes
        // up during the load.
        rows.Clear();
        list.Clear();
        yield return StaticAPI.IEGetFriendList(this, kind.Type);
        rows.Show(list);
    }

    private void ShowCount(int count)
    {
        // Null takes the notice away again.
        frame.EmptyText = count == 0 ? shown.EmptyText : null;
        friendCountText.Text = shown == friends
            ? $"{TextTable.Get("friend_list_limit_format", count)} / {FriendRules.MostFriends}人"
            : $"{count}人";

        // Only received requests feed the badges of the scene. Approving one of three sets this to
        // 2 without another call to the server.
        if (shown == received)
            FriendData.RequestCount = count;
    }

    private sealed record Kind(FriendData.FriendsType Type, string Title, string EmptyText);
}
