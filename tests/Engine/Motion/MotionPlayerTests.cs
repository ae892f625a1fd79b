/*
 * Reads motions from text, plays them on nodes in a World and checks poses, progress, cues and
 * waits after a given time. Most tests share the Lamp text and open it in a new world, where it
 * starts in its first state by itself. Courses such as lamp.y are changes to the part's own place,
 * which is why the expected positions are sums. Waits are tested with coroutines that note when
 * they get past their yield.
 */
using System.Collections;
using Vivevu.Engine;

namespace Vivevu.Tests.Engine.Motion;

public class MotionPlayerTests
{
    /// <summary>
    /// The lamp stands at y 20, so open leads it from -80 to 20 and rest holds it at -80. Close
    /// goes on to rest after 0.2 s, and rest repeats each second.
    /// </summary>
    private const string Lamp = """
        part lamp at 10,20
        state open 0.5
          lamp.y     0:-100 0.5:0
          lamp.scale 0:2 0.5:1
          at 0    sound RUSTLE
          at 0.3  sound BELL
        state close then rest
          lamp.y 0:0 0.2:-100
        state rest 1 loop
          lamp.y 0:-100
          at 0.5  call tick
        on shut close
        """;

    [Test]
    public void ProgressIsZeroAfterPlayAndStaysAtTheEnd()
    {
        var lamp = Open(Lamp);
        lamp.Step(seconds: 2);
        Assert.That(lamp.Progress, Is.GreaterThanOrEqualTo(1));

        lamp.Play("open");
        Assert.That(lamp.Progress, Is.Zero);
        Assert.That(lamp.Find("lamp")!.Position, Is.EqualTo(new Vector2(10, -80)), "the first pose shows before the next frame");

        lamp.Step(seconds: 0.25f);
        Assert.That(lamp.Progress, Is.EqualTo(0.5f).Within(0.01f));

        lamp.Play("rest");
        // Two and a half rounds of 1 s: progress must go past 2 instead of starting from zero in
        // each round.
        lamp.Step(seconds: 2.5f);
        Assert.That(lamp.Progress, Is.GreaterThanOrEqualTo(2), "loops count on");
    }

    [Test]
    public void StartsAnewEachTimeItAppears()
    {
        var lamp = Open(Lamp);
        // Shut leads to close, which is over after 0.2 s and hands on to rest.
        lamp.Trigger("shut");
        lamp.Step(seconds: 1);
        Assert.That(lamp.State, Is.EqualTo("rest"));

        lamp.IsActive = false;
        lamp.IsActive = true;
        Assert.That(lamp.State, Is.EqualTo("open"));
        Assert.That(lamp.Progress, Is.Zero);
    }

    [Test]
    public void CuesFireOnceWhenPassedAndNotOnASeek()
    {
        var heard = new List<string>();
        var lamp = Open(Lamp);
        lamp.Cued += cue => heard.Add(cue.Name);

        lamp.Step(seconds: 0.1f);
        Assert.That(heard, Is.EqualTo(["RUSTLE"]));
        lamp.Step(seconds: 1);
        Assert.That(heard, Is.EqualTo(["RUSTLE", "BELL"]));

        heard.Clear();
        lamp.Play("open");
        // The seek jumps over both cues of open, and the step after it must not make up for them.
        lamp.Seek(lamp.Length);
        lamp.Step(seconds: 1);
        Assert.That(heard, Is.Empty);

        lamp.Play("rest");
        // Ticks fall at 0.5, 1.5 and 2.5 s, so 2.6 s holds three.
        lamp.Step(seconds: 2.6f);
        Assert.That(heard, Is.EqualTo(["tick", "tick", "tick"]));
    }

    [Test]
    public void BlendsFromWhereItStands()
    {
        var lamp = Open(Lamp);
        lamp.Step(seconds: 1);
        lamp.Play("rest", fade: 0.2f);
        var part = lamp.Find("lamp")!;
        Assert.That(part.Position.Y, Is.EqualTo(20));

        lamp.Step(seconds: 0.1f);
        // Half of the fade is over, so the lamp is midway between 20 and -80.
        Assert.That(part.Position.Y, Is.EqualTo(-30).Within(1));

        lamp.Step(seconds: 0.2f);
        Assert.That(part.Position.Y, Is.EqualTo(-80));
    }

