using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Units;

/// <summary>The level or the skill level on paper: what it was, an arrow, what it becomes, and its bar.</summary>
public sealed class GrowthRow : Node
{
    public GrowthRow(bool isSkill, int width)
    {
        Size = new(width, 112);
        Add(Placing.Text(isSkill ? "スキルLv." : "レベル", TextStyles.Note, 2, 24, 116));
        Before = Add(new Label("", TextStyles.Body) { Pivot = Corner.Right }.At(width * 0.56f, 24));
        Add(new Label("→", TextStyles.Large.In(Palette.Arrow)).At(width * 0.62f, 24));
        Reached = Add(new Label("", TextStyles.Body) { Pivot = Corner.BottomLeft, LineSpacing = 1, Align = Corner.BottomLeft });
        Reached.At(width * 0.68f, 38);
        Bar = UnitResources.CreateProgress(this);
        Bar.init(width, 30, 0, -8, posionType: false, isActive: true);

        if (isSkill)
            Bar.changOrangeBar();
    }

    public Label Before { get; }

    public Label Reached { get; }

    public UnitProgress Bar { get; }

    /// <summary>A level that has risen stands large and red.</summary>
    public void ShowAfter(string text, bool isHigher) => Reached.Text = isHigher ? $"<color=red><size=34>{text}</size></color>" : text;

    /// <summary>Lets the new level jump, to catch the eye.</summary>
    public void Stress() => Reached.Swell(by: 0.25f, seconds: 0.3f);
}
