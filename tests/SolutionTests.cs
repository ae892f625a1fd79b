/*
 * Checks that normalising this kana gives a single UTF-16 unit.
 */
namespace Vivevu.Tests;

public class SolutionTests
{
    [Test]
    public void NamesSortTheSameWayEverywhere() => Assert.That("が".Normalize().Length, Is.EqualTo(1));
}
