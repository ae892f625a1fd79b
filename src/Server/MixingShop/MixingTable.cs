using Vivevu.Rules.Features;

namespace Vivevu.Server.MixingShop;

/// <summary>What cooks in one pot; a recipe of 0 leaves it empty.</summary>
public readonly record struct Pot(int Recipe, long Start, long End, int Peach);

/// <summary>The player's pots in the mixing shop: two of their own, and one that can be bought.</summary>
public sealed class MixingTable
{
    public Pot[] Pots { get; set; } = new Pot[MixingRules.MostPots];

    public int BoughtPots { get; set; }

    public int Count => MixingRules.FreePots + BoughtPots;

    public bool Has(int pot) => pot >= 1 && pot <= Count;

    /// <summary>Pots are named by their place, from 1.</summary>
    public Pot this[int pot]
    {
        get => Pots[pot - 1];
        set => Pots[pot - 1] = value;
    }
}
