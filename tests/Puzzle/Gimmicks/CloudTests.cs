/*
 * Checks where clouds drift when a shot hits them, and what they do to the pieces and shots below.
 * A sky is a picture with rows parted by a slash: Order turns each mark but the dot into a cloud
 * in the stage data, and Places splits the same picture so that it can be compared with Cloud_List
 * cell by cell. Some tests start a task of the sky directly, others play whole turns.
 */
using Vivevu.Rules.Puzzle;

namespace Vivevu.Tests.Puzzle;

public class CloudTests
{
    // The clouds by their places, before and after a shot that stands so far from the middle of the one marked X.
    [TestCase(". X o/. . .", -1.5f, -0.3f, "X . o/. . .", TestName = "The place behind is taken: it drifts to the other side")]
    [TestCase(". . ./. X .", 0, -1.6f, ". X ./. . .", TestName = "Struck from below, a cloud rises")]
    [TestCase(". X ./. . .", 0, -1.6f, ". . ./. X .", TestName = "There is no place above the upper row")]
    [TestCase(". . ./. X .", 1.5f, 0, ". . ./X . .", TestName = "Struck from the right, it goes left")]
    [TestCase("o X o/. o .", 0, -1.6f, "o X o/. o .", TestName = "Without a free place it stays")]
    public void ShotsDriveCloudsOff(string before, float x, float y, string after)
    {
        var play = Open(before, "R");
        // Places and Cloud_List run through the rows in the same order, so zipping them finds the
        // cloud that stands at the X.
        var cloud = Places(before).Zip(play.sky.Cloud_List.SelectMany(row => row)).Single(pair => pair.First == "X").Second!;
        // No Run follows, because Start already carries a task to its first wait, and by then the
        // cloud has its new place in the list. A negative y is a shot from below.
        play.clock.Start(play.sky.IESetCloudMove(cloud, cloud.Position + new System.Numerics.Vector2(x, y)));
        Assert.That(
            play.sky.Cloud_List.SelectMany(row => row).Select(found => found == cloud ? "X" : found is null ? "." : "o"),
            Is.EqualTo(Places(after)));
    }

    [Test]
    public void CoveredPiecesAreLockedUntilTheCloudHasGone()
    {
        var play = Open(". . ./X . .", "G", "G", "G", "G", "G", "R R . B", "G");
        var covered = play.pazzle[0, 5]!;
        Assert.That((covered.lock_Cloud, play.pazzle[0, 0]!.lock_Cloud), Is.EqualTo((true, false)));

        play.Begin();
        play.Run(2);
        // Without the cloud this red would make three with (0, 5) and (1, 5). Passing the covered
        // piece as struck tells the play what the shot hit.
        play.Land(color: 1, 2, 5, struck: covered);
        play.Run(3);
        Assert.That((covered.IsGone, covered.lock_Cloud), Is.EqualTo((false, false)), "the shot is spent on the cloud");
    }

    [Test]
    public void AKeyholeOpensUnderACloud()
    {
        var play = Plays.Read("shots: 9\nboard:\nR B R B R B R B\nR B Y\nchains:\n.\n= . =k");
        var keyhole = play.pazzle[2, 1]!;
        // The flag is set by hand, as this stage has no clouds. The green shot at (2, 2) touches
        // the keyhole and matches nothing, so only the keyhole can answer it.
        keyhole.lock_Cloud = true;

        play.Land(color: 4, 2, 2);

        Assert.That((keyhole.isChainLock, play.pazzle.listChains.Count), Is.EqualTo((false, 0)));
    }

    [Test]
    public void CloudsSwallowAShotOnce()
    {
        var scene = new Listener();
        var play = new PazzleManager(Order(". . ./. X .", "B B B B B B B B"), new Random(3), scene);
        play.Begin();
        play.Run(2);
        play.player.Aim(System.Numerics.Vector2.UnitY);
        Assert.That(play.player.OnShot());
        play.Run(4);
        Assert.That((play.Picture(), play.phase), Is.EqualTo(("22222222", Phase.Player)));
        Assert.That(play.sky.Cloud_List[0][1], Is.Not.Null);
        // Comparing the whole list also proves that no cue sounds twice, as it would if the cloud
        // took the shot again.
        Assert.That(scene.Heard, Is.EqualTo(["ST_NAGE", "ST_BOUND", "ST_GIMM20"]));
    }

    [Test]
    public void CloudsComeBackHoweverOftenTheSkyIsCleared()
    {
        var play = Open("X . ./. . X", "R");

        play.clock.Start(play.sky.IESetCloudOff());
        play.clock.Start(play.sky.IESetCloudOff());
        Assert.That(play.sky.isCloud, Is.False);

        play.clock.Start(play.sky.IESetCloudOn());
        // The repeated call must neither add clouds nor lose any: the two of the picture are still
        // two.
        play.clock.Start(play.sky.IESetCloudOn());
        Assert.That(play.sky.Clouds.Count(), Is.EqualTo(2));
    }

    private static IEnumerable<string> Places(string sky) => sky.Split('/').SelectMany(row => row.Split(' '));

    private static PazzleManager Open(string sky, params ReadOnlySpan<string> board) => new(Order(sky, board), new Random(3));

    private static PazzleOrder Order(string sky, params ReadOnlySpan<string> board)
    {
        var data = StageText.Board(board);
        // The clouds are set straight in the data, next to a board that StageText builds from its
        // rows alone.
        data.cloud =
        [
            .. sky.Split('/').Select(row => new PazzleStageData.CloudX { x = [.. row.Split(' ').Select(place => place != ".")] }),
        ];
        return new PazzleOrder(data);
    }

    /// <summary>
    /// Notes the cues in the order they sound; the interface's other members keep their defaults.
    /// </summary>
    private sealed class Listener : IPazzleScene
    {
        public List<string> Heard { get; } = [];

        public void OnSound(string cue) => Heard.Add(cue);
    }
}
