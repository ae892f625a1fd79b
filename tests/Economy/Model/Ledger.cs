using Vivevu.Rules;
using Vivevu.Server.Player;

namespace Vivevu.Tests.Economy;

/// <summary>What each call has given to a player and taken away, found by comparing the account before and after it.</summary>
public sealed class Ledger(Account account)
{
    private readonly Dictionary<Thing, int> held = Holdings(account).ToDictionary();

    public List<(string Call, Thing Thing, int Change)> Entries { get; } = [];

    public void Record(string call)
    {
        foreach (var (thing, count) in Holdings(account))
        {
            if (count - held.GetValueOrDefault(thing) is not 0 and var change)
                Entries.Add((call, thing, change));

            held[thing] = count;
        }
    }

    /// <param name="call">Null for all calls.</param>
    public int Gained(PresentType kind, string? call = null) => Changes(kind, call).Where(change => change > 0).Sum();

    /// <inheritdoc cref="Gained"/>
    public int Spent(PresentType kind, string? call = null) => -Changes(kind, call).Where(change => change < 0).Sum();

    /// <summary>How many of each thing came and went.</summary>
    public IEnumerable<(Thing Thing, int Gained, int Spent)> Sums() => Entries.GroupBy(entry => entry.Thing, entry => entry.Change)
        .Select(thing => (thing.Key, thing.Where(change => change > 0).Sum(), -thing.Where(change => change < 0).Sum()));

    /// <summary>One line for each kind of thing: the sums, and the calls that they came from and went to.</summary>
    public override string ToString() => string.Join('\n', Entries.Select(entry => entry.Thing.Kind).Distinct().Order().Select(Describe));

    private string Describe(PresentType kind)
    {
        var calls = Entries.Where(entry => entry.Thing.Kind == kind).GroupBy(entry => (entry.Call, entry.Change > 0))
            .Select(call => (call.Key.Call, Sum: call.Sum(entry => entry.Change)))
            .OrderByDescending(call => call.Sum)
            .Select(call => $"{call.Call} {call.Sum:+#;-#}");

        return $"{Thing.WordFor(kind),8} +{Gained(kind)} -{Spent(kind)}: {string.Join(", ", calls)}";
    }

    private IEnumerable<int> Changes(PresentType kind, string? call)
        => Entries.Where(entry => entry.Thing.Kind == kind && entry.Call == (call ?? entry.Call)).Select(entry => entry.Change);

    private static IEnumerable<(Thing, int)> Holdings(Account account) =>
    [
        (Thing.Coins, account.Purse.Coins),
        (Thing.Prime, account.Purse.Free + account.Purse.Bought),
        (new Thing(PresentType.Unit, 0), account.Units.List.Count),
        .. account.Items.Kinds.SelectMany(kind => kind.Value.Select(stack => (new Thing(kind.Key, stack.Key), stack.Value.Count))),
    ];
}
