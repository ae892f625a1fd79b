using Vivevu.Content;
using Vivevu.Rules.Puzzle;

namespace Vivevu.Tests.Puzzle;

public class ShippedStageTests
{
    private static readonly string folder = Path.Combine(Project.FindRoot(AppContext.BaseDirectory), "content/stages");

    private static IEnumerable<string> Stages => Directory.GetFiles(folder, "*.txt").Select(Path.GetFileName)!;

    [TestCaseSource(nameof(Stages))]
    public void CanBeWonWithAllItsStars(string file)
    {
        var stage = Read(file);
        Assert.That(StageProof.Of(stage).Complaint(stage), Is.Null);
    }

    // The tutorial's guide aims at fixed cells, and the skill must be able to finish the stage.
    [Test]
    public void FirstStageFollowsItsGuide()
    {
        var play = new PazzleManager(new PazzleOrder(Read("stage_0000_0001.txt")) { FirstBubbles = [0, 2, 1] }, new Random(1));
        play.Begin();
        play.Run(1);

        Shoot(3, 7, color: 1);
        Assert.That(play.player.OnTrade());
        play.Run(1);
        Shoot(0, 6, color: 2);
        Assert.That(play.player.bubbleCurrent?.color, Is.EqualTo(3));

        play.player.SetPower(play.pazzle.GetWorldPos(3, 2));
        play.player.UpdateGuide();
        Assert.That(play.player.guide.setTarget, Is.EqualTo(new Point(3, 2)));

        var near = play.pazzle.GetNearPoints(3, 2, 1).Concat(play.pazzle.GetNearPoints(3, 2, 2)).ToHashSet();
        Assert.That(play.pazzle.FromBelow().Count(piece => !near.Contains(piece.pos!.Value)), Is.InRange(1, 12));

        void Shoot(int x, int y, int color)
        {
            Assert.That(play.player.bubble?.color, Is.EqualTo(color));
            play.player.SetPower(play.pazzle.GetWorldPos(x, y));
            play.player.UpdateGuide();
            Assert.That(play.player.guide.setTarget, Is.EqualTo(new Point(x, y)));
            Assert.That(play.player.OnShot());
            play.Run(6);
            Assert.That(play.phase, Is.EqualTo(Phase.Player));
        }
    }

    private static PazzleStageData Read(string file) => StageText.Read(File.ReadAllText(Path.Combine(folder, file)));
}
