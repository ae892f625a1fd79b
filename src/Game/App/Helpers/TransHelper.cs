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

        // Straight up or down there is no parabola; the way is a line then.
        var slope = way.X == 0 ? 0 : MathF.Tan(MathHelper.ToRadians(degrees));
        var bend = way.X == 0 ? 0 : (way.Y - (slope * way.X)) / (way.X * way.X);
        yield return null;

        for (var age = 0f; age < seconds; age += target.IsRealTime ? GameTime.Step : target.World!.Time.Delta)
        {
            var share = age / seconds;
            var x = way.X * share;
            var y = way.X == 0 ? way.Y * share : (bend * x * x) + (slope * x);
            target.WorldPosition = start + new Vector2(x, y);
            yield return null;
        }

        target.WorldPosition = goal;
    }
}
