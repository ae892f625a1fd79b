/*
 * Measures how hard each stage is for a careless player, by letting AutoPlayer play it with many
 * seeds. The percentages of wins, in the order of the stage files, must show no stage that is
 * hardly ever won and no three hard ones in a row.
 */
using Vivevu.Content;
using Vivevu.Rules.Puzzle;
using Vivevu.Tests.Puzzle;

namespace Vivevu.Tests.Economy;

public class StageProgressTests
{
    // Throws two of three times without much thought.
    private const float Slips = 0.7f;

    private static readonly PazzleUnit partner = new(1, 1) { ScoreBonus = 16 };

    /// <summary>Somebody who plays for fun wins every stage soon, and after two hard ones comes an easier one.</summary>
    [Test]
    public void DifficultyBreathes()
    {
        var wins = Stages().AsParallel().AsOrdered()
            .Select(stage => Chance.PercentOf(seed => IsWon(stage, seed))).ToList();

        foreach (var (index, chapter) in wins.Chunk(15).Index())
            TestContext.Out.WriteLine($"chapter {index + 1}: {string.Join(' ', chapter.Select(percent => $"{percent,3}"))}");

        // The index starts at 0, so 1 is added to name the stage.
        var walls = wins.Index().Where(stage => stage.Item < 20).Select(stage => stage.Index + 1);
        Assert.That(walls, Is.Empty, "stages that are hardly ever won");

        // Stage n is judged with the two before it: for 3 the slice is 0..3, stages 1 to 3. Wins
        // of 45, 30 and 49 percent are reported, while a single 50 among them is enough.
        var climbs = Enumerable.Range(3, wins.Count - 2).Where(stage => wins[(stage - 3)..stage].Max() < 50);
        Assert.That(climbs, Is.Empty, "third hard stages in a row");
    }

    private static IEnumerable<PazzleStageData> Stages()
        => Directory.GetFiles(Path.Combine(Project.FindRoot(AppContext.BaseDirectory), "content/stages"), "stage_0000_*.txt")
            .Order().Select(file => StageText.Read(File.ReadAllText(file)));

    private static bool IsWon(PazzleStageData stage, int seed)
    {
        var play = new PazzleManager(new PazzleOrder(stage) { Unit = partner }, new Random(seed));
        return new AutoPlayer(play, Slips, seed) { ThinkTime = 1 }.Play();
    }
}