    [Test]
    public void AWaitNeverOutlastsTheMotion()
    {
        var lamp = Open(Lamp);
        var ended = new List<string>();
        Watch("open", () => lamp.Play("open"));
        lamp.Step(seconds: 0.3f);
        Assert.That(ended, Is.Empty);

        // Playing rest cuts open short at 0.3 of its 0.5 s, and the wait for open must end then
        // instead of hanging.
        Watch("loop", () => lamp.Play("rest"));
        lamp.Step(seconds: 0.1f);
        Assert.That(ended, Is.EqualTo(["open"]), "another state took its place");

        // A loop has no end, so its wait is over after one round of 1 s.
        lamp.Step(seconds: 1);
        Assert.That(ended, Is.EqualTo(["open", "loop"]));

        Watch("gone", () => lamp.Play("open"));
        lamp.Destroy();
        lamp.Step(seconds: 0.1f);
        Assert.That(ended, Does.Contain("gone"));

        // Runs on the root and not on the lamp, so the coroutine outlives the lamp and can tell
        // that its wait ended.
        void Watch(string name, Func<Wait> play) => lamp.World!.Root.Run(Steps(name, play));

        IEnumerator Steps(string name, Func<Wait> play)
        {
            yield return play();
            ended.Add(name);
        }
    }

    [Test]
    public void AMissingStateIsAnErrorForUsAndSkippedForPlayers()
    {
        var lamp = Open(Lamp);
        var hasEnded = false;
        LoggedErrors.Expect("/dance");

        lamp.World!.Root.Run(Steps());

        // No step comes in between: the wait for a missing state is over at once, and progress
        // counts as finished.
        Assert.That(hasEnded, Is.True);
        Assert.That(lamp.Progress, Is.GreaterThanOrEqualTo(1));

        IEnumerator Steps()
        {
            yield return lamp.Play("dance");
            hasEnded = true;
        }
    }

    [Test]
    public void MovesAViewFromWhereItStands()
    {
        var view = new Node { Children = [new Node { Name = "box", Position = new(0, 50), Scale = new(2) }] };
        var box = view.Find("box")!;
        var player = view.Add(
            new MotionPlayer(MotionReader.Read("popup", "state open\n  box.y 0:-30 0.2:0\n  box.scale 0:0.5 0.2:1\nstate wait"), view));

        player.Step(seconds: 0);
        // The place is added to and the scale multiplied: 50 - 30 = 20 and 2 * 0.5 = 1.
        Assert.That((box.Position.Y, box.Scale.X), Is.EqualTo((20f, 1f)));

        player.Step(seconds: 1);
        box.Position = new(0, 300);
        player.Step(seconds: 1);
        Assert.That(box.Position.Y, Is.EqualTo(300), "a motion at its end lets go");

        player.Play("open");
        // The new start counts from where the box was left, 300 - 30, not from its first place at
        // 50.
        Assert.That(box.Position.Y, Is.EqualTo(270));
    }

    [Test]
    public void LayersComeOnTopOfEveryState()
    {
        var lamp = Open("part lamp\nstate lean 1\n  lamp.turn 0:10\nalways swing\n  lamp.turn 0:0 0.5:3 1:0");
        lamp.Step(seconds: 0.5f);

        // The state's 10 and the layer's 3 at 0.5 s add up.
        Assert.That(lamp.Find("lamp")!.Rotation, Is.EqualTo(13).Within(0.1f));
    }

    [Test]
    public void ASteadyFrameLeavesNothingOnTheHeap()
    {
        var world = new World();

        for (var i = 0; i < 100; i++)
            world.Root.Add(new MotionPlayer(MotionReader.Read("lamp", Lamp + "\nalways swing loose every 1..2\n  lamp.turn 0:0 0.5:3 1:0")))
                .Play("rest");

        // Lets everything that is built only once come into being before measuring. The next 3 s,
        // loops and cues included, may then allocate nothing on this thread.
        world.Step(seconds: 3);
        var before = GC.GetAllocatedBytesForCurrentThread();
        world.Step(seconds: 3);

        Assert.That(GC.GetAllocatedBytesForCurrentThread() - before, Is.Zero);
    }

    private static MotionPlayer Open(string text) => new World().Root.Add(new MotionPlayer(MotionReader.Read("lamp", text)));
}
