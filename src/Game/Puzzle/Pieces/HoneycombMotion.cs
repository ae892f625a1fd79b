using Vivevu.Engine;
using Vivevu.Rules.Puzzle;

namespace Vivevu.Puzzle.Pieces;

/// <summary>A honeycomb trembles now and then, and shakes hard when it is hit.</summary>
public sealed class HoneycombMotion(PazzleBubble piece, Sprite body) : PieceMotion(piece, body)
{
    private const float Every = 3;
    private const float HumTime = 0.5f;

    private float anger;

    public override void React(string trigger) => anger = 1;

    public override void Update(float seconds)
    {
        base.Update(seconds);
        anger = Math.Max(0, anger - seconds);
        var hum = Age % Every < HumTime ? 2.5f : 0;
        Body.Rotation = (hum + (anger * 14)) * MathF.Sin(Age * 55);
    }
}
