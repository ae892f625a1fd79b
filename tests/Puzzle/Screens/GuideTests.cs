using Vivevu.Assets;
using Vivevu.Engine;
using Vivevu.Puzzle.Board;
using Vivevu.Puzzle.Guide;
using Vivevu.Rules.Puzzle;
using Vivevu.Tests.Play;

namespace Vivevu.Tests.Puzzle;

public class GuideTests
{
    [Test]
    public void PearlsBeginAtEveryWallAndALevelCutsThemShort()
    {
        using var world = new World();
        var (play, turns) = AimAtTheWall();
        var guide = world.Root.Add(new PazzleGuideNormal(play));

        world.Step();
        Assert.That(guide.Dots, Is.SupersetOf(turns[..^1]));
        Assert.That(Vector2.Distance(guide.Dots[^1], turns[^1]), Is.LessThan(45));

        guide.guide_lv = 2;
        world.Step();
        Assert.That(guide.Dots.Max(dot => dot.Y), Is.InRange(turns[1].Y - 45, turns[1].Y), "the first line, and all of it");
    }

    [Test]
    public void TheShimmerRunsOverEveryPearlAndBeginsAgain()
    {
        using var world = new World();
        var guide = world.Root.Add(new PazzleGuideNormal(AimAtTheWall().Play));
        var seen = new List<int>();

        for (var frame = 0; frame < 300; frame++)
        {
            world.Step();

            if (seen.Count == 0 || seen[^1] != guide.Shimmer)
                seen.Add(guide.Shimmer);
        }

        Assert.That(seen.Take(guide.Dots.Count + 2), Is.EqualTo(Enumerable.Range(0, guide.Dots.Count).Concat([0, 1])));
    }

    [Test]
    public void TheFullGuidesArrowPointsAtTheEndOfTheWay()
    {
        using var world = new World();
        var (play, turns) = AimAtTheWall();
        var arrow = world.Root.Add(new PazzleGuideFull(play)).Find<Sprite>()!;

        world.Step();

        var tip = arrow.Position + Vector2.Rotate(new(0, arrow.Size.Y), float.DegreesToRadians(arrow.Rotation));
        Assert.That(Vector2.Distance(tip, turns[^1]), Is.LessThan(1));
    }

    [Test]
    public void AGuideLineFetchesItsMotionAndFlowsWhileItShows()
    {
        using var game = new TestGame();
        ShippedPictures.Use("effects");
        var line = game.World.Root.Add(new PazzleGuideLine());

        game.Until(() => line.isBundle).Wait(0.2f);

        Assert.That(line.Find<MotionPlayer>(), Has.Property("State").EqualTo("play").And.Property("IsPlaying").True);
    }

    private static (PazzleManager Play, Vector2[] Turns) AimAtTheWall()
    {
        ShippedPictures.Use("board");
        var play = Plays.Open("R B R B R B R B");
        play.Begin();
        play.Run(1);
        play.player.Aim(new(1, 1));
        play.player.UpdateGuide();
        return (play, [.. play.player.guide.Path.Points.Select(point => point.ToPixels())]);
    }
}
