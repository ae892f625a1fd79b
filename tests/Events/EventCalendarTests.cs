using System.Globalization;
using Vivevu.Server.Api;
using Vivevu.Server.Events;
using Vivevu.Server.Player;
using Vivevu.Server.Tables;
using Vivevu.Tests.Server;

namespace Vivevu.Tests.Events;

public class EventCalendarTests
{
    private static readonly EventRow fortnight = new GameTables(Path.Combine(BuiltContent.Folder, "tables")).Events[0] with { Days = 14 };

    [TestCase(9, "2031-07-10 07:00", "2031-07-23 23:59", 0, "2031-07-10", "2031-07-24")]
    [TestCase(9, "2031-07-10 07:00", "2031-07-24 00:00", 1, "2031-07-24", "2031-08-07")]
    [TestCase(-8, "2031-07-10 22:00", "2031-07-23 23:59", 0, "2031-07-10", "2031-07-24")]
    [TestCase(-8, "2031-07-10 22:00", "2031-07-01 12:00", 0, "2031-07-10", "2031-07-24")]
    public void RunsChangeAtLocalMidnight(int hours, string created, string now, int run, string first, string next)
    {
        var zone = TimeZoneInfo.CreateCustomTimeZone("here", TimeSpan.FromHours(hours), null, null);
        var account = new Account { CreatedAt = At(created).Seconds };

        Assert.That(EventCalendar.RunOf(fortnight, account, At(now)), Is.EqualTo(run));
        Assert.That(EventCalendar.TimeOf(fortnight, account, At(now)), Is.EqualTo((At(first).Seconds, At(next).Seconds - 1)));

        ServerTime At(string text) => new(new(DateTime.Parse(text, CultureInfo.InvariantCulture), zone.BaseUtcOffset)) { Zone = zone };
    }

    [Test]
    public void RecordOutlastsAClockThatGoesBackButNotItsRun()
    {
        var book = new EventBook();
        book.For(id: 3, run: 1).Points = 500;

        Assert.That(book.For(id: 3, run: 0).Points, Is.EqualTo(500));
        Assert.That(book.For(id: 3, run: 1).Points, Is.EqualTo(500));
        Assert.That(book.For(id: 3, run: 2).Points, Is.Zero);
    }

    [Test]
    public void LapsOfEveryRunCountThoughThePrologueIsToldOnce()
    {
        var book = new EventBook();
        book.For(id: 8, run: 0).Count = 5;
        Assert.That(book.BestLaps(8), Is.Null, "the stories begin with the prologue");

        book.For(id: 8, run: 0).IsPrologueSeen = true;
        book.For(id: 8, run: 1).Count = 7;
        Assert.That(book.BestLaps(8), Is.EqualTo(7));

        book.For(id: 8, run: 2).Count = 1;
        Assert.That(book.BestLaps(8), Is.EqualTo(7));
    }
}
