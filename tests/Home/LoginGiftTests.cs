using Vivevu.Api;
using Vivevu.App;
using Vivevu.Home;

namespace Vivevu.Tests.Home;

public class LoginGiftTests
{
    // Today's place, and the number of the next gift, or none.
    [TestCase("ren_login_bonus", 4, 2, 4)]
    [TestCase("ren_login_bonus", 8, 6, 1)]
    [TestCase("ren_login_bonus", 1, 0, 2)]
    [TestCase("ren_login_bonus", 99, 6, 1)]
    [TestCase("comeback_login_bonus", 1, 0, 2)]
    [TestCase("comeback_login_bonus", 7, 6, null)]
    [TestCase("ivent_login_bonus", 3, 2, 4)]
    public void ASetKnowsTodayAndTomorrow(string key, int flag, int today, int? next)
    {
        var set = Read($$"""{ "{{key}}": 1, "{{key}}_flg": {{flag}}, "{{key}}_title": "T", "{{key}}_tbl": [{{Days(7)}}] }""").Single();

        Assert.That(set._targetDay, Is.EqualTo(today));
        Assert.That(set.Next?._num, Is.EqualTo(next));
    }

    [TestCase(0, false)]
    [TestCase(1, true)]
    public void AnEventThatEndsTodayPromisesNothingForTomorrow(int daysLeft, bool hasNext)
    {
        var end = UnixDatetime.ToDateString(UnixDatetime.Now + (daysLeft * UnixDatetime.DayToSec));
        var set = Read($$"""
            {
              "ivent_login_bonus": 1, "ivent_login_bonus_flg": 1, "ivent_login_bonus_title": "T", "ivent_login_bonus_tbl": [{{Days(2)}}],
              "ivent_login_bonus_start": "2031-07-10 00:00:00", "ivent_login_bonus_end": "{{end}}"
            }
            """).Single();

        Assert.That(set.Next is not null, Is.EqualTo(hasNext));
    }

    [Test]
    public void SetsComeInTheirOrderAndEmptyOnesNever()
    {
        var sets = Read($$"""
            {
              "ren_login_bonus": 1, "ren_login_bonus_flg": 2, "ren_login_bonus_title": "days", "ren_login_bonus_tbl": [{{Days(2)}}],
              "comeback_login_bonus": 1, "comeback_login_bonus_flg": 1, "comeback_login_bonus_title": "back",
              "comeback_login_bonus_tbl": [],
              "ivent_login_bonus": 1, "ivent_login_bonus_flg": 0, "ivent_login_bonus_title": "event",
              "ivent_login_bonus_tbl": [{{Days(2)}}],
              "login_bonus": [{ "present_type": 1, "table_id": 0, "num": 30 }], "login_bonus_flg": 1, "login_bonus_title": "all",
              "login_co": 30
            }
            """);

        Assert.That(sets.Select(set => set._name), Is.EqualTo(new[] { "all", "days" }));
        Assert.That(sets[0]._itemData.Single()._day, Is.EqualTo(30));
    }

    [TestCase("2031-07-24 00:00:00", true)]
    [TestCase("soon", false)]
    public void AnEventsPeriodNeedsBothDates(string end, bool hasPeriod)
    {
        var set = Read($$"""
            {
              "ivent_login_bonus": 1, "ivent_login_bonus_flg": 1, "ivent_login_bonus_title": "T", "ivent_login_bonus_tbl": [{{Days(1)}}],
              "ivent_login_bonus_start": "2031-07-10 00:00:00", "ivent_login_bonus_end": "{{end}}"
            }
            """).Single();

        Assert.That((set._startTime > 0, set._endTime > 0), Is.EqualTo((hasPeriod, hasPeriod)));
    }

    private static string Days(int count)
        => string.Join(
            ',', Enumerable.Range(1, count).Select(day => $$"""{ "present_type": 0, "table_id": 0, "num": {{day}}, "day": {{day}} }"""));

    private static LoginbounusData[] Read(string row) => [.. LoginbounusData.Read([JsonDictMapper.ToDictionary(row)])];
}
