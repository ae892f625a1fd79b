namespace Vivevu.Tests.Server;

/// <summary>A clock that only moves by hand.</summary>
public sealed class HandClock(DateTimeOffset start) : TimeProvider
{
    public DateTimeOffset Time { get; set; } = start;

    public override TimeZoneInfo LocalTimeZone => TimeZoneInfo.Utc;

    public override DateTimeOffset GetUtcNow() => Time;

    public void Pass(TimeSpan time) => Time += time;
}
