using System.Collections;
using Vivevu.Engine;
using Vivevu.Puzzle.Board;
using Vivevu.Rules.Puzzle;

namespace Vivevu.Puzzle.Covers;

/// <summary>One vine. It follows its place in the rules, and its buds sway.</summary>
public sealed class Vine : Node
{
    // Of the two seconds that a cut vine has left.
    private const float FlowerTime = 1.2f;
    private const float FadeTime = 0.8f;

    private const float CellWidth = Const.bubbleSizeX * FieldUnits.Pixels;

    private readonly PazzleIvy ivy;
    private readonly float height;
    private readonly List<PazzleBub> buds = [];
    private float age;
    private float push;
    private float lastBack;

    public Vine(PazzleArray board, PazzleIvy ivy)
    {
        this.ivy = ivy;
        height = board.MathPosition(0, ivy.PosY).Y * FieldUnits.Pixels;
        Scale = new(board.BubbleScale);

        // From its tip, one cell beyond the middle of the board, back into its wall.
        Vector2 Place(int cell) => new((1 - cell) * CellWidth * (ivy.IsRight ? -1 : 1), 0);
        Add(new Sprite("piece_ivy") { IsFlippedX = ivy.IsRight, Position = Place(PazzleIvy.Length / 2) });

        foreach (var bud in ivy.Buds)
            buds.Add(Add(new PazzleBub { Position = Place(bud) }));

        Settle();
    }

    /// <summary>The buds burst into flower, and then the vine fades away.</summary>
    public IEnumerator IESetBreakAnim()
    {
        foreach (var bud in buds)
            bud.SetBreakAnim();

        yield return Wait.Seconds(FlowerTime);
        yield return this.FadeTo(0, FadeTime);
        Destroy();
    }

    public override void Update(float seconds)
    {
        age += seconds;

        // Buds lean against the motion of their vine.
        var lean = Math.Clamp((ivy.Back - lastBack) * 300, -25, 25);
        push = MathHelper.Lerp(push, lean, Math.Min(1, seconds * 10));
        lastBack = ivy.Back;

        for (var i = 0; i < buds.Count; i++)
            buds[i].Rotation = (MathF.Sin((age * 1.7f) + (i * 1.3f)) * 5) + (ivy.IsRight ? push : -push);

        Settle();
    }

    private void Settle()
        => Position = new Vector2(ivy.Back * FieldUnits.Pixels * (ivy.IsRight ? 1 : -1), height);
}
