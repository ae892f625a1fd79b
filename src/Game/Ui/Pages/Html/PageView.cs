/*
 * Builds a node for each block of a page and stacks them in a column that scrolls. Show replaces
 * the old page, and Build picks the node by the block's type and kind. Taps on links and submit
 * buttons only call LinkTapped and FormSent; loading the next page is up to the owner. Pictures
 * are opened while the page is built, so Source has to be set before Show. What the player fills
 * in is read through the page's forms, to which each field hands a way to read it.
 */
using Vivevu.Engine;

namespace Vivevu.Ui.Pages;

/// <summary>Shows a page on paper, in the game's own letters, buttons and fields.</summary>
public sealed class PageView : ScrollView
{
    private const float MarkerWidth = 34;

    // Room for a finger round the letters of a link.
    private const float LinkMargin = 12;

    private readonly Column column;
    /// <summary>
    /// The full width of the page; blocks are laid out against it.
    /// </summary>
    private readonly float width;

    public PageView(Vector2 size)
    {
        Size = size;
        width = size.X;
        // Begins with no height, and grows with the blocks put into it.
        Content = column = new Column
        {
            Size = new(width, 0),
            FitsHeight = true,
            Spacing = 14,
            Alignment = Corner.TopLeft,
            Padding = new(0, 0, 4, 30),
        };
    }

    /// <summary>A link was tapped.</summary>
    public Action<Uri>? LinkTapped { get; init; }

    /// <summary>A form is filled in and wants to go.</summary>
    public Action<PageForm>? FormSent { get; init; }

    /// <summary>Fetches the page's pictures.</summary>
    public PageSource? Source { get; set; }

    public void Show(WebPage page)
    {
        Clear();

        // The extra node has the column's spacing on both sides, so the gap above a heading is 14
        // + 6 + 14 = 34 instead of 14. The first block needs none.
        foreach (var block in page.Blocks)
        {
            // A heading belongs to what follows it.
            if (block is PageText { Kind: PageTextKind.Heading or PageTextKind.Title } && block != page.Blocks[0])
                column.Add(new Node { Size = new(width, 6) });

            column.Add(Build(block));
        }

        column.Arrange();
        // Ends a scroll that is still under way before the page goes back to its start, so the new
        // page doesn't drift off.
        Stop();
        Content.Position = Vector2.Zero;
    }

    public void Clear() => column.DestroyChildren();

    /// <summary>
    /// The first arm that fits wins, so the order counts: a text with an OnlyLink becomes a row
    /// whatever its kind, and the plain text comes after all special ones. What is left at the end,
    /// such as a PageRule, is a thin golden line.
    /// </summary>
    private Node Build(PageBlock block) => block switch
    {
        PageText { OnlyLink: { } goal } text => new PageLinkRow(text.PlainWords, width, () => LinkTapped?.Invoke(goal)),
        PageText { Kind: PageTextKind.Heading } text => BuildHeading(text.Words),
        PageText { Kind: PageTextKind.Title } text => Write(text, width, TextStyles.Large.Size, FontWeight.Heavy),
        PageText { Kind: PageTextKind.Figure } text => BuildFigure(text),
        PageText { Marker.Length: > 0 } text => BuildItem(text),
        PageText text => Write(text, width),
        PageRow row => BuildRow(row),
        PagePicture picture => BuildPicture(picture),
        PageField field => BuildField(field),
        PageSubmit submit => Centred(new GameButton(submit.Words, ButtonTone.Jade, () => FormSent?.Invoke(submit.Form))
        {
            Size = new(330, 92),
        }),
        _ => new Panel { Size = new(width, 3), Tint = Palette.Gold * 0.6f },
    };

    private Chip BuildHeading(string words)
    {
        var chip = new Chip(words, fontSize: TextStyles.Body.Size);
        // A chip that is too wide is made anew with smaller letters: at a width of 600, one of 800
        // gets three quarters of the size. The first chip is then never added.
        return chip.Size.X <= width ? chip : new Chip(words, fontSize: TextStyles.Body.Size * width / chip.Size.X);
    }

    /// <summary>
    /// The width here is that of the text, not of the page: items and cells pass less. Without a
    /// size it takes that of body text.
    /// </summary>
    private Label Write(PageText text, float width, float? size = null, FontWeight weight = FontWeight.Bold)
    {
        var label = new Label(text.Words, TextStyles.Body with { Size = size ?? TextStyles.Body.Size, Weight = weight })
        {
            MaxWidth = width,
            Align = Corner.TopLeft,
            LineSpacing = 1.5f,
        };

        // The tap is turned into the label's own space, in which the boxes of the letters are
        // measured.
        if (text.Links.Count > 0)
            label.Touch.Clicked = pointer => TapLink(label, text.Links, label.ToLocal(pointer.Place));

        return label;
    }

