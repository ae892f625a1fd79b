using System.Text.Json.Nodes;
using Vivevu.Rules;
using Vivevu.Rules.Features;
using Vivevu.Rules.Wire;
using Vivevu.Server.Library;
using Vivevu.Server.Tables;

namespace Vivevu.Tests.Economy;

/// <summary>Takes what waits for the model player: login gifts, friend requests, card sets, missions and presents.</summary>
public sealed class Collecting(ModelClient client)
{
    private const int MissionTabs = 4;
    private const int ClaimTab = 2;

    /// <summary>How often each mission's reward was taken.</summary>
    public Dictionary<int, int> Claims { get; } = [];

    public void Run()
    {
        var account = client.Account;
        client.Try(CallNames.LoginBonus);
        client.Do(CallNames.NewMyPage);

        foreach (var id in account.Friends.Asking.Keys.ToList())
            client.Do(CallNames.FriendChange, new() { [FriendKey.Id] = id, [FriendKey.Type] = (int)FriendChange.Approve });

        foreach (var set in client.Tables.CardSets.Values.Where(WantsToExchange))
            client.Do(CallNames.HanaCardGet, new() { [CardKey.Set] = set.YakuId });

        var before = Claimed().ToList();

        for (var tab = 0; tab < MissionTabs; tab++)
            client.Do(CallNames.MissionCheck, new() { [HomeKey.Mode] = ClaimTab, [HomeKey.Tab] = tab });

        foreach (var id in Claimed().Except(before))
            Claims[id] = Claims.GetValueOrDefault(id) + 1;

        var presents = account.Presents.Waiting(client.Time.Seconds).Select(present => (JsonNode)present.Id);
        client.Do(CallNames.PresentGet, new() { [ReplyKey.List] = new JsonArray([.. presents]) });
    }

    // Sets with a limit have the better rewards, so the last copy of a card is kept until its set was had once.
    private bool WantsToExchange(CardSetRow set)
    {
        var kept = client.Tables.CardSets.Values
            .Where(other => other.ChangeNum > 0 && !client.Account.ExchangedCards.ContainsKey(other.YakuId))
            .SelectMany(other => other.Cards);

        return CardSets.CanExchange(client.Account, set)
            && (set.ChangeNum > 0 || set.Cards.Intersect(kept).All(card => client.Count(PresentType.ItemHanafuda, card) != 1));
    }

    private IEnumerable<int> Claimed()
    {
        var counters = client.Account.Counters;
        return new[] { counters.Today, counters.ThisWeek, counters.ThisSeason, counters.Ever }.SelectMany(tally => tally.Claimed);
    }
}
