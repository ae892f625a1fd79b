using Vivevu.Rules.Tables;

namespace Vivevu.Rules.Features;

/// <summary>What it costs to keep and to train units.</summary>
public static class UnitRules
{
    /// <summary>Premium currency for <see cref="PlacesAPurchase"/> more unit slots.</summary>
    public const int PlacesPrice = 20;

    public const int PlacesAPurchase = 5;
    public const int FirstPlaces = 100;
    public const int MostBoughtPlaces = 400;
    public const int MostPlaces = FirstPlaces + MostBoughtPlaces;

    /// <summary>So many units can be exchanged at once.</summary>
    public const int MostExchanged = 10;

    /// <summary>What a sub unit's passive skill adds, in percent, by its level from 1 to 5.</summary>
    public static readonly IReadOnlyList<int> PassivePercents = [3, 5, 8, 12, 18];

    private static readonly int[] exchangeItems = [1, 2, 3, 11, 12];

    /// <summary>The growth material that a unit of one to five stars is exchanged for.</summary>
    public static int ExchangeItem(int rarity) => exchangeItems[rarity - 1];

    /// <summary>Coins for feeding one item. The unit's level before the training counts, whatever it grows to.</summary>
    public static long FeedPrice(UnitTable.Exp curves, int level, bool isForSkill)
        => curves[isForSkill ? UnitTable.Exp.Type.SkillLevelPay : UnitTable.Exp.Type.LevelPay, level];
}

public enum UnitPlacesCode
{
    Done = 0,
    TooPoor = 1,
    AtLimit = 2,
}

public enum PartyCode
{
    Done = 0,
    NotPossible = 1,
    NothingToChange = 3,
}

/// <summary>The answer to training, exchanging or marking units.</summary>
public enum UnitCode
{
    Done = 0,
    NotPossible = 1,
}
