using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>What somebody says. The balloon is as large as its words, and its tip points down, or up.</summary>
public sealed class Balloon : Sprite
{
    private readonly Label label;
    private readonly Sprite tip;

    public Balloon(string text = "", float maxWidth = 420, bool pointsUp = false)
        : base("balloon")
    {
        label = Add(new Label(text, TextStyles.Body) { MaxWidth = maxWidth });
        tip = Add(new Sprite("balloon_tip")
        {
            Anchor = pointsUp ? Corner.Top : Corner.Bottom,
            Pivot = pointsUp ? Corner.Bottom : Corner.Top,
            Position = new(0, pointsUp ? -8 : 8),
            IsFlippedY = pointsUp,
        });
    }

    public string Text
    {
        get => label.Text;
        set => label.Text = value;
    }

    /// <summary>Where the tip sits, from the left edge (0) to the right one (1).</summary>
    public float Tip
    {
        set => tip.Anchor = new(value, tip.AnchorMin.Y);
    }

    protected override Vector2 NaturalSize => Vector2.Max(label.TextSize + new Vector2(56, 40), new(110, 84));
}
