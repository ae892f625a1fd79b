using Vivevu.Engine;

namespace Vivevu.Play;

/// <summary>The clock of game and server alike. A drive moves it on, so that a plant grows while one looks.</summary>
/// <param name="start">With it, the clock begins there and runs with the game's frames; without, it follows the machine's.</param>
public sealed class MovedClock(DateTimeOffset? start) : TimeProvider
{
    private long ahead;

    public override TimeZoneInfo LocalTimeZone => start is null ? base.LocalTimeZone : TimeZoneInfo.Utc;

    public override DateTimeOffset GetUtcNow() => (start ?? base.GetUtcNow()).AddTicks(Interlocked.Read(ref ahead));

    public void Pass(TimeSpan time) => Interlocked.Add(ref ahead, time.Ticks);

    public void CountFrame()
    {
        if (start is not null)
            Pass(TimeSpan.FromSeconds(GameTime.Step));
    }
}
