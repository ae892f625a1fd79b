using System.Collections;
using Vivevu.Api;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Garden;

/// <summary>The friends whose gardens can be visited, and the way to the log of those who came.</summary>
public sealed class FriendListManager : Node
{
    private readonly Action<long> visit;
    private readonly ListFrame frame;
    private readonly ScrollColumn listBase;
    private List<friendInfo>? friendDatas;

    public FriendListManager(Action<long> visit, Action close)
    {
        this.visit = visit;
        Fill();
        (IsActive, CatchesTouch) = (false, true);
        frame = Add(new ListFrame("フレンドの お庭", close) { Heading = "フレンドごとに 1日 1回 行けます" });
        frame.Tools.Add(new GameButton("来た人", ButtonTone.Indigo, OpenLog) { Size = new(170, 66) });
        listBase = frame.AddRows();
    }

    /// <summary>Shows the list. The first time, it asks which unit each friend shows.</summary>
    public IEnumerator Init(Node host)
    {
        if (friendDatas is null)
        {
            List<friendInfo> found = [];

            foreach (var friend in FriendData.nowfriend_data_list.ToArray())
                yield return StaticAPI.IEGetFriendUnit(host, friend.friendId, friend.friendUnit, unit => found.Add(new(friend, unit)));

            friendDatas = found;
        }

        IsActive = true;
        frame.EmptyText = friendDatas.Count == 0 ? "フレンドが できると、\nお庭に 遊びに 行けます。" : null;
        listBase.Show(friendDatas.Select(RowOf));
    }

    private static void OpenLog() => PopupManager.Show<PopupGoldfishLog>().CreateButton(KingyoLogData.visitList);

    private GoldFishFriendElement RowOf(friendInfo info) => new(info, () => ConfirmFriend(info));

    private void ConfirmFriend(friendInfo info) => PopupManager.Show<PopupFriendConfirm>().Setup(info, () => visit(info.Friend.friendId));

    /// <param name="unit_id">The kind of unit that the friend shows.</param>
    public sealed record friendInfo(FriendData.FriendsData Friend, int unit_id);
}
