using Vivevu.Rules;
using Vivevu.Server.Tables;

namespace Vivevu.Tests.Economy;

/// <summary>A currency, a unit or an item, without an amount.</summary>
public readonly record struct Thing(PresentType Kind, int Id)
{
    public static readonly Thing Coins = new(PresentType.CurrencyGame, 0);
    public static readonly Thing Prime = new(PresentType.CurrencyPrime, 0);

    public static Thing Of(Reward reward) => Of(reward.ItemType, reward.ItemId);

    public static Thing Of(PresentType kind, int id) => new(kind, kind is PresentType.CurrencyGame or PresentType.CurrencyPrime ? 0 : id);

    /// <summary>The word of the tables for its kind.</summary>
    public static string WordFor(PresentType kind) => RewardKinds.ByWord.First(entry => entry.Value == kind).Key;

    public override string ToString() => Id == 0 ? WordFor(Kind) : $"{WordFor(Kind)}:{Id}";
}
