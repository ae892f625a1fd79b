/*
 * Feeds motion texts to MotionReader and checks the faults it reports, with their lines, and the
 * length it works out for valid texts. Faults come together in one MotionFaultException after the
 * whole text has been read, so a single mistake must give exactly one fault.
 */
using Vivevu.Engine;

namespace Vivevu.Tests.Engine.Motion;

public class MotionReaderTests
{
    [TestCase("part lamp\nstate swing\n  lmap.turn 0:1", 3, "lmap")]
    [TestCase("part lamp\nstate swing\n  lamp.trun 0:1", 3, "trun")]
    [TestCase("part lamp\n\n# a remark\nstate swing\n  lamp.turn 0:1 0.5:2 0.5:3", 5, "no later")]
    [TestCase("part lamp\nstate swing\n  lamp.turn 0:1 0.5:2\n    0.4:3", 3, "no later")]
    [TestCase("part lamp\nstate swing\n  lamp.turn 0:1\n  lamp.turn 0:2", 4, "another course")]
    [TestCase("state a then b\n  x.turn 0:1", 1, "\"b\"")]
    [TestCase("state a\nstate A", 2, "two states")]
    [TestCase("state a loop", 1, "length")]
    [TestCase("state a 0.5\n  at 0.7 sound BELL", 1, "0.7")]
    [TestCase("state a\n  at 0.7 burst stars", 2, "stars")]
    [TestCase("on 1 open", 1, "open")]
    [TestCase("sparks stars\n  speed 20", 1, "picture")]
    [TestCase("sparks stars picture a\n  sped 20", 2, "sped")]
    [TestCase("part lamp tint red", 1, "#ffcf57")]
    [TestCase("part lamp alpha 0", 1, "never shows")]
    public void FaultsTellTheirLine(string text, int line, string message)
    {
        var fault = Assert.Throws<MotionFaultException>(() => MotionReader.Read("lamp", text))!.Faults.Single();

        Assert.That(fault.Line, Is.EqualTo(line));
        Assert.That(fault.Message, Does.Contain(message));
    }

    [Test]
    public void AllFaultsAreToldAtOnce()
    {
        var error = Assert.Throws<MotionFaultException>(
            () => MotionReader.Read("lamp", "part a size x\npart b\nstate c\n  b.x 0\n  b.y 0:1"))!;

        Assert.That(error.Faults.Select(fault => fault.Line), Is.EqualTo([1, 4]));
    }

    [Test]
    public void LengthCountsStatesAndSparks()
    {
        // The + times build on the key before: 0.5 + 0.25 = 0.75. The longest state counts, not
        // the sum of both.
        Assert.That(MotionReader.Read("a", "state x\n  b.turn 0:0 +0.5:1 +0.25:2\nstate y 0.5").Length, Is.EqualTo(0.75f));
        // Sparks that start at 0.5 and live up to 2 s last until 2.5, longer than the state.
        Assert.That(MotionReader.Read("a", "sparks s picture a life 1..2 after 0.5\nstate x 1").Length, Is.EqualTo(2.5f));
    }
}
