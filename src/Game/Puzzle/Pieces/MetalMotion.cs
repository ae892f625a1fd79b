using Vivevu.Engine;
using Vivevu.Rules.Puzzle;

namespace Vivevu.Puzzle.Pieces;

/// <summary>A metal bubble lies still, and whirls while it moves.</summary>
public sealed class MetalMotion(PazzleBubble piece, Sprite body) : PieceMotion(piece, body)
{
    private const float Spin = 900;

    private System.Numerics.Vector2 place = piece.Position;

    public override void Update(float seconds)
    {
        Body.Rotation = place == Piece.Position ? 0 : Body.Rotation + (Spin * seconds);
        place = Piece.Position;
    }
}
