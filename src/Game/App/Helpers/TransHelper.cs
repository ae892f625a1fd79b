using System.Collections;
using Vivevu.Engine;

namespace Vivevu.App;

/// <summary>Moves nodes along thrown arcs.</summary>
public static class TransHelper
{
    /// <summary>Moves a node along the parabola that starts at an angle and passes through the goal.</summary>
    public static IEnumerator IEMoveToParabora(Node target, Vector2 goal, float seconds, float degrees)
    {
        var start = target.WorldPosition;
        var way = goal - start;
        yield return null;

        for (var age = 0f; age < seconds; age += target.IsRealTime ? GameTime.Step : target.World!.Time.Delta)
        {
            target.WorldPosition = start + OnParabora(way, degrees, age / seconds);
            yield return null;
        }

        target.WorldPosition = goal;
    }

    /// <summary>How far along a way one is after a share of the time, on the parabola that starts at an angle.</summary>
    public static Vector2 OnParabora(Vector2 way, float degrees, float share)
    {
        // Straight up or down there is no parabola; the way is a line then.
        var rise = way.X == 0 ? way.Y : way.X * MathF.Tan(MathHelper.ToRadians(degrees));
        return new Vector2(way.X, rise + ((way.Y - rise) * share)) * share;
    }
}
