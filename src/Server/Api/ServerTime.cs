namespace Vivevu.Server.Api;

/// <summary>A point in time: Unix seconds for timers, local days for daily resets.</summary>
public readonly record struct ServerTime(DateTimeOffset Local)
{
    private const int SecondsADay = 86400;

    /// <summary>The zone of the local time, for times on the other side of a change to or from summer time.</summary>
    public TimeZoneInfo Zone { get; init; } = TimeZoneInfo.Utc;

    public long Seconds => Local.ToUnixTimeSeconds();

    /// <summary>Counts up by one at each local midnight.</summary>
    public int Day => DateOnly.FromDateTime(Local.DateTime).DayNumber;

    /// <summary>Counts up by one at the midnight before each Monday.</summary>
    public int Week => Day / 7;

    public static ServerTime Now(TimeProvider clock) => new(clock.GetLocalNow()) { Zone = clock.LocalTimeZone };

    /// <summary>Another point in time, in the same zone.</summary>
    public ServerTime At(long seconds) => this with { Local = TimeZoneInfo.ConvertTime(DateTimeOffset.FromUnixTimeSeconds(seconds), Zone) };

    /// <summary>The first second of a day, counted as <see cref="Day"/> is.</summary>
    public long StartOf(int day)
    {
        var midnight = DateOnly.FromDayNumber(day).ToDateTime(TimeOnly.MinValue);
        return new DateTimeOffset(midnight, Zone.GetUtcOffset(midnight)).ToUnixTimeSeconds();
    }

    /// <summary>The last second of the day that many days from now, in the form that the game reads as local time.</summary>
    public string EndOfDay(int daysFromNow = 0) => Text(Local.Date.AddDays(daysFromNow + 1).AddSeconds(-1));

    public string TextOf(long seconds) => Text(At(seconds).Local.DateTime);

    public static long Hours(int count) => count * 3600L;

    public static long Days(int count) => (long)count * SecondsADay;

    private static string Text(DateTime time) => time.ToString("yyyy/MM/dd HH:mm:ss", System.Globalization.CultureInfo.InvariantCulture);
}
