using System.Diagnostics;
using Vivevu.Rules.Puzzle;

namespace Vivevu.Tests.Puzzle;

public class AutoPlayerTests
{
    [Test]
    public void PlaysHundredsOfRandomStagesToTheirEnd()
    {
        var watch = Stopwatch.StartNew();
        var won = 0;
        var seconds = 0f;

        for (var seed = 0; seed < 200; seed++)
        {
            var play = new PazzleManager(new PazzleOrder(RandomStage(new Random(seed))), new Random(seed));

            if (new AutoPlayer(play).Play())
                won++;

            Assert.That(play.IsOver, $"seed {seed} hangs in {play.phase}");
            seconds += play.clock.Seconds;
        }

        TestContext.Out.WriteLine($"{won} won, {seconds / watch.Elapsed.TotalSeconds:0} times the clock");
    }

    private static PazzleStageData RandomStage(Random random)
    {
        string[] symbols = ["R", "B", "Y", "G", "R", "B", "Y", "G", "R", "B", "Y", "G", "*", "[]", "%", "#", "R+", "B!", "T", "+5", "."];
        var rows = Enumerable.Range(0, random.Next(4, 12)).Select(y => string.Join(' ',
            Enumerable.Range(0, y % 2 == 0 ? 8 : 7).Select(_ => symbols[random.Next(symbols.Length)])));
        var data = StageText.Board([.. rows]);
        data.rest = random.Next(15, 40);
        return data;
    }
}
