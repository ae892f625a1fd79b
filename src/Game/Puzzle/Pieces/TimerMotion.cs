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
    private readonly Sprite glow;

    public TimerMotion(PazzleBubble piece, Sprite body)
        : base(piece, body)
    {
        whole = body.Source;
        glow = body.Add(new Sprite("ring") { Size = new(132), Position = new(0, -6), Tint = new(255, 70, 50), Alpha = 0 });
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
        glow.Alpha = Piece.Timer > 0 ? Math.Max(0.7f, strength) * Math.Min(1, beat * 1.6f) : 0;
        glow.Scale = new Vector2(1.3f - (0.5f * beat));
    }
}
