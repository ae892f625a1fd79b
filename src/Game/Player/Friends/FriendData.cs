using Vivevu.Api;
using Vivevu.App;
using Vivevu.Rules.Features;
using Vivevu.Rules.Wire;

namespace Vivevu.Player;

/// <summary>The other players that the player knows, by their relation. The lists are cleared by whoever fills them anew.</summary>
public static class FriendData
{
    private const int MostCandidates = 10;

    /// <summary>
    /// A list to ask for, and the answer of a search. <see cref="Relation"/> counts the two kinds of request the other way.
    /// </summary>
    public enum FriendsType
    {
        NOWFRIEND = 0,
        FRIENDAPPLYING = 1,
        FRIENDAPPOVALWAIT = 2,
        NOTFRIEND = 3,

        /// <summary>Asked for, it is the search by id; as its answer, nobody has that id.</summary>
        UNKNOWN = 4,
    }

    public enum FriendsListType
    {
        NUll,
        FRIENDLIST,
        APPLYINGLIST,
        APPOVALWAITLIST,
        NOTFRIENDLIST,
    }

    public static List<FriendsData> nowfriend_data_list { get; } = [];

    public static List<FriendsData> friend_approvalWait_data_list { get; } = [];

    public static List<FriendsData> friend_applying_data_list { get; } = [];

    public static List<FriendsData> notfriend_data_list { get; } = [];

    /// <summary>The list that the friend screens showed last.</summary>
    public static FriendsListType ListType { get; set; }

    /// <summary>How many requests wait for the player's answer.</summary>
    public static int RequestCount { get; set; }

    /// <summary>The garden is entered to visit <see cref="friend_id"/>; it clears the mark itself.</summary>
    public static bool is_friend_to_goldfish { get; set; }

    public static long friend_id { get; set; }

    /// <summary>The answer of the last search.</summary>
    public static FriendsType friend_status { get; set; }

    /// <summary>The name that the last search found; for somebody whom the player knows already, the id.</summary>
    public static string friend_name { get; set; } = "";

    /// <summary>The stranger whom the last search found.</summary>
    public static FriendsData? Found { get; private set; }

    /// <summary>The answer to the last change of a relation; none while one is under way.</summary>
    public static FriendChangeCode? api_return_code { get; set; }

    /// <summary>Adds the rows of a reply, each to the list of its own relation. A malformed reply adds none.</summary>
    public static void SetFriendList(List<object?>? list, FriendsType type)
    {
        var rows = Rows(list).Take(type == FriendsType.NOTFRIEND ? MostCandidates : int.MaxValue);

        foreach (var friend in rows.Select(row => Read(row, type)).ToArray())
            SetFriendData(friend);
    }

    public static void SetSearchFriendData(List<object?>? list)
    {
        Found = Rows(list).Select(row => Read(row, FriendsType.NOTFRIEND)).FirstOrDefault();
        friend_status = Found is null ? FriendsType.UNKNOWN : FriendsType.NOTFRIEND;

        if (Found is not null)
            (friend_id, friend_name) = (Found.friendId, Found.friendName);
    }

    private static IEnumerable<Dictionary<string, object?>> Rows(List<object?>? list) => (list ?? []).OfType<Dictionary<string, object?>>();

    private static FriendsData Read(Dictionary<string, object?> row, FriendsType type) => new(
        row.Long(FriendKey.Id), row.Text(FriendKey.Name), row.Text(FriendKey.Message), row.Text(FriendKey.Stage), row.Int(FriendKey.Rank),
        type == FriendsType.NOTFRIEND ? Relation.None : (Relation)row.Int(FriendKey.Status),
        Math.Max(row.Int(FriendKey.Unit), 1), UnixDatetime.ToDateTime(row.Long(FriendKey.LastLogin)));

    private static void SetFriendData(FriendsData friend)
    {
        var list = friend.friendStatusNumber switch
        {
            Relation.Friend => nowfriend_data_list,
            Relation.Asking => friend_approvalWait_data_list,
            Relation.Asked => friend_applying_data_list,
            Relation.None => notfriend_data_list,
            _ => null,
        };

        list?.Add(friend);
    }

    /// <summary>Another player. The unit is named by its unique id in that player's collection.</summary>
    public sealed record FriendsData(
        long friendId, string friendName, string FriendMessage, string friendStage, int friendRank, Relation friendStatusNumber,
        int friendUnit, DateTime friendLastLogin)
    {
        /// <summary>Whole days since the last login.</summary>
        public int DaysAway => Math.Max((UnixDatetime.ToDateTime(UnixDatetime.Now) - friendLastLogin).Days, 0);
    }

    /// <summary>Another player with the kind of unit that they show.</summary>
    public sealed record ProfileData(FriendsData friend, int unitId);
}
