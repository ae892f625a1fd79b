using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>The buttons at the foot of a popup, side by side in one size. Add the cancelling one first: it stands at the left.</summary>
public sealed class ButtonRow : Row
{
    private const float Height = 96;
    private const float WidestButton = 340;

    // A button takes the size of its text from its height, also one that is hidden at first and not yet arranged.
    private static readonly Vector2 usualSize = new(WidestButton, Height);

    private readonly float width;

    public ButtonRow(float width)
    {
        this.width = width;
        Spacing = 20;
    }

    public GameButton Add(string text, ButtonTone tone, Action clicked) => Add(new GameButton(text, tone, clicked) { Size = usualSize });

    /// <summary>Adds the answer that pays or gives something up; see <see cref="GameButton.IsDecisive"/>.</summary>
    public GameButton AddDecisive(string text, ButtonTone tone, Action clicked)
        => Add(new GameButton(text, tone, clicked) { Size = usualSize, IsDecisive = true });

    /// <summary>Adds the button that the back key presses too: cancel, close, or the only answer to a notice.</summary>
    public GameButton AddBack(string text, Action clicked, ButtonTone tone = ButtonTone.Cream)
        => Add(new GameButton(text, tone, clicked) { Size = usualSize, AnswersBack = true });

    protected override Vector2 Measure(IReadOnlyList<Node> items)
    {
        for (var i = 0; i < items.Count; i++)
            items[i].Size = new Vector2(Math.Min(((width + Spacing) / items.Count) - Spacing, WidestButton), Height);

        return base.Measure(items);
    }
}
