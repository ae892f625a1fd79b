using Vivevu.App;
using Vivevu.Tests.Server;

namespace Vivevu.Tests.App;

public class UnixDatetimeTests
{
    private const int Hour = 3600;

    // In seconds: how far the game's clock is ahead, how long the answer travels, and how far the game is ahead afterwards.
    [TestCase(59, 0, 59)]
    [TestCase(-59, 0, -59)]
    [TestCase(3 * Hour, 2, -2)]
    [TestCase(-3 * Hour, 2, -2)]
    [TestCase(0, 8 * Hour, 0)]
    public void OnlyAWrongClockGivesWayToTheServers(int ahead, int travel, int aheadAfterwards)
    {
        var server = new HandClock(new DateTimeOffset(2031, 7, 10, 20, 0, 0, TimeSpan.Zero));
        var own = new HandClock(server.Time.AddSeconds(ahead));
        UnixDatetime.Clock = own;
        var (asked, answer) = (own.Time, server.Time.ToUnixTimeSeconds());

        server.Pass(TimeSpan.FromSeconds(travel));
        own.Pass(TimeSpan.FromSeconds(travel));
        UnixDatetime.Follow(answer, asked);

        Assert.That(UnixDatetime.Now - server.Time.ToUnixTimeSeconds(), Is.EqualTo(aheadAfterwards));
    }
}
