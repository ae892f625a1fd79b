using Vivevu.Engine;
using Vivevu.Rules.Puzzle;

namespace Vivevu.Puzzle.Pieces;

/// <summary>A lost child's cage shines, and rattles now and then: on a full board the goal has to be seen first.</summary>
public sealed class LostChildMotion : PieceMotion
{
    private const float Period = 2.4f;
    private const float RattleShare = 0.25f;

    private readonly string? shut;
    private readonly Sprite halo;

    public LostChildMotion(PazzleBubble piece, Sprite body)
        : base(piece, body)
    {
        shut = body.Source;
        halo = body.Add(new Sprite("piece_halo") { Position = new(0, -4) });
    }

    public override void Update(float seconds)
    {
        base.Update(seconds);

        var share = Age / Period % 1;
        var rattle = Ease.Wave(Math.Min(1, share / RattleShare));

        halo.IsActive = Body.Source == shut;
        halo.Rotation = -20 * Age;
        halo.Scale = new Vector2(1 + (0.04f * MathF.Sin(share * MathF.Tau)));
        Body.Rotation = 9 * rattle * MathF.Sin(Age * 26);
        Body.Scale = new Vector2(1 + (0.1f * rattle));
    }
}
