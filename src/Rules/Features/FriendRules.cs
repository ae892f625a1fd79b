namespace Vivevu.Rules.Features;

/// <summary>How many people a player can know.</summary>
public static class FriendRules
{
    public const int MostFriends = 50;
    public const int MostRequests = 30;
}

/// <summary>How another player stands to the player.</summary>
public enum Relation
{
    Friend = 0,

    /// <summary>The other one waits for the player's answer.</summary>
    Asking = 1,

    /// <summary>The player waits for the other one's answer.</summary>
    Asked = 2,
    None = 3,
}

/// <summary>What a player can do about a relation.</summary>
public enum FriendChange
{
    Apply = 0,
    Release = 1,
    Withdraw = 2,
    Approve = 3,
    Deny = 4,
}

/// <summary>The answer to asking, approving or parting. Only an invite code can be unknown.</summary>
public enum FriendChangeCode
{
    Done = 0,
    FriendsAlready = 1,
    AskedAlready = 2,
    TooManyRequests = 3,
    TooManyFriends = 4,
    UnknownCode = 5,
}

/// <summary>A search for somebody whom the player knows already answers with how the two stand.</summary>
public enum FriendSearchCode
{
    Done = 0,
    FoundFriend = 1,
    FoundAsked = 2,
    FoundAsking = 3,
}
