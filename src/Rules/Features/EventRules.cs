namespace Vivevu.Rules.Features;

/// <summary>The numbers of the events that game and server must agree on.</summary>
public static class EventRules
{
    /// <summary>The stages of one lap round an event's map.</summary>
    public const int MapStages = 8;

    /// <summary>How many stages each level of the drop exchange draws from.</summary>
    public const int StagesALevel = 10;

    /// <summary>The rewards of the clear loop count from here.</summary>
    public const int FirstReward = 1;

    public const float NormalLevel = 1;
    public const float HardLevel = 0.7f;
    public const float HardestLevel = 0.5f;

    private const int CoinsAnExchange = 1000;

    /// <summary>The first stage of a level of the drop exchange. A level is the share of shots and time that its stages leave.</summary>
    public static int FirstStageOf(float level) => 1 + (StagesALevel * level switch
    {
        HardLevel => 1,
        HardestLevel => 2,
        _ => 0,
    });

    /// <summary>What one exchange gives: a single thing, or a purse of coins.</summary>
    public static int ExchangedCount(PresentType type) => type == PresentType.CurrencyGame ? CoinsAnExchange : 1;

    /// <summary>The rate of the first bonus slot that names a unit, or 1. The slots count in tenths.</summary>
    public static float UnitRate(int[] units, int[] tenths, int unit)
        => Array.IndexOf(units, unit) is >= 0 and var slot ? tenths[slot] / 10f : 1;

    public static float StreakRate(int streak) => streak switch
    {
        >= 10 => 1.2f,
        >= 7 => 1.1f,
        >= 4 => 1.05f,
        _ => 1,
    };

    /// <summary>The two bonuses add up; they don't multiply.</summary>
    public static float TotalRate(int streak, float unitRate) => (float)((decimal)StreakRate(streak) + (decimal)unitRate - 1);

    /// <summary>The points that a score earns in the clear loop.</summary>
    public static int Points(int score, float rate) => (int)Math.Min(score * (decimal)rate, int.MaxValue);
}
