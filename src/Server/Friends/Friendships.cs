using Vivevu.Rules.Features;
using Vivevu.Server.Api;
using Vivevu.Server.Missions;
using Vivevu.Server.Player;
using Vivevu.Server.Tables;

namespace Vivevu.Server.Friends;

/// <summary>Friend requests and friendships, between real players and with simulated ones, who answer after a delay.</summary>
public sealed class Friendships(GameTables tables, SimulatedPlayers simulated)
{
    private const int WantsToBeFriend = 1;
    private const long FirstDay = 86400;

    /// <summary>Lets simulated players answer and send the requests that are due by now.</summary>
    public void Settle(Account account, long now)
    {
        var book = account.Friends;

        foreach (var (id, since) in book.Asked.Where(asked => IsSimulated(asked.Key) && now - asked.Value >= AnswerDelay(asked.Key)).ToList())
        {
            if (book.Friends.Count < FriendRules.MostFriends)
                Befriend(account, id, since + AnswerDelay(id));
        }

        if (now - account.CreatedAt < FirstDay)
            return;

        foreach (var row in tables.SimulatedPlayers.Values.Where(row => row.FriendStatus == WantsToBeFriend))
        {
            if (book.With(row.FriendId) == Relation.None && !book.Denied.Contains(row.FriendId))
                book.Asking[row.FriendId] = now;
        }
    }

    public FriendChangeCode Ask(Account account, long id, Request request)
    {
        var book = account.Friends;

        if (book.With(id) is Relation.Friend)
            return FriendChangeCode.FriendsAlready;

        if (book.With(id) is Relation.Asked)
            return FriendChangeCode.AskedAlready;

        if (book.Friends.Count >= FriendRules.MostFriends)
            return FriendChangeCode.TooManyFriends;

        // Two who ask each other are friends at once.
        if (book.With(id) is Relation.Asking)
            return Approve(account, id, request);

        if (book.Asked.Count >= FriendRules.MostRequests)
            return FriendChangeCode.TooManyRequests;

        book.Asked[id] = request.Now;
        ChangeOther(id, request, other => other.Friends.Asking[account.Id] = request.Now);
        return FriendChangeCode.Done;
    }

    public FriendChangeCode Approve(Account account, long id, Request request)
    {
        if (account.Friends.With(id) != Relation.Asking)
            return FriendChangeCode.Done;

        if (account.Friends.Friends.Count >= FriendRules.MostFriends)
            return FriendChangeCode.TooManyFriends;

        Befriend(account, id, request.Now);
        ChangeOther(id, request, other => Befriend(other, account.Id, request.Now));
        return FriendChangeCode.Done;
    }

    /// <summary>Ends a friendship or a request, whoever began it.</summary>
    public FriendChangeCode Remove(Account account, long id, Request request)
    {
        if (account.Friends.With(id) == Relation.Asking)
            account.Friends.Denied.Add(id);

        account.Friends.Forget(id);
        ChangeOther(id, request, other => other.Friends.Forget(account.Id));
        return FriendChangeCode.Done;
    }

    /// <summary>The public profile of a simulated or real player.</summary>
    public OtherPlayer? Find(long id, Request request)
        => simulated.Find(id, request.Account.CreatedAt, request.Now)
            ?? (id == request.Account.Id ? null : request.Accounts.Find(id) is { } account ? Show(account) : null);

    private OtherPlayer Show(Account account) => new(
        account.Id, account.Profile.Name, account.Profile.Message, account.Profile.Background,
        tables.Ranks.RankAt(account.RankExp), account.Stages.Cleared.Keys.DefaultIfEmpty(0).Max(), account.SeenAt,
        account.Units.Find(account.Units.Party.Partner) ?? account.Units.List[0]);

    private static void Befriend(Account account, long id, long since)
    {
        account.Friends.Befriend(id, since);
        account.Counters.Reach(MissionGoal.MakeFriends, account.Friends.Friends.Count);
    }

    private void ChangeOther(long id, Request request, Action<Account> change)
    {
        if (IsSimulated(id) || request.Accounts.Find(id) is not { } other)
            return;

        change(other);
        request.Accounts.Save(other);
    }

    private bool IsSimulated(long id) => tables.SimulatedPlayers.ContainsKey(id);

    // From half an hour to six hours, fixed for each simulated player.
    private static long AnswerDelay(long id) => 1800 * (1 + (id % 12));
}
