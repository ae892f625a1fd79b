/*
 * Walks the tree of a parsed page and flattens it into one list of blocks, in reading order.
 * Running text gathers in a shared PageWords until something ends it; EndText then makes a block
 * of it, with the kind and marker that hold at that moment. So whatever begins a block of its own
 * must end the text before it changes that state or adds to the list. Controls join the form that
 * is being read, and PageView later shows the blocks.
 */
using System.Globalization;
using AngleSharp.Dom;
using AngleSharp.Html.Dom;
using AngleSharp.Html.Parser;
using Vivevu.Engine;

namespace Vivevu.Ui.Pages;

/// <summary>
/// Turns HTML into blocks that the game can show: headings, texts with links and colours, lists, tables, pictures and
/// simple forms. Scripts, styles and frames are left out, so a page runs nothing.
/// </summary>
public sealed class PageReader
{
    private readonly Uri address;
    private readonly Func<Uri, bool> mayReach;
    private readonly List<PageBlock> blocks = [];
    /// <summary>
    /// Text that was read but belongs to no block yet.
    /// </summary>
    private readonly PageWords words = new();
    /// <summary>
    /// The kind that the gathered text gets when it ends. ReadText sets it for an element and puts
    /// the old one back.
    /// </summary>
    private PageTextKind kind = PageTextKind.Paragraph;
    /// <summary>
    /// Stands before the text of a list item: a number or a dot at first, a space once the item's
    /// first text is out, and empty outside of items.
    /// </summary>
    private string marker = "";
    /// <summary>
    /// Set only while the children of a form are read. Its fields and buttons keep hold of it
    /// afterwards.
    /// </summary>
    private PageForm? form;

    /// <summary>
    /// Private, since the state above serves a single page; Read makes a new reader each time.
    /// </summary>
    private PageReader(Uri address, Func<Uri, bool> mayReach) => (this.address, this.mayReach) = (address, mayReach);

    /// <param name="html">The page as the server wrote it.</param>
    /// <param name="address">Where it came from; links are seen from there.</param>
    /// <param name="mayReach">Says where links, pictures and forms may lead. Others are plain text.</param>
    public static WebPage Read(string html, Uri address, Func<Uri, bool> mayReach)
    {
        var document = new HtmlParser().ParseDocument(html);
        var reader = new PageReader(address, mayReach);

        if (document.Body is { } body)
            reader.ReadChildren(body);

        // Text after the last block is still gathered here, and would be lost without this.
        reader.EndText();
        var title = document.Title ?? "";

        // The popup's ribbon already says what the page is called.
        if (reader.blocks is [PageText { Kind: PageTextKind.Title } first, ..] && first.PlainWords == title)
            reader.blocks.RemoveAt(0);

        // Null if the page has no such tag.
        var message = document.QuerySelector("meta[name=message]")?.GetAttribute("content");
        return new WebPage(address, title, message, reader.blocks);
    }

    /// <summary>
    /// Takes texts and elements in their order; other nodes, such as comments, are passed over.
    /// </summary>
    private void ReadChildren(INode parent)
    {
        foreach (var node in parent.ChildNodes)
        {
            if (node is IText text)
                words.Add(text.Data);
            else if (node is IElement element)
                ReadElement(element);
        }
    }

