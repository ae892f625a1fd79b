/*
 * Keeps a UFO hovering over its seat by working out its position afresh each frame from the seat,
 * a shrinking hop offset and a bobbing sine.
 */
using Vivevu.Engine;
using Vivevu.Puzzle.Board;
using Vivevu.Rules.Puzzle;

namespace Vivevu.Puzzle.Covers;

/// <summary>A UFO that hovers over its bubble.</summary>
public sealed class PazzleUFO(PazzleBubble seat) : Sprite("piece_ufo")
{
    private const float Height = 16;

    // The way back to the last seat, which the hop uses up.
    private Vector2 behind;
    private float age;

    public PazzleBubble Seat { get; private set; } = seat;

    public void MoveToNearBubble(PazzleBubble next)
    {
        var way = (Seat.Position - next.Position).ToPixels();
        (Seat, behind) = (next, way);
        // At share 0 the offset cancels the change of seat, so nothing jumps: from x 0 to x 100,
        // way is -100, and at share 0.5 the UFO is at 50.
        this.Change(Const.ufoHopTime, share => behind = way * (1 - share), Ease.InOutQuad);
    }

    public void OnBreakUFO() => this.ScaleTo(0, 0.3f, Ease.InBack).Then(Destroy);

    public override void LateUpdate(float seconds)
    {
        age += seconds;
        Hover();
    }

    protected override void OnCreated() => Hover();

    private void Hover()
        => Position = Seat.Position.ToPixels() + behind + new Vector2(0, Height + (MathF.Sin(age * 3) * 4));
}
