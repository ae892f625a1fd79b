namespace Vivevu.Rules.Puzzle;

/// <summary>What a won stage pays on top.</summary>
public static class FinishBonus
{
    /// <summary>For shots or seconds that are left. One rate holds for all of them, so saving one more can pay much.</summary>
    public static int ForRest(int rest) => rest * rest switch
    {
        < 1 => 0,
        <= 5 => 50,
        <= 10 => 100,
        <= 15 => 250,
        _ => 300,
    };

    public static int ForRank(int score, int rank) => (int)(score * rank switch
    {
        < 10 => 0f,
        < 15 => 0.05f,
        < 20 => 0.06f,
        < 30 => 0.07f,
        < 40 => 0.08f,
        _ => 0.09f,
    });
}