    private void ReadElement(IElement element)
    {
        switch (element.LocalName)
        {
            // Dropped with everything inside. Two of them are read elsewhere: the title from the
            // document, and options by ReadControl from their select.
            case "script" or "style" or "template" or "noscript" or "iframe" or "object" or "embed" or "svg" or "math" or "title"
                or "option":
                break;

            case "br":
                words.BreakLine();
                break;

            // These don't end the text, so "a <b>b</b> c" stays one block.
            case "b" or "strong" or "em" or "i" or "u" or "span" or "font" or "small" or "code" or "label" or "mark":
                ReadMarked(element);
                break;

            case "a":
                ReadLink(element);
                break;

            case "h1":
                ReadText(element, PageTextKind.Title);
                break;

            case "h2" or "h3" or "h4" or "h5" or "h6":
                ReadText(element, PageTextKind.Heading);
                break;

            case "output":
                ReadText(element, PageTextKind.Figure);
                break;

            case "ul" or "ol":
                ReadList(element);
                break;

            case "table":
                ReadTable(element);
                break;

            case "hr":
                AddBlock(new PageRule());
                break;

            case "img":
                // A picture out of reach leaves nothing behind, not even its alternative words.
                if (Find(element.GetAttribute("src")) is { } picture)
                    AddBlock(new PagePicture(picture, element.GetAttribute("alt") ?? ""));

                break;

            case "form":
                ReadForm(element);
                break;

            case "input" or "select" or "textarea" or "button":
                ReadControl(element);
                break;

            // Any other element, such as a paragraph or division, is a block that keeps the kind
            // around it: a paragraph in a list item is still of the kind Item.
            default:
                ReadText(element, kind);
                break;
        }
    }

    /// <summary>
    /// Ends the text twice: first what came before, still under the old kind, then the element's
    /// own under the new one. "Hi&lt;h2&gt;Prizes&lt;/h2&gt;Bye" in a division thus gives a
    /// paragraph, a heading and a paragraph.
    /// </summary>
    private void ReadText(IElement element, PageTextKind kind, string marker = "")
    {
        EndText();
        (var oldKind, this.kind, this.marker) = (this.kind, kind, marker);
        ReadMarked(element);
        EndText();
        (this.kind, this.marker) = (oldKind, "");
    }

    /// <summary>Reads what stands in an element, in the colour and weight that the element gives it.</summary>
    private void ReadMarked(IElement element)
    {
        // The attribute goes before the style. A colour that TextMarks doesn't know gets no mark,
        // and the words keep the look around them. Marks close in the reverse order of their
        // opening, so they nest.
        var isBold = element.LocalName is "b" or "strong" or "em" or "mark";
        var colour = element.GetAttribute("color") ?? StyleOf(element, "color");
        var hasColour = colour is not null && TextMarks.FindColour(colour) is not null;

        if (isBold)
            words.Mark("b");

        if (hasColour)
            words.Mark($"color={colour}");

        ReadChildren(element);

        if (hasColour)
            words.Mark("/color");

        if (isBold)
            words.Mark("/b");
    }

    private void ReadLink(IElement element)
    {
        // Without a goal within reach, the words stay as plain text.
        if (Find(element.GetAttribute("href")) is not { } goal)
        {
            ReadMarked(element);
            return;
        }

        // Comes before the colour mark, and writes a waiting space first, so that the space stays
        // outside the link. Places count letters, not marks: in "See here" with a link on "here",
        // the link runs from 4 to 8.
        var start = words.BeginLink();
        words.Mark("color=#5a5bd6");
        ReadMarked(element);
        words.Mark("/color");
        words.EndLink(goal, start);
    }

    /// <summary>
    /// Each child element becomes an item, whatever its name; text directly in the list is skipped.
    /// Numbers begin at 1.
    /// </summary>
    private void ReadList(IElement list)
    {
        EndText();
        var number = 1;

        foreach (var item in list.Children)
            ReadText(item, PageTextKind.Item, list.LocalName == "ol" ? $"{number++}" : "・");
    }

    private void ReadTable(IElement table)
    {
        // Otherwise the words before the table would land in its first cell.
        EndText();

        foreach (var row in table.QuerySelectorAll("tr"))
        {
            var cells = new List<PageText>();

            foreach (var cell in row.Children)
            {
                ReadMarked(cell);
                // Takes the words straight from the gatherer, past EndText, so they go into the
                // row and not into the list of blocks. An empty cell stays as an empty text, which
                // keeps later cells in their columns.
                var (text, links) = words.Take() ?? ("", []);
                cells.Add(new PageText(PageTextKind.Paragraph, text, links));
            }

            // PageView divides the width by the number of cells, so a row without any must not get
            // through. A row is a heading only if all its cells are.
            if (cells.Count > 0)
                blocks.Add(new PageRow(cells, row.Children.All(static cell => cell.LocalName == "th")));
        }
    }

