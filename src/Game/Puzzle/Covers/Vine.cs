using System.Collections;
using Vivevu.Engine;
using Vivevu.Puzzle.Board;
using Vivevu.Rules.Puzzle;

namespace Vivevu.Puzzle.Covers;

/// <summary>One vine. It follows its place in the rules, and its buds sway.</summary>
public sealed class Vine : Node
{
    private readonly PazzleIvy ivy;
    private readonly Vector2 home;
    private readonly List<PazzleBub> buds = [];
    private float age;
    private float push;
    private float lastBack;

    public Vine(PazzleArray board, PazzleIvy ivy)
    {
        this.ivy = ivy;

        // From the wall to the middle of the cells that it covers.
        var way = ivy.IsRight ? -1 : 1;
        var first = ivy.IsRight ? board.RowLength(ivy.PosY) - 1 : 0;
        var middle = first + (way * (PazzleIvy.Length / 2));
        home = board.MathPosition(middle, ivy.PosY).ToPixels();
        Scale = new(board.BubbleScale);
        Add(new Sprite("piece_ivy") { IsFlippedX = ivy.IsRight });

        foreach (var bud in ivy.Buds)
        {
            var place = (bud - (PazzleIvy.Length / 2)) * way * Const.bubbleSizeX * FieldUnits.Pixels;
            buds.Add(Add(new PazzleBub { Position = new(place, 0) }));
        }

        Settle();
    }

    /// <summary>The buds burst into flower, and then the vine fades away.</summary>
    public IEnumerator IESetBreakAnim()
    {
        foreach (var bud in buds)
            bud.SetBreakAnim();

        yield return Wait.Seconds(0.4f);
        yield return this.FadeTo(0, 0.6f);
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
        => Position = home + new Vector2(ivy.Back * FieldUnits.Pixels * (ivy.IsRight ? 1 : -1), 0);
}
