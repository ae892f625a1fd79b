namespace Vivevu.Rules;

/// <summary>Counts the stars that open the gates between main stages. Game and server count them alike.</summary>
public static class StarCount
{
    /// <summary>Adds up the stars from the first stage on, up to the first stage without a record.</summary>
    /// <param name="starsOf">The stars of a stage, below 0 if it has no record.</param>
    public static int Of(Func<int, int> starsOf)
    {
        var stars = 0;

        for (var stage = 1; starsOf(stage) is >= 0 and var earned; stage++)
            stars += earned;

        return stars;
    }
}
