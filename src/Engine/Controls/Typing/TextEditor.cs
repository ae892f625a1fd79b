namespace Vivevu.Engine;

/// <summary>A text that is being written: its caret, its selection, and what it lets in.</summary>
public sealed class TextEditor
{
    public string Text { get; private set; } = "";

    /// <summary>The place between two characters where typing goes on.</summary>
    public int Caret { get; private set; }

    /// <summary>The other end of the selection; equal to the caret if nothing is selected.</summary>
    public int Anchor { get; private set; }

    /// <summary>The most UTF-16 units that the text can have.</summary>
    public int MaxLength { get; set; } = int.MaxValue;

    /// <summary>Off, line breaks stay outside.</summary>
    public bool HasLines { get; set; }

    /// <summary>
    /// Asked for each character with the text and the place where it would stand. Gives back the character to take
    /// in its stead, or '\0' to drop it.
    /// </summary>
    public Func<string, int, char, char>? Validate { get; set; }

    public int SelectionStart => Math.Min(Caret, Anchor);

    public int SelectionLength => Math.Abs(Caret - Anchor);

    public string Selected => Text.Substring(SelectionStart, SelectionLength);

    public void SetText(string text)
    {
        Text = text;
        Caret = Anchor = text.Length;
    }

    /// <summary>Puts text in the place of the selection.</summary>
    public void Insert(string text)
    {
        DeleteSelection();

        for (var i = 0; i < text.Length; i++)
        {
            // Two units that make one character come in together or not at all.
            var isPair = i + 1 < text.Length && char.IsSurrogatePair(text[i], text[i + 1]);
            var units = text.Substring(i, isPair ? 2 : 1);
            i += units.Length - 1;

            var allowed = string.Concat(units.Select(Allow));

            if (allowed.Contains('\0') || Text.Length + allowed.Length > MaxLength)
                continue;

            Text = Text.Insert(Caret, allowed);
            Anchor = Caret += allowed.Length;
        }
    }

    /// <summary>Deletes the selection, or the character before or behind the caret.</summary>
    public void Delete(bool forward)
    {
        if (SelectionLength == 0)
            Caret = Next(forward ? 1 : -1);

        DeleteSelection();
    }

    /// <summary>Moves the caret by one character; without selecting, a selection ends at its edge first.</summary>
    public void Step(int direction, bool selects)
    {
        if (!selects && SelectionLength > 0)
            MoveTo(direction < 0 ? SelectionStart : SelectionStart + SelectionLength, selects: false);
        else
            MoveTo(Next(direction), selects);
    }

    public void MoveTo(int place, bool selects)
    {
        Caret = Math.Clamp(place, 0, Text.Length);

        if (Caret > 0 && Caret < Text.Length && char.IsLowSurrogate(Text[Caret]))
            Caret--;

        if (!selects)
            Anchor = Caret;
    }

    public void SelectAll()
    {
        Anchor = 0;
        Caret = Text.Length;
    }

    private char Allow(char unit)
    {
        if (HasLines && unit == '\n')
            return unit;

        return char.IsControl(unit) ? '\0' : Validate?.Invoke(Text, Caret, unit) ?? unit;
    }

    private void DeleteSelection()
    {
        Text = Text.Remove(SelectionStart, SelectionLength);
        Caret = Anchor = SelectionStart;
    }

    private int Next(int direction)
    {
        var place = Math.Clamp(Caret + direction, 0, Text.Length);
        return place > 0 && place < Text.Length && char.IsLowSurrogate(Text[place]) ? place + direction : place;
    }
}