    private void ReadForm(IElement element)
    {
        EndText();
        var isPost = string.Equals(element.GetAttribute("method"), "post", StringComparison.OrdinalIgnoreCase);
        // A form whose action is missing or out of reach goes to the page's own address. Any
        // method but post counts as get.
        form = new PageForm(Find(element.GetAttribute("action")) ?? address, isPost);
        ReadChildren(element);
        EndText();
        form = null;
    }

    private void ReadControl(IElement element)
    {
        // A control outside a form has nothing to be sent with, so it isn't shown.
        if (form is null)
            return;

        var name = element.GetAttribute("name") ?? "";
        var value = element.GetAttribute("value") ?? "";

        // The order matters: submit and hidden inputs are picked out before the case that takes
        // every other input, also one without a type.
        switch (element.LocalName, element.GetAttribute("type"))
        {
            case ("button", _) or ("input", "submit"):
                AddBlock(new PageSubmit(form, element.LocalName == "button" ? element.TextContent.Trim() : value));
                break;

            case ("input", "hidden"):
                // Has no block. Its value is in the form at once, while PageView sets the others
                // as it builds them.
                form.Set(name, () => value);
                break;

            case ("input", var type):
                AddField(type == "password" ? PageFieldKind.Secret : PageFieldKind.Line, value);
                break;

            case ("textarea", _):
                AddField(PageFieldKind.Lines, element.TextContent);
                break;

            case ("select", _):
                // Each option gives the value to send and the words to show. A select without
                // options is left out, so a Choice has at least one.
                var choices = element.QuerySelectorAll("option").Cast<IHtmlOptionElement>()
                    .Select(option => (option.Value, option.Text)).ToList();

                if (choices.Count > 0)
                    AddBlock(new PageField(
                        form, name, PageFieldKind.Choice, ((IHtmlSelectElement)element).Value ?? choices[0].Value, 0, choices));

                break;
        }

        void AddField(PageFieldKind kind, string text)
        {
            // "20" gives 20; a missing, unreadable, zero or negative length gives 100.
            var length = int.TryParse(element.GetAttribute("maxlength"), CultureInfo.InvariantCulture, out var most) && most > 0
                ? most
                : 100;
            AddBlock(new PageField(form, name, kind, text, length, []));
        }
    }

    private void AddBlock(PageBlock block)
    {
        // Puts the text that came before the block above it.
        EndText();
        blocks.Add(block);
    }

    private void EndText()
    {
        // Blank space between tags gives no block, and leaves an item's marker for its first real
        // text.
        if (words.Take() is not { } text)
            return;

        blocks.Add(new PageText(kind, text.Words, text.Links, marker));

        // A second text of the same item stands below the first.
        if (marker.Length > 0)
            marker = " ";
    }

    /// <summary>An address, seen from this page; null if it is out of reach.</summary>
    private Uri? Find(string? link)
        => !string.IsNullOrEmpty(link) && link[0] != '#' && Uri.TryCreate(address, link, out var found) && mayReach(found) ? found : null;

    /// <summary>
    /// Finds one rule in a style: "color: red; margin: 0" gives "red" for "color". The first match
    /// counts, and without one the result is null.
    /// </summary>
    private static string? StyleOf(IElement element, string name)
        => element.GetAttribute("style")?.Split(';')
            .Select(static rule => rule.Split(':', 2, StringSplitOptions.TrimEntries))
            .FirstOrDefault(rule => rule.Length == 2 && rule[0].Equals(name, StringComparison.OrdinalIgnoreCase))?[1];
}
