/*
 * Checks when routines run, wait, wake each other and end. MakeWorld gives each test a new world,
 * a node that owns routines and an empty log. Most tests start the Say routine, which writes words
 * to that log and yields everything else as a wait, then step the world and compare the log. The
 * order of words thus proves the order in which routines went on.
 */
using System.Collections;
using Vivevu.Engine;

namespace Vivevu.Tests.Engine.Routines;

public class RoutineTests
{
    private World world = null!;
    private Node owner = null!;
    private List<string> log = null!;

    [SetUp]
    public void MakeWorld()
    {
        world = new World();
        owner = world.Root.Add(new Node());
        log = [];
    }

    [Test]
    public void RunsAtOnceUpToItsFirstWait()
    {
        owner.Run(Say("a", null, "b"));
        Assert.That(log, Is.EqualTo(new[] { "a" }));

        world.Step();
        Assert.That(log, Is.EqualTo(new[] { "a", "b" }));
    }

    [Test]
    public void GoesOnInTheFrameInWhichAnotherEnds()
    {
        // Say("short") has no wait, so it has ended by the time Run returns, and a routine that
        // waits for it goes on without any step.
        var short1 = owner.Run(Say("short"));
        owner.Run(Say(short1, "after a finished one"));
        Assert.That(log, Is.EqualTo(new[] { "short", "after a finished one" }));

        log.Clear();
        owner.Run(Waiter());
        world.Step();
        Assert.That(log, Is.EqualTo(new[] { "long", "after the long one" }));

        IEnumerator Waiter()
        {
            // The inner routine ends during the step, and the outer one must log its word in that
            // same step, not one frame later.
            yield return owner.Run(Say(null, "long"));
            log.Add("after the long one");
        }
    }

    [Test]
    public void EndsWithItsOwnerAndWakesWhoWaits()
    {
        var piece = world.Root.Add(new Node());
        var breaking = piece.Run(Say("breaks", Wait.Seconds(10), "never"));
        owner.Run(Say(breaking, "goes on"));

        // Destroying the node ends its routine long before the ten seconds are over. The routine
        // of the other node waits for that one and must not hang.
        piece.Destroy();
        world.Step();
        Assert.That(log, Is.EqualTo(new[] { "breaks", "goes on" }));
        Assert.That(breaking.IsRunning, Is.False);
    }

    [Test]
    public void NothingIsWokenWhenTheWholeWorldEnds()
    {
        var loading = owner.Run(Say(Wait.Seconds(10)));
        // The waiting routine belongs to another node, so it would log its word if disposing the
        // world woke routines as destroying a single node does.
        world.Root.Add(new Node()).Run(Say(loading, "never"));

        world.Dispose();
        Assert.That(log, Is.Empty);
    }

    [Test]
    public void EndsWhenItsOwnerIsSwitchedOff()
    {
        owner.Run(Say(null, "never"));
        // Switching off ends the routine for good: switching on again must not bring it back.
        owner.IsActive = false;
        owner.IsActive = true;
        world.Step(seconds: 1);

        Assert.That(log, Is.Empty);
    }

    /// <summary>
    /// A plain step is a sixtieth of a second, so 0.1 s is 6 frames. A wait shorter than one frame,
    /// such as 0.01 s, still takes a whole one.
    /// </summary>
    [TestCase(0.01f, 1)]
    [TestCase(0.1f, 6)]
    [TestCase(1f, 60)]
    public void WaitsInWholeFrames(float seconds, int frames)
    {
        owner.Run(Say(Wait.Seconds(seconds), "done"));

        // Steps one frame less than the wait needs, so that the next step alone must end it.
        for (var i = 1; i < frames; i++)
            world.Step();

        Assert.That(log, Is.Empty);
        world.Step();
        Assert.That(log, Is.EqualTo(new[] { "done" }));
    }

    [Test]
    public void OnlyRealTimeGoesOnInAHaltedGame()
    {
        world.Time.Scale = 0;
        owner.Run(Say(Wait.Seconds(0.1f), "game"));
        owner.Run(Say(Wait.RealSeconds(0.1f), "real"));
        // A wait in game seconds still runs out here, because its node keeps real time.
        world.Root.Add(new Node { IsRealTime = true }).Run(Say(Wait.Seconds(0.1f), "popup"));
        world.Step(seconds: 1);

        Assert.That(log, Is.EqualTo(new[] { "real", "popup" }));
    }

    [Test]
    public void ErrorsReachTheWorldAndEndOnlyTheirRoutine()
    {
        Exception? seen = null;
        world.Failed += error => seen = error;
        var broken = owner.Run(Break());
        owner.Run(Say(broken, "goes on"));
        world.Step();

        // The error is thrown inside Step but arrives through Failed. The routine that waited for
        // the broken one is woken as if it had ended normally.
        Assert.That(seen, Is.TypeOf<InvalidDataException>());
        Assert.That(log, Is.EqualTo(new[] { "goes on" }));

        static IEnumerator Break()
        {
            yield return null;
            throw new InvalidDataException();
        }
    }

    [Test]
    public void AConditionThatThrowsEndsOnlyItsRoutine()
    {
        var isBroken = false;
        world.Failed += error => log.Add(error.Message);
        // Run may test the condition at once, so it must hold back its error until isBroken is set
        // below.
        owner.Run(Say(Wait.Until(() => isBroken ? throw new InvalidDataException("broken") : false), "never"));
        owner.Run(Say(null, "goes on"));

        isBroken = true;
        // This step spans about six frames, yet "broken" is logged once: a failed condition is not
        // tried again.
        world.Step(seconds: 0.1f);

        Assert.That(log, Is.EqualTo(new[] { "broken", "goes on" }));
    }

    [Test]
    public void AllRoutinesOfAHiddenNodeEndThoughOneWakesAnotherThatHidesMore()
    {
        var first = owner.Run(Say(Wait.Seconds(1)));
        var second = owner.Run(Say(Wait.Seconds(1)));
        var other = world.Root.Add(new Node());
        world.Root.Run(HideOther());

        // Ending the first routine wakes HideOther, which switches off a second node while the
        // owner's routines are still being ended. The second routine must not be skipped because
        // of that.
        owner.IsActive = false;

        Assert.That(second.IsRunning, Is.False);

        IEnumerator HideOther()
        {
            yield return first;
            other.IsActive = false;
        }
    }

    /// <summary>
    /// Logs each string at once and yields every other step, null included, to the world. Say("a",
    /// null, "b") logs "a" when started and "b" one frame later.
    /// </summary>
    private IEnumerator Say(params object?[] steps)
    {
        foreach (var step in steps)
        {
            if (step is string word)
                log.Add(word);
            else
                yield return step;
        }
    }
}
