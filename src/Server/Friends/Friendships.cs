using Vivevu.Rules.Features;
using Vivevu.Server.Api;
using Vivevu.Server.Player;
using Vivevu.Server.Tables;

namespace Vivevu.Server.Friends;

/// <summary>Friend requests and friendships, between real players and with simulated ones, who answer after a delay.</summary>
public sealed class Friendships(GameTables tables, SimulatedPlayers simulated)
{
    private const int WantsToBeFriend = 1;
    private const long FirstRequestAfter = 20 * 60;
    private const long RequestInterval = 22 * 3600;
    private const int MostWaiting = 4;

    /// <summary>
    /// Lets simulated players answer and send the requests that are due by now, and forgets players whose account was deleted.
    /// </summary>
    public void Settle(Request request)
    {
        var (account, now) = (request.Account, request.Now);
        var book = account.Friends;

        foreach (var id in book.Everybody.Where(id => !IsSimulated(id) && request.Accounts.IsDeleted(id)))
            book.Forget(id);

        foreach (var (id, since) in book.Asked.ToList())
        {
            if (IsSimulated(id) && now - since >= AnswerDelay(id) && !IsFull(account))
                Befriend(account, id, since + AnswerDelay(id));
        }

        while (book.Asking.Count < MostWaiting && book.Applicants < tables.SimulatedPlayers.Count
            && now - account.CreatedAt >= FirstRequestAfter + (book.Applicants * RequestInterval))
        {
            var id = Applicant(book.Applicants++);

            if (book.With(id) == Relation.None && !book.Denied.Contains(id))
                book.Asking[id] = now;
        }
    }

    public FriendChangeCode Ask(Account account, long id, Request request)
    {
        var book = account.Friends;

        if (book.With(id) is Relation.Friend)
            return FriendChangeCode.FriendsAlready;

        if (book.With(id) is Relation.Asked)
            return FriendChangeCode.AskedAlready;

        if (IsFull(account))
            return FriendChangeCode.TooManyFriends;

        // Two who ask each other are friends at once.
        if (book.With(id) is Relation.Asking)
            return Approve(account, id, request);

        if (book.Asked.Count >= FriendRules.MostRequests
            || request.Accounts.Find(id)?.Friends.Asking.Count >= FriendRules.MostRequests)
            return FriendChangeCode.TooManyRequests;

        book.Asked[id] = request.Now;
        ChangeOther(id, request, other => other.Friends.Asking[account.Id] = request.Now);
        return FriendChangeCode.Done;
    }

    public FriendChangeCode Approve(Account account, long id, Request request)
    {
        // The other player may have taken the request back meanwhile.
        if (account.Friends.With(id) is var relation and not Relation.Asking)
            return relation == Relation.Friend ? FriendChangeCode.Done : FriendChangeCode.AskedAlready;

        if (IsFull(account) || (!IsSimulated(id) && IsFull(request.Accounts.Find(id))))
            return FriendChangeCode.TooManyFriends;

        Befriend(account, id, request.Now);
        ChangeOther(id, request, other => Befriend(other, account.Id, request.Now));
        return FriendChangeCode.Done;
    }

    /// <summary>Ends a friendship or a request, if it still is one.</summary>
    public FriendChangeCode End(Relation relation, Account account, long id, Request request)
    {
        // Meanwhile the other player may have ended it too, or made a friendship of a request.
        if (account.Friends.With(id) is var now && now != relation)
            return now == Relation.Friend ? FriendChangeCode.FriendsAlready : FriendChangeCode.Done;

        if (relation == Relation.Asking)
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
        account.Id, account.Profile.Name, account.Profile.Message,
        tables.Ranks.RankAt(account.RankExp),
        Math.Min(account.Stages.Cleared.Keys.DefaultIfEmpty(0).Max() + 1, tables.Stage.listStage.Count), account.SeenAt,
        account.Units.FindPartner() ?? account.Units.List[0]);

    private static bool IsFull(Account? account) => account?.Friends.Friends.Count >= FriendRules.MostFriends;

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

    // Each asks once: first those whom the table marks, then the others.
    private long Applicant(int turn)
        => tables.SimulatedPlayers.Values.OrderBy(row => row.FriendStatus != WantsToBeFriend).ElementAt(turn).FriendId;

    // Those who log in often answer within minutes, the others within hours.
    private long AnswerDelay(long id) => tables.SimulatedPlayers[id].Hours * 300L;
}
