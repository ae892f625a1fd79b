using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>A button that darkens with all that stands on it.</summary>
public sealed class ButtonMultiGraphic(Action? clicked = null) : Button(clicked)
{
    private const float FadeTime = 0.1f;

    private static readonly Color pressed = new(200, 185, 215);
    private static readonly Color disabled = new(150, 140, 170);

    private Color goal = Color.White;

    public override void Update(float seconds)
    {
        base.Update(seconds);

        foreach (var child in Children)
            Follow(child);
    }

    protected override void ShowState() => goal = !IsEnabled ? disabled : IsPressed ? pressed : Color.White;

    private void Follow(Node node)
    {
        if (node.Tint != goal)
            node.Tint = Color.Lerp(node.Tint, goal, Math.Min(GameTime.Step / FadeTime * 2, 1));

        foreach (var child in node.Children)
            Follow(child);
    }
}
