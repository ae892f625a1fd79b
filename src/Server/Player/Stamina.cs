using Vivevu.Rules.Features;

namespace Vivevu.Server.Player;

/// <summary>Grows by one point an hour up to the cap of the player's rank. Points above the cap stay.</summary>
public sealed class Stamina
{
    private const int SecondsAPoint = StaminaRules.SecondsAPoint;

    /// <summary>The points at the time of <see cref="CountedAt"/>.</summary>
    public int Points { get; set; }

    /// <summary>When the point that grows now began to grow.</summary>
    public long CountedAt { get; set; }

    public int PointsAt(long now, int cap)
    {
        Grow(now, cap);
        return Points;
    }

    /// <summary>Seconds until all points are back.</summary>
    public long SecondsToFull(long now, int cap)
    {
        Grow(now, cap);

        // The game counts a point as missing for each whole hour left, besides the one that is growing.
        return Points >= cap
            ? 0
            : Math.Min((long)(cap - Points) * SecondsAPoint - (now - CountedAt), (long)(cap - Points) * SecondsAPoint - 1);
    }

    public bool Spend(int points, long now, int cap)
    {
        Grow(now, cap);

        if (Points < points)
            return false;

        if (Points >= cap)
            CountedAt = now;

        Points -= points;
        return true;
    }

    public void Fill(int cap) => Points = Math.Max(Points, cap);

    // Nothing is touched while all points are there, so that merely asking changes no account.
    private void Grow(long now, int cap)
    {
        if (Points >= cap)
            return;

        // A clock that was set back must not stop the growth for long.
        CountedAt = Math.Min(CountedAt, now);

        var grown = (int)Math.Min((now - CountedAt) / SecondsAPoint, cap - Points);
        Points += grown;
        CountedAt += (long)grown * SecondsAPoint;
    }
}
