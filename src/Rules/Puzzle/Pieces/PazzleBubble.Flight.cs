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
        stage.clock.Start(IEFly([.. path.Points], path.Hit, path.Cell, path.Cloud, metal));
    }

    private IEnumerator IEFly(Vector2[] points, PazzleBubble? hit, Point? cell, PazzleCloud? cloud, MetalShot? metal)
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

            if (next < points.Length - 1)
                TouchWall();
        }

        if (metal is not null)
        {
            stage.clock.Start(IEOnBreakBubble(BreakEffect.Burst, score: true, gimmickEffect: false));
            yield return metal.IEEnd();
        }

        // Out of a tunnel it may touch its goal at once.
        safe_vel = points[^1] == points[^2] ? default : Vector2.Normalize(points[^1] - points[^2]) * Field.ShotSpeed;
        stage.player.isCollided = true;

        if (cell is { } goal && stage.pazzle.IsFree(goal))
            Land(hit, goal);
        else if (cloud is not null)
            stage.clock.Start(stage.IEOnHitCloud(this, cloud));
        else
            EndShot();
    }

    private void TouchWall()
    {
        stage.player.reflectCount++;
        stage.Sound("ST_BOUND");
        stage.scene.OnWall(this);
    }

    private void Land(PazzleBubble? hit, Point cell)
    {
        stage.Sound(hit is null ? "SK_ATTACH" : isBaseBubble ? "ST_STICK" : "SK_SKILL3");
        Position -= stage.pazzle.Position;
        stage.OnHitBubble(this, hit, cell);
    }

    // A shot that finds no place bursts where it is, and the turn goes on without it.
    private void EndShot()
    {
        if (!stage.player.isWarp)
            stage.player.CountCombo();

        stage.pazzle.lastSet = stage.pazzle.lastHit = null;
        stage.pazzle.hit_cloud = false;
        stage.clock.Start(IEOnBreakBubble(BreakEffect.Burst, score: true, gimmickEffect: false));
        stage.SetPhase();
    }
}
