using System.Numerics;

namespace Vivevu.Rules.Physics;

/// <summary>The solids that a circle can be swept against. Guide and flight ask the same field, so both see the same path.</summary>
public sealed class SweepField
{
    private readonly List<Solid> solids = [];

    public void Clear() => solids.Clear();

    public void Add(Solid solid) => solids.Add(solid);

    /// <summary>The first solid on the way, passing over the one that the circle just left.</summary>
    public SweepHit? Nearest(Vector2 from, Vector2 direction, float radius, int mask, Solid? leaving = null)
    {
        SweepHit? nearest = null;

        foreach (var solid in solids)
        {
            if ((solid.Layer & mask) == 0 || solid == leaving)
                continue;

            if (solid.Meet(from, direction, radius, out var normal) is { } distance && !(distance >= nearest?.Distance))
                nearest = new SweepHit(solid, distance, from + direction * distance, normal);
        }

        return nearest;
    }

    /// <summary>Everything that the circle touches on its way, the nearest first.</summary>
    public void All(Vector2 from, Vector2 direction, float radius, int mask, List<SweepHit> hits)
    {
        hits.Clear();

        foreach (var solid in solids)
        {
            if ((solid.Layer & mask) != 0 && solid.Meet(from, direction, radius, out var normal) is { } distance)
                hits.Add(new SweepHit(solid, distance, from + direction * distance, normal));
        }

        hits.Sort((one, other) => one.Distance.CompareTo(other.Distance));
    }
}
