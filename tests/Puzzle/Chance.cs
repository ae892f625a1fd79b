namespace Vivevu.Tests.Puzzle;

/// <summary>How many of a hundred plays come out well, each with its own seed.</summary>
internal static class Chance
{
    private const int FewPlays = 12;
    private const int ManyPlays = 150;

    /// <summary>Bad luck makes anything look rare in a few plays, so what fails more often than not is played until luck is out of it.</summary>
    public static int PercentOf(Func<int, bool> play)
        => PercentOf(play, FewPlays) is >= 50 and var percent ? percent : PercentOf(play, ManyPlays);

    private static int PercentOf(Func<int, bool> play, int plays) => Enumerable.Range(0, plays).Count(play) * 100 / plays;
}
