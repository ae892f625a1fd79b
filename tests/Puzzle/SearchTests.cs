using Vivevu.Rules.Puzzle;

namespace Vivevu.Tests.Puzzle;

public class SearchTests
{
    [Test]
    public void SearchLooksUpToTheCeilingWhileTheClockStands()
    {
        var scene = new Lookout();
        var stage = StageText.Board([.. Enumerable.Repeat("R B", 12)]);
        (stage.isRest, stage.isTime, stage.time) = (false, true, 30);
        var play = new PazzleManager(new PazzleOrder(stage), new Random(1), scene);
        play.Begin();
        play.Run(1);
        var left = play.rule.timeLimit;

        var search = play.clock.Start(play.pazzle.IESearch());

        while (!search.IsDone)
            play.Step();

        Assert.That(scene.Heights.Max(), Is.EqualTo(play.pazzle.Position.Y - Const.defaultArrayPosY).Within(0.001f));
        Assert.That(scene.Heights[^1], Is.Zero);
        Assert.That(play.rule.timeLimit, Is.EqualTo(left).Within(0.05f));
        Assert.That(play.rule.isTimerStop, Is.False);
    }

    private sealed class Lookout : IPazzleScene
    {
        public List<float> Heights { get; } = [];

        public void OnLook(float height) => Heights.Add(height);
    }
}
