namespace Vivevu.Server.Friends;

/// <summary>Whom the player knows, and since when: friends, those who were asked, and those who ask.</summary>
public sealed class FriendBook
{
    public Dictionary<long, long> Friends { get; set; } = [];

    /// <summary>Requests of the player that nobody has answered yet.</summary>
    public Dictionary<long, long> Asked { get; set; } = [];

    /// <summary>Requests that wait for the player's answer.</summary>
    public Dictionary<long, long> Asking { get; set; } = [];

    /// <summary>Who was turned away doesn't ask again.</summary>
    public HashSet<long> Denied { get; set; } = [];

    public Relation With(long id)
        => Friends.ContainsKey(id) ? Relation.Friend
            : Asking.ContainsKey(id) ? Relation.Asking
            : Asked.ContainsKey(id) ? Relation.Asked
            : Relation.None;

    public void Befriend(long id, long now)
    {
        Asked.Remove(id);
        Asking.Remove(id);
        Friends[id] = now;
    }

    public void Forget(long id)
    {
        Friends.Remove(id);
        Asked.Remove(id);
        Asking.Remove(id);
    }
}

/// <summary>How two players stand to each other, as the game numbers it.</summary>
public enum Relation
{
    Friend = 0,
    Asking = 1,
    Asked = 2,
    None = 3,
}
