/*
 * Builds a drop-down from an accordion head, which shows the caption, and a clipped sheet with a
 * grid of option buttons. A tap on an option only reports its index through the callback; the
 * caption and the mark stay as they are until the owner calls Show. The owner also closes the
 * head, as the control does not fold itself in after a choice.
 */
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Units;

/// <summary>Shows the chosen option, and folds all of them out over what lies below it.</summary>
public sealed class FoldOutChoice : Node
{
    private const float HeadHeight = 76;
    private const float Margin = 14;

    private readonly Sprite face;
    private readonly Label caption;
    private readonly OptionButton[] options;
    private readonly IReadOnlyList<string> texts;

    public FoldOutChoice(IReadOnlyList<string> texts, float width, int columns, Action<int> chosen)
    {
        this.texts = texts;
        Size = new(width, HeadHeight);

        var cell = new Vector2((width - (2 * Margin)) / columns, 76);
        // Integer division rounds the number of rows up: 7 texts in 2 columns give (7 + 1) / 2 = 4
        // rows, so the sheet is 4 × 76 + 28 = 332 high.
        var box = new Vector2(width, (((texts.Count + columns - 1) / columns) * cell.Y) + (2 * Margin));
        options = [.. texts.Select((text, at) => new OptionButton(text, () => chosen(at)) { Size = cell - new Vector2(4) })];

        var grid = new Grid { Columns = columns, CellSize = cell, Children = [.. options] };
        var sheet = new Sprite("sheet") { Size = box, CatchesTouch = true, Children = [grid] };
        var window = Add(new ClipFrame { Anchor = Corner.Bottom, Pivot = Corner.Top, Size = box, Children = [sheet] });
        var arrow = new Node
        {
            Anchor = Corner.Right,
            Position = new(-36, 0),
            Children = [new Sprite("arrow_right") { Size = new(36), Fit = Fit.Inside, Rotation = -90 }],
        };

        Head = Add(new Accordion { contents = sheet, viewport = window, arrowIcon = arrow, timeCurve = Ease.OutCubic, FillsParent = true });
        face = Head.Add(new Sprite("input") { FillsParent = true });
        caption = face.Add(Placing.Text("", TextStyles.Body, 26, HeadHeight / 2, width - 84));
        face.Add(arrow);
    }

    public Accordion Head { get; }

    public bool IsEnabled
    {
        get => Head.IsEnabled;
        set => (Head.IsEnabled, face.Alpha) = (value, value ? 1 : 0.45f);
    }

    public void Show(int chosen)
    {
        // The index is clamped for the caption only, so one out of range shows the nearest text
        // and marks no option. The list needs at least one text, since Math.Clamp throws when the
        // upper bound is below the lower.
        caption.Text = texts[Math.Clamp(chosen, 0, texts.Count - 1)];

        for (var at = 0; at < options.Length; at++)
            options[at].IsChosen = at == chosen;
    }
}
