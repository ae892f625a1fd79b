using Vivevu.Engine;
using Vivevu.Rules.Puzzle;

namespace Vivevu.Puzzle.Pieces;

/// <summary>Idle motions: a piece sways, breathes, floats or turns.</summary>
public sealed class RestingMotion(PazzleBubble piece, Sprite body) : PieceMotion(piece, body)
{
    private const float Period = 2.4f;

    /// <summary>Degrees to each side.</summary>
    public float Sway { get; init; }

    /// <summary>Share of its size by which it swells.</summary>
    public float Breath { get; init; }

    /// <summary>Pixels up and down.</summary>
    public float Lift { get; init; }

    /// <summary>Degrees in a second.</summary>
    public float Spin { get; init; }

    public override void Update(float seconds)
    {
        base.Update(seconds);
        var (sin, cos) = MathF.SinCos(Age / Period * MathF.Tau);
        Body.Rotation = (Sway * sin) + (Spin * Age);
        Body.Scale = new Vector2(1 + (Breath * cos), 1 + (Breath * sin));
        Body.Position = new Vector2(0, Lift * cos);
    }
}
