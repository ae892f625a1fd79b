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
            {
                yield return StaticAPI.IEGetFriendUnit(host, friend.friendId, friend.friendUnit,
                    unit => found.Add(new friendInfo(friend.friendId, friend.friendName, friend.friendStage, friend.friendRank, unit)));
            }

            friendDatas = found;
        }

        IsActive = true;
        frame.EmptyText = friendDatas.Count == 0 ? "フレンドが できると、\nお庭に 遊びに 行けます。" : null;
        listBase.Show(friendDatas.Select(RowOf));
    }

    private static void OpenLog() => PopupManager.Show<PopupGoldfishLog>().CreateButton(KingyoLogData.visitList);

    private ListRow RowOf(friendInfo friend)
    {
        var row = new ListRow { Size = new(680, 144) };
        row.Add(new GoldFishFriendElement { Anchor = Corner.Left, Pivot = Corner.Left, Position = new(16, 0) }).Show(friend);
        row.AddButton("訪問", ButtonTone.Jade, () => ConfirmFriend(friend));
        return row;
    }

    private void ConfirmFriend(friendInfo friend) => PopupManager.Show<PopupFriendConfirm>().Setup(friend, () => visit(friend.friend_id));

    public sealed record friendInfo(long friend_id, string name, string stageNum, int level, int unit_id);
}
