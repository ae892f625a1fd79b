using Vivevu.Engine;
using Vivevu.Rules.Puzzle;

namespace Vivevu.Puzzle.Pieces;

/// <summary>
/// A piece that announces its end: a hook unscrews itself, an unknown bubble whirls, both faster and brighter until it comes.
/// </summary>
public sealed class WindUpMotion(PazzleBubble piece, Sprite body, float length) : PieceMotion(piece, body)
{
    private const float Turns = 2;
    private const float Breath = 0.025f;

    private float? wound;

    public override void React(string trigger) => wound = 0;

    public override void Update(float seconds)
    {
        base.Update(seconds);
        wound += seconds / length;

        var share = Math.Min(wound ?? 0, 1);
        Body.Rotation = -360 * Turns * share * share;
        Body.Scale = new Vector2(1 + (Breath * MathF.Sin(Age * 2.6f)) + (0.25f * share));
        Body.Bleach = 0.7f * share * share;
    }
}
