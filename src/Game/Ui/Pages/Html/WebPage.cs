namespace Vivevu.Ui.Pages;

/// <summary>What a page of the server holds, ready to be shown. It can't do anything by itself.</summary>
/// <param name="Address">Where it came from.</param>
/// <param name="Message">A word for the popup that shows the page, or none.</param>
public sealed record WebPage(Uri Address, string Title, string? Message, IReadOnlyList<PageBlock> Blocks);

/// <summary>A part of a page, which stands below the one before it.</summary>
public abstract record PageBlock;

/// <param name="Words">With the marks that a label reads.</param>
/// <param name="Marker">What stands before an item of a list.</param>
public sealed record PageText(PageTextKind Kind, string Words, IReadOnlyList<PageLink> Links, string Marker = "") : PageBlock
{
    public string PlainWords => Engine.TextMarks.Remove(Words);

    /// <summary>The address to which the whole text leads, if nothing else stands beside its link.</summary>
    public Uri? OnlyLink => Links is [{ Start: 0 } link] && link.End == PlainWords.EnumerateRunes().Count() ? link.Address : null;
}

public enum PageTextKind
{
    Title,
    Heading,
    Paragraph,
    Item,

    /// <summary>Something to note down, in large letters.</summary>
    Figure,
}

/// <summary>Letters that lead to another page.</summary>
public readonly record struct PageLink(Uri Address, int Start, int End);

public sealed record PageRow(IReadOnlyList<PageText> Cells, bool IsHeading) : PageBlock;

/// <param name="Words">What it shows, for those who don't see it.</param>
public sealed record PagePicture(Uri Address, string Words) : PageBlock;

public sealed record PageRule : PageBlock;
