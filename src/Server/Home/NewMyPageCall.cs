/*
 * Builds the reply that refreshes the player, items, events, units, notices and home page in one
 * go. Answer first settles leftover loop rewards and friendships, and only then writes the
 * sections, so that they are read from the account as it stands afterwards. The badges in Page are
 * worked out anew at each call from the account, the tables and the time.
 */
using System.Text.Json.Nodes;
using Vivevu.Rules.Wire;
using Vivevu.Server.Api;
using Vivevu.Server.Events;
using Vivevu.Server.Friends;
using Vivevu.Server.Garden;
using Vivevu.Server.Items;
using Vivevu.Server.Library;
using Vivevu.Server.Missions;
using Vivevu.Server.Player;
using Vivevu.Server.Tables;
using Vivevu.Server.Units;

namespace Vivevu.Server.Home;

/// <summary>Refreshes everything that the game holds. Asked at every change of scene, so it must stay quick.</summary>
public sealed class NewMyPageCall(
    GameTables tables, PlayerReport player, ItemReport items, UnitReport units, EventReport events,
    Friendships friendships, LoopRewards loopRewards, Notices notices)
    : ICall
{
    /// <summary>A present that expires within two days raises the warning.</summary>
    private const long SoonOver = 48 * 3600;

    public string Name => CallNames.NewMyPage;

    // It only tells how things stand. What falls due by then comes once, however often it is asked.
    public bool IsSafeToRepeat => true;

    public Reply Answer(Request request)
    {
        var account = request.Account;
        loopRewards.SendLeftovers(account, request.Time);
        friendships.Settle(request);

        return Reply.Done(new JsonObject
        {
            [MyPageKey.UserData] = player.Full(account, request.Time),
            [MyPageKey.Items] = items.Write(account.Items),
            [MyPageKey.Events] = events.Events(request),
            [MyPageKey.Prologues] = events.Prologues(account),
            [MyPageKey.Units] = units.Write(account, account.Units.List),
            [MyPageKey.Notices] = notices.Page(request.Root, account.CreatedAt),
            [MyPageKey.Page] = Page(account, request.Time),
        });
    }

    /// <summary>
    /// MypageCall replies with this object alone and does no settling first, so anything that must
    /// be settled for the badges belongs in Answer or in that call, not in an assumption here.
    /// </summary>
    public JsonObject Page(Account account, ServerTime time)
    {
        var now = time.Seconds;
        // Made into a list because it is used twice below, for the number of presents and for the
        // expiry warning.
        var presents = account.Presents.Waiting(now).ToList();
        // A gacha needs both to be open now and to be listed for this account. The query runs only
        // when the array below is built.
        var gachas = tables.Gachas.Where(gacha => gacha.IsOpen(now) && gacha.IsListedFor(account));

        // Yes or no badges are written as 1 or 0, the others as counts. Events appear only once
        // their prologue was seen. For the expiry warning, deadline 0 has to be ruled out first,
        // since it would pass the comparison although such a present does not expire; a present
        // that ends exactly 172800 seconds from now still raises it.
        return new JsonObject
        {
            [MyPageKey.Gachas] = new JsonArray([.. gachas.Select(gacha => new JsonObject
            {
                [MyPageKey.GachaId] = gacha.GachaId,
                [MyPageKey.GachaCategory] = gacha.CategoryId,
                [MyPageKey.GachaBanner] = gacha.BundleBanner,
            })]),
            [MyPageKey.Presents] = presents.Count,
            [MyPageKey.News] = notices.CountUnread(account, now),
            [MyPageKey.MixingShop] = account.Mixing.HasFinished(now) || account.Peaches.HasRipe(now) ? 1 : 0,
            [MyPageKey.Garden] = Gardener.WantsAttention(account.Garden, time) ? 1 : 0,
            [MyPageKey.FriendRequests] = account.Friends.Asking.Count,
            [MyPageKey.Missions] = tables.Missions.Values.Count(mission => MissionCheckCall.CanClaim(account, mission)),
            [MyPageKey.CardSets] = tables.CardSets.Values.Count(set => CardSets.CanExchange(account, set)),
            [MyPageKey.EventStories] = new JsonArray([.. account.Events.Records.Keys
                .Where(account.Events.HasSeenPrologue)
                .Select(id => new JsonObject { [EventKey.Event] = id, [MyPageKey.BestLaps] = account.Events.BestLaps(id) })]),
            [MyPageKey.PresentEndsSoon] = presents.Exists(present => present.Deadline != 0 && present.Deadline <= now + SoonOver) ? 1 : 0,
        };
    }
}
