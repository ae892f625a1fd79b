using Vivevu.App;

namespace Vivevu.Home;

/// <summary>What a partner may say at home: lines for the hour, for presents, notices and full stamina, and for the rarest units.</summary>
public static class HomeTalk
{
    private const int Rarest = 5;

    /// <summary>The ends of the text keys with their voices.</summary>
    public static IEnumerable<(string Part, int Voice)> Candidates(int hour, bool hasPresents, bool hasNews, bool isStaminaFull, int rarity)
    {
        var time = DayParts.Of(hour);

        if (time == DayPart.Morning)
            yield return ("morning_", 5);
        else if (time == DayPart.Noon)
            yield return ("noon_", 6);
        else if (time == DayPart.Night)
            yield return ("night_", 7);

        for (var i = 1; i <= 5; i++)
            yield return ($"{i}_", 7 + i);

        if (hasPresents)
            yield return ("present_", 13);

        if (hasNews)
            yield return ("info_", 14);

        if (isStaminaFull)
            yield return ("staminamax_", 15);

        for (var i = 1; i <= 3 && rarity >= Rarest; i++)
            yield return ($"rare{i}_", 16 + i);
    }
}
