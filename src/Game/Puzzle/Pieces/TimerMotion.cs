using Vivevu.Engine;
using Vivevu.Rules.Puzzle;

namespace Vivevu.Puzzle.Pieces;

/// <summary>A timer bomb lies calm at first, throbs from six turns down, and trembles for the last three.</summary>
public sealed class TimerMotion : PieceMotion
{
    /// <summary>The turns left from which a bomb is about to go off.</summary>
    public const int Danger = 3;

    private const int Warning = 6;

    private readonly string? whole;
    private readonly Sprite alarm;
    private readonly Sprite glow;

    public TimerMotion(PazzleBubble piece, Sprite body)
        : base(piece, body)
    {
        whole = body.Source;
        glow = new Sprite("ring") { Size = new(132), Tint = new(255, 70, 50), Alpha = 0 };
        alarm = new Sprite("piece_alarm") { Size = new(106) };
        Backdrop = new Node { Position = new(0, -6), Children = [glow, alarm] };
    }

    public override void Update(float seconds)
    {
        base.Update(seconds);

        var (pace, strength) = Piece.Timer switch
        {
            <= 0 => (0f, 0f),
            <= Danger => (2.5f, 1f),
            <= Warning => (1.2f, 0.45f),
            _ => (0.5f, 0.12f),
        };
        var beat = 1 - (Age * pace % 1);

        // A continue winds the bomb up again.
        Body.Source = Piece.Timer <= 0 ? "piece_timer_off" : whole;
        Body.Scale = new Vector2(1 + (0.16f * strength * beat * beat));
        Body.Rotation = strength == 1 ? 5 * MathF.Sin(Age * 45) : 0;

        // The ring shows from the first turn on: a bomb loses the stage, and is easily missed among the bubbles.
        alarm.IsActive = glow.IsActive = Piece.Timer > 0;
        alarm.Rotation -= 60 * pace * seconds;
        alarm.Scale = Body.Scale;
        glow.Alpha = Math.Min(1, beat * 1.6f);
        glow.Scale = new Vector2(1.5f - (0.6f * beat));
    }
}
