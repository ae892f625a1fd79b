using Vivevu.Engine;
using Vivevu.Puzzle.Board;
using Vivevu.Rules.Puzzle;

namespace Vivevu.Puzzle.Covers;

/// <summary>One link of a chain. It trembles, and rattles down in its turn when the chain breaks.</summary>
public sealed class PazzleChain : Sprite
{
    private const float Slant = 60;
    private const float OpenTime = 0.2f;
    private const float RippleTime = 0.04f;
    private const float FallTime = 0.8f;
    private const float Gravity = 1500;

    private readonly PazzleManager play;
    private readonly Rules.Puzzle.Point cell;
    private readonly Vector2 home;
    private readonly int number;
    private float age;
    private float? broken;

    public PazzleChain(PazzleManager play, ChainMainType way, Rules.Puzzle.Point cell, int number)
        : base("piece_chain")
    {
        (this.play, this.cell, this.number) = (play, cell, number);
        home = Position = play.pazzle.MathPosition(cell.x, cell.y).ToPixels();
        Scale = new(play.pazzle.BubbleScale);
        Rotation = way == ChainMainType.ChainLeftDown ? Slant : way == ChainMainType.ChainRightDown ? -Slant : 0;
    }

    /// <summary>Waits for the keyhole to spring open, and for its turn.</summary>
    public void Break() => broken = -OpenTime - (RippleTime * number);

    public override void Update(float seconds)
    {
        age += seconds;

        if (broken is not { } time)
        {
            // A keyhole takes the place of the link under it.
            Alpha = play.pazzle[cell] is { isChainLock: true } ? 0 : 1;
            Position = home + new Vector2(0, MathF.Sin((age * 2.4f) + number) * 1.5f);
            return;
        }

        broken = time += seconds;

        if (time < 0)
            return;

        Source = "piece_chain_broken";
        Alpha = Math.Min(1, 2 * (1 - (time / FallTime)));
        Rotation += (number % 2 == 0 ? 400 : -400) * seconds;
        Position = home + new Vector2((number % 3 - 1) * 90 * time, (260 * time) - (Gravity * time * time / 2));

        if (time >= FallTime)
            Destroy();
    }
}
