using Vivevu.Api;
using Vivevu.App;
using Vivevu.Rules.Wire;

namespace Vivevu.Player;

/// <summary>The other players that the player knows, by their relation. The lists are cleared by whoever fills them anew.</summary>
public static class FriendData
{
    private const int Candidates = 3;
    private const int MostCandidates = 10;

    public static List<FriendsData> nowfriend_data_list { get; } = [];

    public static List<FriendsData> friend_approvalWait_data_list { get; } = [];

    public static List<FriendsData> friend_applying_data_list { get; } = [];

    public static List<FriendsData> notfriend_data_list { get; } = [];

    /// <summary>The garden is entered to visit <see cref="friend_id"/>; it clears the mark itself.</summary>
    public static bool is_friend_to_goldfish { get; set; }

    public static long friend_id { get; set; }

    /// <summary>Adds the rows of a reply, each to the list of its own relation.</summary>
    public static void SetFriendList(List<object?>? list, int type)
    {
        foreach (var row in (list ?? []).OfType<Dictionary<string, object?>>().Take(type == Candidates ? MostCandidates : int.MaxValue))
            SetFriendData(row, type);
    }

    public static void SetFriendData(Dictionary<string, object?> row, int type)
    {
        var friend = new FriendsData(
            row.Long(FriendKey.Id), row.Text(FriendKey.Name), row.Text(FriendKey.Message), row.Text(FriendKey.Stage),
            row.Int(FriendKey.Rank), type == Candidates ? Candidates : row.Int(FriendKey.Status), Math.Max(row.Int(FriendKey.Unit), 1),
            UnixDatetime.ToDateTime(row.Long(FriendKey.LastLogin)));

        var list = friend.friendStatusNumber switch
        {
            0 => nowfriend_data_list,
            1 => friend_approvalWait_data_list,
            2 => friend_applying_data_list,
            Candidates => notfriend_data_list,
            _ => null,
        };

        list?.Add(friend);
    }

    /// <summary>Another player. The unit is named by its unique id in that player's collection.</summary>
    public sealed record FriendsData(
        long friendId, string friendName, string FriendMessage, string friendStage, int friendRank, int friendStatusNumber, int friendUnit,
        DateTime friendLastLogin);
}