    /// <summary>
    /// Follows the first link whose letters, with the margin round them, hold the place, and then
    /// stops, so one tap opens one page. Among several links, a tap that meets none does nothing.
    /// </summary>
    private void TapLink(Label label, IReadOnlyList<PageLink> links, Vector2 place)
    {
        // A link may have several boxes. One left from an earlier link can't match, since the
        // place has already missed it.
        var boxes = new List<Box>();

        foreach (var link in links)
        {
            label.FindBoxes(link.Start, link.End, boxes);

            if (links.Count > 1 && !boxes.Exists(box => box.Grow(LinkMargin).Contains(place)))
                continue;

            // The only link of a text answers anywhere on it, since letters are small for a finger.
            UiSound.Play(UiSound.Button);
            LinkTapped?.Invoke(link.Address);
            return;
        }
    }

    /// <summary>
    /// Sets the words to the right of a strip of 34 for the marker. A marker that is only a space
    /// shows nothing but keeps the indent, so later texts of an item line up with its first.
    /// </summary>
    private Node BuildItem(PageText text)
    {
        var words = Write(text, width - MarkerWidth);
        words.Anchor = words.Pivot = Corner.TopRight;
        // The height follows from the wrapped words, and the whole item takes it over.
        words.Size = new Vector2(width - MarkerWidth, words.TextSize.Y);

        return new Node
        {
            Size = new(width, words.Size.Y),
            Children =
            [
                new Label(text.Marker, TextStyles.Body.Size)
                {
                    // Hangs from the middle of the strip, at 17, so markers of one and two digits
                    // share a centre. The line spacing is that of the words, to keep both on one
                    // line.
                    Anchor = Corner.TopLeft,
                    Pivot = Corner.Top,
                    Position = new(MarkerWidth / 2, -1),
                    Tint = Palette.Chosen,
                    LineSpacing = 1.5f,
                },
                words,
            ],
        };
    }

    private WebPicture BuildPicture(PagePicture picture)
    {
        var result = new WebPicture { MaxWidth = width };
        result.Open(Source, picture.Address);
        return result;
    }

    /// <summary>
    /// Of the 96 in height, 76 are left for the words.
    /// </summary>
    private Node BuildFigure(PageText text) => new Sprite("slot")
    {
        Size = new(width, 96),
        Children = [new Label(text.Words, TextStyles.Large.In(Palette.Red)) { FillsParent = true, SizeDelta = new(-40, -20) }],
    };

    /// <summary>
    /// Shares the width evenly and needs at least one cell, which PageReader sees to. At a width of
    /// 600, three cells get 200 each: their texts are 176 wide and begin at 12, 212 and 412. The
    /// tallest cell sets the height.
    /// </summary>
    private Node BuildRow(PageRow row)
    {
        const float Air = 12;
        var cellWidth = width / row.Cells.Count;
        Label[] cells = [.. row.Cells.Select(cell => Write(cell, cellWidth - (Air * 2), TextStyles.Note.Size))];
        var result = new Panel
        {
            Size = new(width, cells.Max(cell => cell.TextSize.Y) + Air),
            Tint = row.IsHeading ? Palette.Chip : Palette.Gold * 0.2f,
        };

        for (var i = 0; i < cells.Length; i++)
        {
            cells[i].Anchor = cells[i].Pivot = Corner.Left;
            cells[i].Position = new((i * cellWidth) + Air, 0);

            if (row.IsHeading)
                cells[i].Tint = Color.White;

            result.Add(cells[i]);
        }

        return result;
    }

    /// <summary>
    /// Asks the form for the old value before Set replaces the way to read it. When the same page
    /// is shown again, the form still reads the earlier field, so a typed "abc" moves into the new
    /// one. On first showing, the page's own value is used.
    /// </summary>
    private Node BuildField(PageField field)
    {
        // What was filled in before the player read on elsewhere is still there.
        var value = field.Form.Find(field.Name) ?? field.Value;

        if (field.Kind == PageFieldKind.Choice)
        {
            // The dropdown works with positions. A value that is not among the choices is found at
            // -1, which becomes 0, the first choice.
            var choice = new Dropdown([.. field.Choices.Select(static choice => choice.Words)], width)
            {
                value = Math.Max(field.Choices.ToList().FindIndex(choice => choice.Value == value), 0),
            };
            // The form gets the value of the choice, not the words shown for it.
            field.Form.Set(field.Name, () => field.Choices[choice.value].Value);
            return choice;
        }

        var hasLines = field.Kind == PageFieldKind.Lines;
        var input = new InputField("", field.MaxLength, hasLines, isSecret: field.Kind == PageFieldKind.Secret)
        {
            Name = field.Name,
            Size = new(width, hasLines ? 260 : 72),
            Text = value,
        };
        // Reads the field only when asked, so the form gets what stands there at that time.
        field.Form.Set(field.Name, () => input.Text);
        return input;
    }

    /// <summary>
    /// The column aligns to the left, so a node as wide as the page goes round the button to let it
    /// stand in the middle. A button 92 high takes 104.
    /// </summary>
    private Node Centred(Node node) => new() { Size = new(width, node.Size.Y + 12), Children = [node] };
}
