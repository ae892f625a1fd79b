/*
 * Moves a balloon's picture every frame and picks its plaster from the life that the piece has
 * lost. The constructor and React push the wobble spring, and Update advances it and adds its
 * value to the scale, on top of a slow float.
 */
using Vivevu.Engine;
using Vivevu.Puzzle.Board;
using Vivevu.Rules.Puzzle;

namespace Vivevu.Puzzle.Pieces;

/// <summary>A balloon floats over its seven cells, wobbles at every hit, and wears a plaster for each.</summary>
public sealed class BalloonMotion : PieceMotion
{
    private readonly Sprite plaster;
    private Spring wobble = new(speed: 2.6f, softness: 0.16f);

    public BalloonMotion(PazzleBubble piece, Sprite body)
        : base(piece, body)
    {
        plaster = body.Add(new Sprite("piece_balloon_patch_1"));
        // Opposite signs make it wider as it gets flatter, so it seems to keep its volume.
        wobble.Value = new Vector2(0.12f, -0.12f);
    }

    public override void React(string trigger) => wobble.Value = new Vector2(0.2f, -0.2f);

    public override void Update(float seconds)
    {
        base.Update(seconds);
        wobble.Update(seconds);

        // Read from the piece every frame, so the plaster follows its life without a trigger. One
        // life lost gives the first patch; two or more give the second.
        var hits = Math.Clamp(PazzleBubble.FullBalloonLife - Piece.Balloon_Life, 0, 2);
        plaster.IsActive = hits > 0;
        plaster.Source = hits < 2 ? "piece_balloon_patch_1" : "piece_balloon_patch_2";

        var (sin, cos) = MathF.SinCos(Age * 1.6f);
        Body.Position = new Vector2(0, 3 * sin);
        Body.Rotation = 1.5f * cos;
        Body.Scale = Vector2.One + wobble.Value;
    }
}
