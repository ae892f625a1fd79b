/*
 * Plays short games and compares what each leaves in tracking.log, in the order of the lines, with
 * the reports it should have made.
 */
using Vivevu.Puzzle.Play;
using Vivevu.Tests.Play;

namespace Vivevu.Tests.App;

public class TrackingTests
{
    [Test]
    public void InstallCountsOnceAndEveryStartAndReturnIsALaunch()
    {
        using var game = new TestGame();
        game.Do("window away");
        Assert.That(Reports(game), Is.EqualTo(new[] { "install", "launch" }));

        game.Do("window back").Restart();
        Assert.That(Reports(game), Is.EqualTo(new[] { "install", "launch", "launch", "launch" }));
    }

    [Test]
    public void OnlyTheFirstClearOfStage45IsAMilestone()
    {
        using var game = new TestGame();

        foreach (var stage in (int[])[44, 45, 45])
        {
            var rule = game.Stage(stage).Find<PazzleView>().Play.rule;
            // Extra shots and seconds keep both limits of the stage out of the autoplay's way.
            rule.bubbleRest += 200;
            rule.timeLimit += 600;
            game.Autoplay().Until("Pazzle_Result", 120);
        }

        // The two skipped reports come from the start of the game; stage 44 and the second clear
        // add none.
        Assert.That(Reports(game).Skip(2), Is.EqualTo(new[] { $"_stage45_clear 12217 UserID={game.Account.Id}" }));
    }

    private static IEnumerable<string> Reports(TestGame game)
        => File.ReadAllLines(Path.Combine(game.DataFolder, "tracking.log")).Select(line => line.Split(' ', 2)[1]);
}
