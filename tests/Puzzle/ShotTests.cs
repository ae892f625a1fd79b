using Vivevu.Rules.Puzzle;

namespace Vivevu.Tests.Puzzle;

public class ShotTests
{
    [Test]
    public void ShotsLandWhereTheGuideSaid()
    {
        var random = new Random(3);
        var mostWalls = 0;

        for (var i = 0; i < 300; i++)
        {
            var play = Plays.Open("R # . . . B Y B", ". . G . . . B", "G . . . . . . B", "B . . Y");
            play.Begin();
            play.Run(1);

            var angle = MathF.PI * (0.16f + 0.68f * random.NextSingle());
            play.player.Aim(new(MathF.Cos(angle), MathF.Sin(angle)));
            play.player.UpdateGuide();
            var target = play.player.guide.setTarget!.Value;
            mostWalls = Math.Max(mostWalls, play.player.guide.Path.Points.Count - 2);

            var shot = play.player.bubble!;
            Assert.That(play.pazzle.IsFree(target));
            Assert.That(play.player.OnShot());

            while (play.phase == Phase.Shooting && !shot.isPazzleSet)
                play.Step();

            Assert.That(shot.pos, Is.EqualTo(target), $"angle {angle}");
        }

        Assert.That(mostWalls, Is.GreaterThan(1));
    }

    [Test]
    public void ShotsPassThroughTheGapOfOneBubble()
    {
        var play = Plays.Open("R", "", "", "R R R . R R R");
        var path = play.tracer.Trace(Field.Current, System.Numerics.Vector2.UnitY);
        Assert.That(path.Cell?.y, Is.Zero);
    }

    [Test]
    public void AFingerBelowTheBubblePullsItBack()
    {
        var play = Plays.Open("R");
        play.player.SetPower(Field.Current + new System.Numerics.Vector2(1, -1));
        Assert.That(play.player.power.X, Is.Negative);
        Assert.That(play.player.isCanShot);

        play.player.SetPower(Field.Current + new System.Numerics.Vector2(1, 1));
        Assert.That(play.player.isCanShot, Is.False, "the touch keeps to what it began");
    }

    [Test]
    public void LowAimsDontShoot()
    {
        var play = Plays.Open("R");
        play.Begin();
        play.Run(1);
        play.player.Aim(new(1, 0.4f));
        Assert.That(play.player.OnShot(), Is.False);
        Assert.That(play.phase, Is.EqualTo(Phase.Player));
    }

    [Test]
    public void SnakesPushTheWaitingBubbleAsideAndLetItBack()
    {
        var play = Plays.Open("R B Y G");
        play.Begin();
        play.Run(1);

        play.rule.snakeNum = 1;
        play.Land(color: 1, 5, 0);
        Assert.That(play.player.bubbleCurrent!.Position.X, Is.EqualTo(Field.Next.X));

        play.rule.snakeNum = 0;
        play.Land(color: 1, 7, 0);
        Assert.That(play.player.bubbleCurrent.Position, Is.EqualTo(Field.Current));
    }

    [Test]
    public void SnakesThatAnUndoBringsBackPushTheWaitingBubbleAsideToo()
    {
        // With one colour in play, the undo finds the waiting bubble as it was.
        var play = Plays.Open("R . . . . . . R");
        play.Begin();
        play.Run(1);
        play.rule.snakeNum = 1;
        play.Throw(3, 0);
        Assert.That(play.player.bubbleCurrent!.Position, Is.EqualTo(Field.Current));

        play.clock.Start(play.pazzle.IEReplay());
        play.Run(1);
        Assert.That(play.player.bubbleCurrent.Position.X, Is.EqualTo(Field.Next.X));
    }
}
