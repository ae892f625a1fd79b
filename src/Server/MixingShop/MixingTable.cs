using Vivevu.Rules.Features;

namespace Vivevu.Server.MixingShop;

/// <summary>One mixing slot; a recipe of 0 means empty.</summary>
public readonly record struct Pot(int Recipe, long Start, long End, int Peach);

/// <summary>The player's mixing slots: two free ones, and one that can be bought.</summary>
public sealed class MixingTable
{
    public Pot[] Pots { get; set; } = new Pot[MixingRules.MostPots];

    public int BoughtPots { get; set; }

    public int Count => MixingRules.FreePots + BoughtPots;

    public bool Has(int pot) => pot >= 1 && pot <= Count;

    public bool HasFinished(long now) => Pots.Any(pot => pot.Recipe != 0 && pot.End <= now);

    /// <summary>Slots are numbered from 1.</summary>
    public Pot this[int pot]
    {
        get => Pots[pot - 1];
        set => Pots[pot - 1] = value;
    }
}
