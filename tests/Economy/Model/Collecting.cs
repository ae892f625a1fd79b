using System.Text.Json.Nodes;
using Vivevu.Rules.Features;
using Vivevu.Rules.Wire;
using Vivevu.Server.Library;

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

        // Sets with a limit have the better rewards.
        foreach (var set in client.Tables.CardSets.Values.OrderByDescending(set => set.ChangeNum).Where(set => CardSets.CanExchange(account, set)))
            client.Do(CallNames.HanaCardGet, new() { [CardKey.Set] = set.YakuId });

        var before = Claimed().ToList();

        for (var tab = 0; tab < MissionTabs; tab++)
            client.Do(CallNames.MissionCheck, new() { [HomeKey.Mode] = ClaimTab, [HomeKey.Tab] = tab });

        foreach (var id in Claimed().Except(before))
            Claims[id] = Claims.GetValueOrDefault(id) + 1;

        var presents = account.Presents.Waiting(client.Time.Seconds).Select(present => (JsonNode)present.Id);
        client.Do(CallNames.PresentGet, new() { [ReplyKey.List] = new JsonArray([.. presents]) });
    }

    private IEnumerable<int> Claimed()
    {
        var counters = client.Account.Counters;
        return new[] { counters.Today, counters.ThisWeek, counters.ThisSeason, counters.Ever }.SelectMany(tally => tally.Claimed);
    }
}
