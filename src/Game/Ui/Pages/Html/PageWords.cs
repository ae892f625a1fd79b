using System.Text;

namespace Vivevu.Ui.Pages;

/// <summary>Gathers the text of one block: spaces run together, and links know their letters.</summary>
internal sealed class PageWords
{
    private readonly StringBuilder text = new();
    private readonly List<PageLink> links = [];
    private int letters;
    private bool hasSpace;
    private bool isLineStart = true;

    public void Add(string words)
    {
        foreach (var letter in words.EnumerateRunes())
        {
            if (letter.Value is ' ' or '\t' or '\r' or '\n' or '\f')
            {
                hasSpace = !isLineStart;
                continue;
            }

            AddSpace();

            // A plain bracket could be taken for a mark.
            text.Append(letter.Value == '<' ? "＜" : letter.ToString());
            letters++;
            isLineStart = false;
        }
    }

    public void BreakLine()
    {
        text.Append('\n');
        letters++;
        (hasSpace, isLineStart) = (false, true);
    }

    /// <summary>Opens or closes a mark, such as "b" and "/b".</summary>
    public void Mark(string mark)
    {
        if (!mark.StartsWith('/'))
            AddSpace();

        text.Append('<').Append(mark).Append('>');
    }

    /// <summary>The place where a link begins.</summary>
    public int BeginLink()
    {
        AddSpace();
        return letters;
    }

    public void EndLink(Uri address, int start)
    {
        if (letters > start)
            links.Add(new(address, start, letters));
    }

    /// <summary>Hands out what was gathered and begins anew; null if there is nothing to read.</summary>
    public (string Words, IReadOnlyList<PageLink> Links)? Take()
    {
        var words = text.ToString().TrimEnd('\n');
        var hasLetters = words.Length > 0 && letters > 0;
        (string, IReadOnlyList<PageLink>)? result = hasLetters ? (words, [.. links]) : null;
        text.Clear();
        links.Clear();
        (letters, hasSpace, isLineStart) = (0, false, true);
        return result;
    }

    private void AddSpace()
    {
        if (hasSpace)
        {
            text.Append(' ');
            letters++;
        }

        hasSpace = false;
    }
}
