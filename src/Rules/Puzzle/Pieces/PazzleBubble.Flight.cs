using System.Collections;
using System.Numerics;

namespace Vivevu.Rules.Puzzle;

public sealed partial class PazzleBubble
{
    /// <summary>Throws the bubble along the way that the guide has found.</summary>
    public void PlayerThrow(ShotPath path)
    {
        stage.scene.OnThrow(this, path);
        var metal = stage.pazzle.metalFlag ? new MetalShot(stage, path) : null;
        stage.clock.Start(IEFly([.. path.Points], [.. path.Walls], metal));
    }

    private IEnumerator IEFly(Vector2[] points, bool[] walls, MetalShot? metal)
    {
        // The first step is the throw itself.
        yield return null;
        var way = Field.ShotSpeed * PlayClock.Step;
        var flown = 0f;

        for (var next = 1; next < points.Length; next++)
        {
            while (Vector2.Distance(Position, points[next]) is var left && left > way)
            {
                Position += (points[next] - Position) * (way / left);
                way = Field.ShotSpeed * PlayClock.Step;
                metal?.Reach(flown += way);
                yield return null;
            }

            way -= Vector2.Distance(Position, points[next]);
            Position = points[next];
            metal?.Bounce(next - 1);

            var isWall = walls[next - 1];

            if (isWall)
                stage.player.reflectCount++;

            // Metal may burst at a wall, and is thrown back by hooks and the ceiling too.
            if (isWall || next < points.Length - 1)
            {
                stage.Sound("ST_BOUND");
                stage.scene.OnBounce(this, isWall);
            }
        }

        if (metal is not null)
        {
            stage.clock.Start(IEOnBreakBubble(BreakEffect.Burst, score: true, gimmickEffect: false));
            yield return metal.IEEnd();
        }

        // Out of a tunnel it may touch its goal at once.
        safe_vel = points[^1] == points[^2] ? default : Vector2.Normalize(points[^1] - points[^2]) * Field.ShotSpeed;
        stage.ev_col.Catch(this);
    }
}
