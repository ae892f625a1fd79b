namespace Vivevu.Engine;

/// <summary>
/// Shows a text in the colour of its tint. It is as large as its text until it is given a size; then lines break at
/// its width, and letters shrink if the text doesn't fit.
/// </summary>
public class Label : Node
{
    // The line round a letter lies half below it. Its width is in shares of the font size.
    private const float OutlineWidth = 0.2f;

    private readonly TextLayout layout = new();
    private string text;
    private float fontSize;
    private FontWeight weight = FontWeight.Heavy;
    private Vector2 align = Corner.Centre;
    private float lineSpacing = 1.4f;
    private float maxWidth;
    private bool hasMarks = true;
    private int seenFonts;
    private Vector2 arrangedFor = new(-1);

    public Label(string text = "", float fontSize = 25)
    {
        this.text = text;
        this.fontSize = fontSize;
    }

    public Label(string text, TextStyle style)
        : this(text, style.Size)
        => (Tint, Outline, weight) = (style.Colour, style.Outline, style.Weight);

    public string Text
    {
        get => text;
        set => Change(ref text, value);
    }

    /// <summary>The height of a Japanese letter.</summary>
    public float FontSize
    {
        get => fontSize;
        set => Change(ref fontSize, value);
    }

    public FontWeight Weight
    {
        get => weight;
        set => Change(ref weight, value);
    }

    /// <summary>Where the text lies in its rectangle; see <see cref="Corner"/>.</summary>
    public Vector2 Align
    {
        get => align;
        set => Change(ref align, value);
    }

    /// <summary>From line to line, in shares of the font size.</summary>
    public float LineSpacing
    {
        get => lineSpacing;
        set => Change(ref lineSpacing, value);
    }

    /// <summary>Where lines break while the label has no size of its own; 0 for no limit.</summary>
    public float MaxWidth
    {
        get => maxWidth;
        set => Change(ref maxWidth, value);
    }

    /// <summary>Off, the text shows exactly as it stands: for names and messages that players have typed.</summary>
    public bool HasMarks
    {
        get => hasMarks;
        set => Change(ref hasMarks, value);
    }

    /// <summary>The colour of the line round each letter, or none.</summary>
    public Color? Outline { get; set; }

    /// <summary>Width and height of the text itself.</summary>
    public Vector2 TextSize
    {
        get
        {
            Arrange();
            return layout.Size;
        }
    }

    public override string Words => hasMarks ? TextMarks.Remove(text) : text;

    protected override Vector2 NaturalSize => TextSize;

    /// <summary>The text's upper left corner.</summary>
    private Vector2 TextCorner
    {
        get
        {
            var rect = Rect;
            var place = rect.Min + ((rect.Size - layout.Size) * align);
            return new Vector2(place.X, place.Y + layout.Size.Y);
        }
    }

    public override void Draw(Canvas canvas)
    {
        Arrange();
        canvas.DrawText(layout, TextCorner, Tint, Outline, OutlineWidth);
    }

    /// <summary>
    /// The places of some letters, seen from the pivot, one for each line that they are on; without a letter, the gap where
    /// a caret stands. Letters are counted as the player reads them, so marks are none.
    /// </summary>
    public void FindBoxes(int start, int end, List<Box> boxes)
    {
        Arrange();
        layout.FindBoxes(start, end, boxes);
        var corner = TextCorner;

        for (var i = 0; i < boxes.Count; i++)
            boxes[i] = boxes[i] with { Min = boxes[i].Min + corner };
    }

    /// <summary>The letter before which a caret would stand that is put at a place, seen from the pivot.</summary>
    public int FindGap(Vector2 place)
    {
        Arrange();
        return layout.FindGap(place - TextCorner);
    }

    private void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;

        field = value;
        arrangedFor = new Vector2(-1);
    }

    private void Arrange()
    {
        var space = HasOwnSize ? Size : new Vector2(maxWidth, 0);

        if (space == arrangedFor && seenFonts == Fonts.Version)
            return;

        arrangedFor = space;
        seenFonts = Fonts.Version;
        layout.Letters.Clear();
        layout.Letters.EnsureCapacity(text.Length);

        if (hasMarks)
            TextMarks.Read(text, fontSize, weight, layout.Letters);
        else
            TextMarks.ReadPlain(text, fontSize, weight, layout.Letters);

        layout.Arrange(space.X, space.Y, lineSpacing, align.X);
    }
}
