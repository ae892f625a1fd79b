using Vivevu.Player;

namespace Vivevu.Tests.Friends;

public class FriendDataTests
{
    [Test]
    public void RowsLandByTheirOwnRelation()
    {
        FriendData.SetFriendList([Row(1, 0), null, Row(2, 1), Row(3, 2), Row(4, 7)], FriendData.FriendsType.NOWFRIEND);

        Assert.That(FriendData.nowfriend_data_list.Select(friend => (friend.friendId, friend.friendUnit)), Is.EqualTo(new[] { (1L, 1) }));
        Assert.That(FriendData.friend_approvalWait_data_list.Single().friendId, Is.EqualTo(2));
        Assert.That(FriendData.friend_applying_data_list.Single().friendId, Is.EqualTo(3));
        Assert.That(FriendData.notfriend_data_list, Is.Empty);
    }

    [Test]
    public void TenCandidatesAreKeptWhateverRelationTheyClaim()
    {
        FriendData.SetFriendList([null, .. Enumerable.Range(1, 12).Select(id => Row(id, 0))], FriendData.FriendsType.NOTFRIEND);

        Assert.That(FriendData.notfriend_data_list.Select(friend => friend.friendId), Is.EqualTo(Enumerable.Range(1, 10)));
    }

    private static Dictionary<string, object?> Row(int id, int relation) => new()
    {
        ["friend_id"] = id,
        ["friend_name"] = "だれか",
        ["friend_message"] = "",
        ["friend_stage_id"] = 1,
        ["friend_rank"] = 1,
        ["friend_status"] = relation,
        ["unit_id"] = -5,
        ["last_login"] = 0,
    };
}
