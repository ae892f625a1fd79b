namespace Vivevu.Rules.Puzzle;

/// <summary>What the automatic player made of a stage in a number of plays.</summary>
public sealed record StageProof(int Plays, int Won, int BestScore)
{
    private const int FewPlays = 5;
    private const int FairPlays = 50;
    private const int ManyPlays = 500;

    // Coins; a stage pays some hundred.
    private const int HighestRent = 1000;

    // The unit that every new player owns, a little grown.
    private static readonly PazzleUnit beginner = new(1, 1) { ScoreBonus = 16 };

    private bool IsMostlyWon => Won * 2 > Plays;

    /// <summary>
    /// Plays a stage as a careful player without items or skill would, each time with other bubbles. A few plays prove most stages;
    /// where they don't, more of them tell a fault from bad luck.
    /// </summary>
    public static StageProof Of(PazzleStageData stage)
    {
        var proof = new StageProof(0, 0, 0).PlayOn(stage, FewPlays);

        while (proof.BestScore < stage.scoreS3 && proof.Plays < ManyPlays)
            proof = proof.PlayOn(stage, plays: 1);

        return proof.IsMostlyWon ? proof : proof.PlayOn(stage, FairPlays);
    }

    /// <summary>
    /// What is wrong with the stage, or null: a shipped one must be won more often than not, with all three stars in reach.
    /// </summary>
    public string? Complaint(PazzleStageData stage)
    {
        var keys = stage.pazzle.SelectMany(row => row.gimmicks).ToList();

        if (keys.Contains("warp_hole") && !keys.Exists(key => key.StartsWith("warp_cannon", StringComparison.Ordinal)))
            return "a tunnel has no exit.";

        if (stage.helpCount > 0 && !keys.Exists(key => key.EndsWith("help", StringComparison.Ordinal)))
            return "there is nobody to rescue.";

        if (!stage.isTime && keys.Contains("time"))
            return "a time bubble is no use where no time runs.";

        if (!stage.isRest && keys.Exists(key => key is "plus" or "minus" or "bonus" or "black_hole_b"))
            return "a bubble that changes the shots is no use where none are counted.";

        if (stage.itemId1Rental > HighestRent)
            return $"{stage.itemId1Rental} coins are too much for a rented item.";

        if (!IsMostlyWon)
            return $"only {Won} of {Plays} plays were won.";

        if (stage.scoreS1 <= 0 || stage.scoreS1 >= stage.scoreS2 || stage.scoreS2 >= stage.scoreS3)
            return "the stars must rise.";

        return BestScore < stage.scoreS3 ? $"the third star needs {stage.scoreS3}, the best play had {BestScore}." : null;
    }

    private StageProof PlayOn(PazzleStageData stage, int plays)
    {
        var (won, best) = (Won, BestScore);

        for (var seed = Plays; seed < Plays + plays; seed++)
        {
            var play = new PazzleManager(new PazzleOrder(stage) { Unit = beginner }, new Random(seed));

            if (!new AutoPlayer(play) { ThinkTime = 1 }.Play())
                continue;

            won++;
            best = Math.Max(best, play.player.score);
        }

        return new StageProof(Plays + plays, won, best);
    }
}
