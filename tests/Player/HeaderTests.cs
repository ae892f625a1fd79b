/*
 * Pins down how the header writes capped amounts and the countdown to the next point of stamina.
 */
using Vivevu.Player;

namespace Vivevu.Tests.Player;

public class HeaderTests
{
    [TestCase(0, 8, "0")]
    [TestCase(12_345_678, 8, "12,345,678")]
    [TestCase(123_456_789, 8, "99,999,999+")]
    [TestCase(12_345_678, 7, "9,999,999+")]
    [TestCase(5, 0, "0+")]
    public void AnAmountFillsNoMoreThanItsRoom(long amount, int length, string shown)
        => Assert.That(AmountLabel.Format(amount, length), Is.EqualTo(shown));

    /// <summary>
    /// Whole hours are dropped from the time left: 13,661 - 10,000 is 3661 seconds, which leaves
    /// 61, or 00:01:01. A moment already past gives zero.
    /// </summary>
    [TestCase(0, "00:00:00")]
    [TestCase(10_000 + 3599, "00:59:59")]
    [TestCase(10_000 + 3600, "00:00:00")]
    [TestCase(10_000 + 3661, "00:01:01")]
    public void TheNextPointOfStaminaComesWithinTheHour(long fullAt, string rest)
        => Assert.That(HeaderUI.TimeToNext(fullAt, now: 10_000), Is.EqualTo(rest));
}
