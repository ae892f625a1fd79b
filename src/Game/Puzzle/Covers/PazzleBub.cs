using Vivevu.Engine;

namespace Vivevu.Puzzle.Covers;

/// <summary>A bud on a vine, which hides the bubble behind it.</summary>
public sealed class PazzleBub() : Sprite("piece_ivy_bud")
{
    /// <summary>Bursts into flower, and withers.</summary>
    public void SetBreakAnim()
    {
        Source = "piece_ivy_bud_open";
        this.ScaleTo(1.3f, 0.3f, Ease.OutBack).Then(() => this.ScaleTo(0, 0.5f, Ease.InBack).Delayed(0.9f));
    }
}
