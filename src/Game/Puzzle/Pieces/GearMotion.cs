using Vivevu.Engine;
using Vivevu.Puzzle.Board;
using Vivevu.Rules.Puzzle;

namespace Vivevu.Puzzle.Pieces;

/// <summary>A gear ticks while it waits, trembles when a shot has wound it up, and swings a sixth of a turn on.</summary>
public sealed class GearMotion(PazzleBubble piece, Sprite body) : PieceMotion(piece, body)
{
    private const float Step = 60;
    private const float Tick = 5;
    private const float Tremble = 4;

    private readonly int side = piece.Type is BubbleType.RotateFulcrumL or BubbleType.AutoRotateFulcrumL ? 1 : -1;
    private readonly bool isAutomatic = piece.Type >= BubbleType.AutoRotateFulcrumL;
    private Spring behind = new(speed: 2.4f, softness: 0.5f);
    private float angle;

    public override void React(string trigger)
    {
        angle += side * Step;
        behind.Value -= new Vector2(side * Step, 0);
    }

    public override void Update(float seconds)
    {
        base.Update(seconds);
        behind.Update(seconds);
        Body.Rotation = angle + behind.Value.X + IdleAngle();
    }

    // Clockwork draws back once a second and lets go.
    private float IdleAngle()
    {
        if (isAutomatic)
            return -side * Tick * Ease.Punch(Age % 1);

        return Piece.isRotate ? Tremble * MathF.Sin(Age * 50) : 0;
    }
}
