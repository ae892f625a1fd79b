/*
 * Checks the weighted lottery: shares follow the weights, and the special cases of no, one and
 * weightless entries hold. Fixed seeds make each run draw the same.
 */
using Vivevu.App;

namespace Vivevu.Tests.App;

public class RotTests
{
    [Test]
    public void DrawsByWeight()
    {
        var lottery = new Rot<string>(isEqualSumValue: false, new Random(1));
        lottery.Add("rare", 10);
        lottery.Add("never", 0);
        lottery.Add("common", 90);
        var draws = lottery.ToRot(2000)!;

        // A weight of 10 out of 100 means about 200 of 2000 draws; the range allows 60 either way.
        Assert.That(draws.Count(draw => draw == "rare"), Is.InRange(140, 260));
        Assert.That(draws, Has.None.EqualTo("never"));
        Assert.That(lottery.GetRate("rare", inPercent: true), Is.EqualTo(10));
    }

    [Test]
    public void OneEntryAlwaysWinsAndTwoWithoutWeightNever()
    {
        var lottery = new Rot<string>(isEqualSumValue: true, new Random(1));
        Assert.That(lottery.ToRot(), Is.Null);

        lottery.Add("a", 0);
        Assert.That(lottery.ToRot(), Is.EqualTo("a"));

        lottery.Add("b", 0);
        Assert.That(lottery.ToRot(), Is.Null);

        // Adding a known entry again raises its weight, so there are still two entries, with 20 +
        // 10 in all.
        lottery.Add("a", 20);
        lottery.Add("a", 10);
        Assert.That((lottery.count, lottery.sumRate), Is.EqualTo((2, 30f)));
    }
}
