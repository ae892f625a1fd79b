/*
 * Answers with players' public profiles, chosen by the type in the request: one of the player's
 * relations, a search by id, or suggested strangers. Answer first settles what is due and then
 * picks the ids, which List turns into profiles. FriendSearchCall uses Find and FriendDataCall
 * uses List directly, so both call Settle themselves beforehand.
 */
using System.Text.Json.Nodes;
using Vivevu.Rules.Features;
using Vivevu.Rules.Wire;
using Vivevu.Server.Api;
using Vivevu.Server.Tables;

namespace Vivevu.Server.Friends;

/// <summary>Lists players by their relation to the caller, or searches for one by id.</summary>
public sealed class FriendListCall(GameTables tables, Friendships friendships) : ICall
{
    /// <summary>
    /// Shares the request's type field with the Relation values, so it must differ from those used
    /// as cases in Answer.
    /// </summary>
    private const int Search = 4;
    private const int MostCandidates = 10;

    public string Name => CallNames.FriendList;

    public Reply Answer(Request request)
    {
        // Must come before the book is read, since it can turn sent requests into friendships, add
        // received ones and drop deleted players.
        friendships.Settle(request);
        var book = request.Account.Friends;

        return request.Int(FriendKey.Type) switch
        {
            Search => Find(request, request.Long(FriendKey.Searched)),
            (int)Relation.Friend => List(request, book.Friends.Keys, Relation.Friend),
            (int)Relation.Asking => List(request, book.Asking.Keys, Relation.Asking),
            (int)Relation.Asked => List(request, book.Asked.Keys, Relation.Asked),
            _ => List(request, Candidates(request), Relation.None),
        };
    }

    /// <summary>
    /// Somebody already related is refused with a code that names the relation. A stranger's
    /// profile is listed, and the list is empty when no profile is found.
    /// </summary>
    public Reply Find(Request request, long id) => request.Account.Friends.With(id) switch
    {
        Relation.Friend => Reply.Refuse(FriendSearchCode.FoundFriend),
        Relation.Asked => Reply.Refuse(FriendSearchCode.FoundAsked),
        Relation.Asking => Reply.Refuse(FriendSearchCode.FoundAsking),
        _ => List(request, [id], Relation.None),
    };

    /// <summary>
    /// Ids without a profile are dropped by OfType. The relation is written as passed in and not
    /// checked against the book, so the caller must give the right one.
    /// </summary>
    public Reply List(Request request, IEnumerable<long> ids, Relation relation)
    {
        var players = ids.Select(id => friendships.Find(id, request)).OfType<OtherPlayer>();
        return Reply.Done(new JsonObject { [ReplyKey.List] = new JsonArray([.. players.Select(player => Write(player, relation))]) });
    }

    private static JsonObject Write(OtherPlayer player, Relation relation) => new()
    {
        [FriendKey.Id] = player.Id,
        [FriendKey.Name] = player.Name,
        [FriendKey.Rank] = player.Rank,
        [FriendKey.Stage] = player.Stage,
        [FriendKey.Message] = player.Message,
        [FriendKey.Unit] = player.Unit.Id,
        [FriendKey.LastLogin] = player.LastLogin,
        [FriendKey.Status] = (int)relation,
    };

    // The suggested players rotate by one each hour, so that all are shown in turn.
    private IEnumerable<long> Candidates(Request request)
    {
        var strangers = tables.SimulatedPlayers.Keys.Where(id => request.Account.Friends.With(id) == Relation.None).ToList();
        // With 25 strangers in hour 52 the list starts at index 2, as 52 % 25 = 2, and wraps round
        // at the end. The test for zero avoids a remainder by zero.
        var first = strangers.Count == 0 ? 0 : (int)(request.Now / 3600 % strangers.Count);
        return strangers.Skip(first).Concat(strangers.Take(first)).Take(MostCandidates);
    }
}
