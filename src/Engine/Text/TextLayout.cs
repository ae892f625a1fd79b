namespace Vivevu.Engine;

/// <summary>Letters in lines. It needs no graphics card, so screens can be laid out anywhere.</summary>
internal sealed class TextLayout
{
    private const float SmallestScale = 0.4f;

    // Japanese letters look centred when their pen line lies this much below the middle of their line.
    private const float PenBelowMiddle = 0.36f;

    // The game's texts have spaces between phrases. A line that is as full as this ends with one, not within a word.
    private const float FullEnough = 0.65f;

    // A longer text is read as a paragraph, whose lines should be full.
    private const int MostBalanced = 4;

    private readonly List<Letter> letters = [];
    private readonly List<Line> lines = [];
    private float alignment;
    private bool keepsPhrases;

    public List<Letter> Letters => letters;

    /// <summary>Width and height of the whole text.</summary>
    public Vector2 Size { get; private set; }

    /// <summary>How much the letters were made smaller to fit: 1 is not at all.</summary>
    public float Scale { get; private set; } = 1;

    /// <summary>Finds lines and places. Letters grow smaller before a word breaks or the text leaves its space.</summary>
    /// <param name="width">Where lines break; no limit if it is 0.</param>
    /// <param name="height">What the text should fit into; no limit if it is 0.</param>
    /// <param name="spacing">The height of a line, in shares of its largest letter.</param>
    /// <param name="align">Where short lines lie, from 0 at the left to 1 at the right.</param>
    public void Arrange(float width, float height, float spacing, float align)
    {
        Scale = 1;

        while (!Fits(phrases: true) && !Fits(phrases: false) && Scale > SmallestScale)
            Scale -= 0.04f;

        if (align == 0.5f && width > 0 && lines.Count is > 1 and <= MostBalanced)
            Balance(width / Scale, spacing);

        Size *= Scale;
        Place(align);

        bool Fits(bool phrases)
        {
            keepsPhrases = phrases;
            return BreakLines(width / Scale, spacing) && (height <= 0 || lines.Count == 1 || Size.Y * Scale <= height + 0.5f);
        }
    }

    /// <summary>
    /// The places of some letters, one for each line that they are on, from the text's upper left corner. Without a
    /// letter it is the gap where a caret stands.
    /// </summary>
    public void FindBoxes(int start, int end, List<Box> boxes)
    {
        boxes.Clear();
        var top = 0f;

        for (var i = 0; i < lines.Count; i++)
        {
            var line = lines[i];
            var height = line.Height * Scale;

            // The gap between two lines belongs to the lower one.
            var isLast = i == lines.Count - 1 || lines[i + 1].Start > end;
            var isIn = start == end ? line.Start <= start && isLast : line.Start < end && line.End > start;

            if (isIn)
            {
                var left = EdgeOf(line, Math.Max(start, line.Start));
                boxes.Add(new Box(new(left, top - height), new(EdgeOf(line, Math.Min(end, line.End)) - left, height)));
            }

            top -= height;

            if (isIn && isLast)
                break;
        }
    }

    /// <summary>The letter before which a caret would stand that is put at a place.</summary>
    public int FindGap(Vector2 place)
    {
        var top = 0f;

        for (var i = 0; i < lines.Count; i++)
        {
            var line = lines[i];
            top -= line.Height * Scale;

            if (place.Y < top && i < lines.Count - 1)
                continue;

            // Behind the last letter of a line that goes on, the caret would stand in the next one.
            var end = i < lines.Count - 1 && lines[i + 1].Start == line.End ? line.End - 1 : line.End;
            var gap = line.Start;

            while (gap < end && letters[gap].Pen.X + (letters[gap].Advance / 2) < place.X)
                gap++;

            return gap;
        }

        return 0;
    }

    /// <summary>The text of each line, spaces at its end included.</summary>
    internal IEnumerable<string> TellLines()
        => lines.Select(line => string.Concat(letters[line.Start..line.End].Select(letter => char.ConvertFromUtf32(letter.Code))));

    /// <summary>Finds the lines. False if a word had to be broken for it.</summary>
    private bool BreakLines(float width, float spacing)
    {
        lines.Clear();
        var keptWords = true;
        var start = 0;
        var lastBreak = 0;
        var lastPhrase = 0;
        var widthToPhrase = 0f;
        var pen = 0f;

        for (var i = 0; i < letters.Count; i++)
        {
            if (letters[i].Code == '\n')
            {
                AddLine(start, i, spacing);
                (start, lastBreak, pen) = (i + 1, i + 1, 0);
                continue;
            }

            if (i > start && LineBreaks.MayBreak(letters[i - 1].Code, letters[i].Code))
            {
                lastBreak = i;

                if (letters[i - 1].EndsPhrase)
                    (lastPhrase, widthToPhrase) = (i, pen);
            }

            pen += letters[i].Advance;

            // A hair of tolerance, since a text must fit into the width that it was measured with.
            if (width <= 0 || pen <= width + 0.01f || letters[i].IsSpace || i == start)
                continue;

            if (lastBreak <= start)
            {
                keptWords = false;
                lastBreak = i;
            }
            else if (keepsPhrases && lastPhrase > start && widthToPhrase > width * FullEnough)
            {
                lastBreak = lastPhrase;
            }

            AddLine(start, lastBreak, spacing);
            start = lastBreak;
            i = start - 1;
            pen = 0;
        }

        AddLine(start, letters.Count, spacing);
        Size = Vector2.Zero;

        foreach (var line in lines)
            Size = new Vector2(Math.Max(Size.X, line.Width), Size.Y + line.Height);

        return keptWords;
    }

    /// <summary>Makes centred lines nearly equal, so that no single letter is left for the last one.</summary>
    private void Balance(float width, float spacing)
    {
        var count = lines.Count;
        var (tooNarrow, enough) = (width / 2, width);

        for (var i = 0; i < 6; i++)
        {
            var middle = (tooNarrow + enough) / 2;

            if (BreakLines(middle, spacing) && lines.Count == count)
                enough = middle;
            else
                tooNarrow = middle;
        }

        BreakLines(enough, spacing);
    }

    private void AddLine(int start, int end, float spacing)
    {
        var (width, seen, size) = (0f, 0f, 0f);

        for (var i = start; i < end; i++)
        {
            width += letters[i].Advance;
            size = Math.Max(size, letters[i].Size);

            if (!letters[i].IsSpace)
                seen = width;
        }

        // An empty line is as high as the letter before it.
        if (size == 0 && letters.Count > 0)
            size = letters[Math.Clamp(start - 1, 0, letters.Count - 1)].Size;

        lines.Add(new Line(start, end, seen, size * spacing, size));
    }

    private float EdgeOf(Line line, int letter)
        => letter < line.End ? letters[letter].Pen.X
        : line.End > line.Start ? letters[line.End - 1].Pen.X + letters[line.End - 1].Advance
        : Size.X * alignment;

    private void Place(float align)
    {
        alignment = align;
        var top = 0f;

        foreach (var line in lines)
        {
            var x = ((Size.X / Scale) - line.Width) * align;
            var y = top - (line.Height / 2) - (line.LetterSize * PenBelowMiddle);

            for (var i = line.Start; i < line.End; i++)
            {
                var letter = letters[i];
                letters[i] = letter with { Pen = new Vector2(x, y) * Scale, Glyph = null, Size = letter.Size * Scale };
                x += letter.Advance;
            }

            top -= line.Height;
        }
    }

    private readonly record struct Line(int Start, int End, float Width, float Height, float LetterSize);
}
