using Vivevu.Rules.Features;

namespace Vivevu.Server.Friends;

/// <summary>The player's friends, sent requests and received requests, each with its time.</summary>
public sealed class FriendBook
{
    public Dictionary<long, long> Friends { get; set; } = [];

    /// <summary>Requests of the player that nobody has answered yet.</summary>
    public Dictionary<long, long> Asked { get; set; } = [];

    /// <summary>Requests that wait for the player's answer.</summary>
    public Dictionary<long, long> Asking { get; set; } = [];

    /// <summary>Simulated players whose request was denied don't ask again.</summary>
    public HashSet<long> Denied { get; set; } = [];

    /// <summary>How many simulated players have had their turn to ask.</summary>
    public int Applicants { get; set; }

    public IReadOnlyList<long> Everybody => [.. Friends.Keys, .. Asked.Keys, .. Asking.Keys];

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
