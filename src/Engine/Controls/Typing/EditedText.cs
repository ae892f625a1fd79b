namespace Vivevu.Engine;

/// <summary>What a <see cref="TextInput"/> shows: letters, caret and selection, moved so that the caret stays in sight.</summary>
internal sealed class EditedText : Node
{
    private const float BlinkTime = 0.5f;
    private const float CaretWidth = 3;
    private const char Secret = '●';

    private static readonly Color caretColour = new(240, 112, 46);
    private static readonly Color selectionColour = new(255, 200, 61);

    private readonly TextEditor editor;
    private readonly Marker caret;
    private readonly Marker selection;
    private readonly Marker composed;
    private float age;

    public EditedText(TextEditor editor, float fontSize)
    {
        this.editor = editor;
        Anchor = Pivot = Corner.Left;

        Children =
        [
            selection = new Marker { Tint = selectionColour },
            Letters = new Label("", fontSize) { Pivot = Corner.Left, HasMarks = false },
            composed = new Marker { Tint = caretColour },
            caret = new Marker { Tint = caretColour },
        ];
    }

    public Label Letters { get; }

    public bool IsSecret { get; set; }

    /// <summary>The editor's text as the player may see it.</summary>
    public string Seen => IsSecret ? new string(Secret, editor.Text.Length) : editor.Text;

    public Box CaretInWorld
        => caret.Boxes is [var box, ..] ? box with { Min = caret.ToWorld(box.Min) } : new Box(WorldPosition, Vector2.Zero);

    private float LineHeight => Letters.FontSize * Letters.LineSpacing;

    /// <summary>The corner of the field at which the text begins.</summary>
    public void HangOn(Vector2 corner) => Anchor = Pivot = Letters.Pivot = Letters.Align = corner;

    /// <summary>The caret shows while it moves.</summary>
    public void RestartBlink() => age = 0;

    /// <param name="composing">What an input method is still working on; it stands at the caret.</param>
    /// <param name="window">The size of the field.</param>
    public void Show(string composing, bool hasFocus, Vector2 window)
    {
        var room = window - new Vector2(CaretWidth * 2, 0);
        Letters.MaxWidth = editor.HasLines ? room.X : 0;
        Letters.Text = Seen.Insert(editor.Caret, composing);

        var start = LettersBefore(editor.Caret);
        var end = start + Count(composing);
        var selectionEnd = editor.SelectionStart + editor.SelectionLength;
        Mark(caret, end, end, Letters.FontSize * 1.2f);
        Mark(composed, start, end, CaretWidth, below: Letters.FontSize * 0.6f);
        Mark(selection, LettersBefore(editor.SelectionStart), LettersBefore(selectionEnd), Letters.FontSize * 1.3f);

        var gap = caret.Boxes[0];
        caret.Boxes[0] = gap with { Size = new(CaretWidth, gap.Size.Y) };
        caret.IsActive = hasFocus && age % (BlinkTime * 2) < BlinkTime;
        composed.IsActive = composing.Length > 0;
        selection.IsActive = hasFocus && editor.SelectionLength > 0;

        Position = editor.HasLines ? new(0, ShiftUp(gap, room.Y)) : new(hasFocus ? ShiftRight(gap, room.X) : 0, 0);
    }

    /// <summary>The place in the editor's text that lies under a place in the world.</summary>
    public int PlaceAt(Vector2 worldPlace)
    {
        var place = 0;

        // Characters of two units are one letter.
        for (var letters = Letters.FindGap(Letters.ToLocal(worldPlace)); letters > 0 && place < editor.Text.Length; letters--)
            place += char.IsHighSurrogate(editor.Text[place]) ? 2 : 1;

        return place;
    }

    /// <summary>The place one line above the caret (1) or below it (-1).</summary>
    public int PlaceInNextLine(int up) => PlaceAt(Letters.ToWorld(caret.Boxes[0].Centre + new Vector2(0, up * LineHeight)));

    public override void Update(float seconds) => age += GameTime.Step;

    // A long text moves as far as the caret needs, and no further.
    private float ShiftUp(Box gap, float height)
    {
        var top = -gap.Centre.Y - (LineHeight / 2);
        return Math.Max(Math.Max(Math.Min(Position.Y, top), top + LineHeight - height), 0);
    }

    private float ShiftRight(Box gap, float width)
    {
        var shift = Math.Clamp(Position.X, -gap.Left, Math.Max(width - gap.Left, -gap.Left));
        return Math.Clamp(shift, Math.Min(width - Letters.TextSize.X, 0), 0);
    }

    /// <summary>Lays bars of some height over letters, or below their middle.</summary>
    private void Mark(Marker marker, int start, int end, float height, float below = 0)
    {
        Letters.FindBoxes(start, end, marker.Boxes);

        for (var i = 0; i < marker.Boxes.Count; i++)
        {
            var box = marker.Boxes[i];

            // An empty text has no height of its own.
            var middle = editor.HasLines && Letters.Text.Length == 0 ? -LineHeight / 2 : box.Centre.Y;
            marker.Boxes[i] = new Box(new(box.Left, middle - below - (height / 2)), new(box.Size.X, height));
        }
    }

    private int LettersBefore(int place) => Count(editor.Text.AsSpan(0, place));

    private static int Count(ReadOnlySpan<char> text)
    {
        var letters = 0;

        foreach (var _ in text.EnumerateRunes())
            letters++;

        return letters;
    }

    /// <summary>Bars behind or below letters.</summary>
    private sealed class Marker : Node
    {
        public List<Box> Boxes { get; } = [];

        public override void Draw(Canvas canvas)
        {
            foreach (var box in Boxes)
                canvas.Fill(box, Tint);
        }
    }
}
