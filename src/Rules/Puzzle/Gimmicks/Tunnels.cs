using System.Collections;
using System.Numerics;

namespace Vivevu.Rules.Puzzle;

/// <summary>Tunnels: entrances that swallow a shot, and exits that throw it out again, any whose mouth is free.</summary>
internal sealed class Tunnels(PazzleArray board, PazzleManager stage)
{
    // Two exits that throw at each other would keep a shot for ever.
    private const int MostCarries = 5;

    private const float SwallowTime = 0.3f;
    private const float ThrowTime = 0.5f;

    private static readonly Vector2 steep = new(0.4f, 0.9f);

    private int carries;

    public IEnumerator IECheckTunnelOut()
    {
        foreach (var exit in board.FromBelow())
        {
            if (exit.Type.IsTunnelExit)
                exit.isTunnelOut = Array.TrueForAll(Mouth(exit), IsOpen);
        }

        yield break;
    }

    /// <summary>A random one of the exits that can throw; none if all are blocked.</summary>
    public PazzleBubble? SearchTunnelOutPoint()
    {
        PazzleBubble[] open = [.. board.FromBelow().Where(piece => piece.isTunnelOut)];
        return open.Length == 0 ? null : open[stage.random.Next(open.Length)];
    }

    /// <summary>
    /// Lets the struck tunnel swallow the landed shot. It flies on out of an exit, in the phase of shooting;
    /// if all are blocked it is lost.
    /// </summary>
    public IEnumerator IESwallow(PazzleBubble shot, PazzleBubble entrance)
    {
        carries = stage.player.isWarp ? carries + 1 : 1;
        board.lastHit = null;
        board.Empty(shot);
        entrance.SetAnimatorTrigger(2);
        stage.Sound("ST_GIMM09");

        if (carries > MostCarries || SearchTunnelOutPoint() is not { } exit)
        {
            board.lastSet = null;
            yield return shot.IEOnBreakBubble(BreakEffect.Burst, score: true, gimmickEffect: false);
            yield break;
        }

        stage.scene.OnSwallow(shot, entrance);
        yield return SwallowTime;

        var direction = Direction(exit.Type);
        shot.OnPazzleReset();
        shot.Position = exit.FieldPosition + Start(direction) * board.BubbleScale;
        exit.SetAnimatorTrigger(direction.Y > 0 ? 3 : 4);
        stage.scene.OnSpit(shot, exit, ThrowTime);
        yield return ThrowTime;

        stage.Sound("ST_GIMM10");
        stage.player.isCollided = false;
        stage.player.SetWarp(shot, direction);
        stage.player.isWarp = true;
        stage.SetPhase(Phase.Shooting);
    }

    private static Vector2 Direction(BubbleType exit) => exit switch
    {
        BubbleType.TunnelOutLeftUp => steep with { X = -steep.X },
        BubbleType.TunnelOutUp => Vector2.UnitY,
        BubbleType.TunnelOutRightUp => steep,
        BubbleType.TunnelOutLeftDown => -steep,
        BubbleType.TunnelOutDown => -Vector2.UnitY,
        _ => steep with { Y = -steep.Y },
    };

    // In the middle of the free cell, or between the two.
    private static Vector2 Start(Vector2 direction) => direction.X == 0
        ? direction
        : new Vector2(MathF.Sign(direction.X) * Const.bubbleSizeX / 2, MathF.Sign(direction.Y) * Const.bubbleSizeY);

    // Below the last row there is always room; the walls and the ceiling block.
    private bool IsOpen(Point cell) => board[cell] is null && cell.y >= 0 && cell.x >= 0 && cell.x < board.RowLength(cell.y);

    private static Point[] Mouth(PazzleBubble exit)
    {
        var ring = new List<Point>();
        BoardGeometry.Ring(exit.posX, exit.posY, 1, ring);

        return exit.Type switch
        {
            BubbleType.TunnelOutLeftUp => [ring[0]],
            BubbleType.TunnelOutUp => [ring[0], ring[1]],
            BubbleType.TunnelOutRightUp => [ring[1]],
            BubbleType.TunnelOutLeftDown => [ring[4]],
            BubbleType.TunnelOutDown => [ring[4], ring[5]],
            _ => [ring[5]],
        };
    }
}
