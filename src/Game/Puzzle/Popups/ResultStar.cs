using Vivevu.Engine;

namespace Vivevu.Puzzle.Popups;

/// <summary>A star of the result: fills from below, then turns once in a ring of light.</summary>
public sealed class ResultStar : Node
{
    private const float ShineTime = 0.35f;

    private readonly Sprite star;
    private readonly Sprite ring;

    public ResultStar(float size)
    {
        Size = new(size);
        Children =
        [
            new Sprite("icon_star_off") { FillsParent = true },
            ring = new Sprite("ring") { FillsParent = true, Alpha = 0, IsLight = true },
            star = new Sprite("icon_star") { FillsParent = true, Filling = Filling.FromBottom, Amount = 0 },
        ];
    }

    /// <summary>From 0, not won, to 1.</summary>
    public float Share
    {
        get => star.Amount;
        set => star.Amount = value;
    }

    public void Shine() => this.Change(ShineTime, share =>
    {
        star.Rotation = 360 * (1 - share);
        star.Scale = new Vector2(1 + (0.3f * (1 - share)));
        ring.Scale = new Vector2(0.6f + (1.4f * share));
        ring.Alpha = 1 - share;
    });
}
