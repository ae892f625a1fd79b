using Vivevu.Engine;

namespace Vivevu.StageSelect;

/// <summary>Finds a free place beside a gate for its keeper, wherever the road turns.</summary>
public static class KeeperPlace
{
    private const int Near = 110;
    private const int Far = 300;
    private const int Step = 10;
    private const float Edge = 80;

    /// <summary>What the keeper, its balloon and the star count take up round the ground under the keeper's feet.</summary>
    private static readonly Box keeper = Box.FromCorners(new(-70, -45), new(70, 155));
    private static readonly Box disc = Box.FromCorners(new(-46, -36), new(46, 36));

    /// <summary>The sign of a stage with a story, beside the partner.</summary>
    private static readonly Box story = Box.FromCorners(new(60, 6), new(124, 67));

    /// <param name="gate">The gate's middle on the map, y upwards.</param>
    /// <param name="stages">The places of the map's stages, from the first to the last.</param>
    /// <param name="open">How many of them lie before the gate: on each of these the partner may stand.</param>
    /// <param name="width">The map's width.</param>
    /// <returns>The ground under the keeper's feet, seen from the gate.</returns>
    public static Vector2 Find(Vector2 gate, IReadOnlyList<Vector2> stages, int open, float width)
    {
        Box[] taken =
        [
            .. stages.Select(stage => At(disc, stage)),
            .. stages.Take(open).Select(stage => At(MapMarker.Body, MapMarker.StandingPlace(stage, gate, width))),
            .. stages.Take(open).Select(stage => At(story, stage)),
        ];

        return Candidates()
            .Where(spot => gate.X + spot.X >= Edge && gate.X + spot.X <= width - Edge)
            .MinBy(spot => spot.Length() + taken.Sum(box => Shared(box, At(keeper, gate + spot))));

        static Box At(Box box, Vector2 place) => box with { Min = box.Min + place };

        static float Shared(Box one, Box other)
        {
            var size = one.Intersect(other).Size;
            return size.X * size.Y;
        }
    }

    private static IEnumerable<Vector2> Candidates()
    {
        for (var x = Near; x <= Far; x += Step)
        {
            for (var y = -160; y <= 100; y += Step)
            {
                yield return new Vector2(x, y);
                yield return new Vector2(-x, y);
            }
        }
    }
}
