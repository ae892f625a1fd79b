/*
 * Animates both ends of a tunnel with one spring, whose X squeezes the entrance and whose Y pushes
 * the exit. React sets both parts, and Update applies the one that fits the kind of pot.
 */
using Vivevu.Engine;
using Vivevu.Puzzle.Board;
using Vivevu.Rules.Puzzle;

namespace Vivevu.Puzzle.Pieces;

/// <summary>A pot gulps when it swallows, and jerks back when it throws. One that is blocked has no colour.</summary>
public sealed class PotMotion(PazzleBubble piece, Sprite body) : PieceMotion(piece, body)
{
    private const float Recoil = 26;
    private const float Gulp = 0.3f;
    private const float Beckon = 2.5f;

    private readonly bool isExit = piece.Type != BubbleType.TunnelIn;
    private Spring jerk = new(speed: 3.2f, softness: 0.3f);

    public override void React(string trigger) => jerk.Value = new Vector2(Gulp, -Recoil);

    public override void Update(float seconds)
    {
        base.Update(seconds);
        jerk.Update(seconds);

        // An entrance never counts as blocked.
        var isBlocked = isExit && !Piece.isTunnelOut;
        var beckon = isBlocked ? 0 : Beckon * MathF.Sin(Age * 3);
        Body.Grey = isBlocked ? 0.85f : 0;
        Body.Position = new Vector2(0, isExit ? jerk.Value.Y + beckon : 0);
        // A fresh gulp of 0.3 makes the entrance 1.3 wide and 0.7 high; the factor turns Beckon's
        // 2.5 pixels into 0.025 of the height.
        Body.Scale = isExit ? Vector2.One : new Vector2(1 + jerk.Value.X, 1 - jerk.Value.X + (beckon * 0.01f));
    }
}
