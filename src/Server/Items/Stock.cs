using Vivevu.Rules;

namespace Vivevu.Server.Items;

/// <summary>The count of one item, and when it was last gained.</summary>
public readonly record struct Stack(int Count, long GotAt);

/// <summary>The items of a player, by kind and id.</summary>
public sealed class Stock
{
    public Dictionary<PresentType, Dictionary<int, Stack>> Kinds { get; set; } = [];

    /// <summary>How many of one item a player can hold.</summary>
    public static int MostOf(PresentType kind) => kind switch
    {
        PresentType.Event => 99999,
        PresentType.ItemGoldfishDeco => 99,
        _ => 999,
    };

    public int Count(PresentType kind, int id)
        => Kinds.TryGetValue(kind, out var stacks) && stacks.TryGetValue(id, out var stack) ? stack.Count : 0;

    /// <summary>Whether the player has ever had one, also if all are used up.</summary>
    public bool HasHad(PresentType kind, int id) => Kinds.TryGetValue(kind, out var stacks) && stacks.ContainsKey(id);

    public IEnumerable<(int Id, Stack Stack)> List(PresentType kind)
        => Kinds.TryGetValue(kind, out var stacks) ? stacks.OrderBy(entry => entry.Key).Select(entry => (entry.Key, entry.Value)) : [];

    /// <summary>Adds what still fits. Rewards come through <see cref="Rewards"/>, which keeps the rest.</summary>
    public void Add(PresentType kind, int id, int count, long now)
    {
        if (!Kinds.TryGetValue(kind, out var stacks))
            Kinds[kind] = stacks = [];

        stacks[id] = new Stack(Math.Min(MostOf(kind), Count(kind, id) + count), now);
    }

    /// <summary>Takes all of them or none.</summary>
    public bool Take(PresentType kind, int id, int count)
    {
        var left = Count(kind, id) - count;

        if (count < 0 || left < 0)
            return false;

        if (count > 0)
            Kinds[kind][id] = Kinds[kind][id] with { Count = left };

        return true;
    }
}
