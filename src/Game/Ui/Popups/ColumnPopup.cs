using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>
/// The usual popup: contents one below the other, then a row of buttons. The paper is always as high as they need,
/// so a popup only switches its contents on and off and sets their texts.
/// </summary>
/// <example>
/// <code>
/// [Template("Garden_Water")]
/// public sealed class PopupGardenWater : ColumnPopup
/// {
///     public PopupGardenWater()
///         : base("水やり")
///     {
///         AddText("水を あげますか？");
///         Buttons.AddBack("やめる", Close);
///         Buttons.Add("あげる", ButtonTone.Jade, () => CloseThen(water));
///     }
/// }
/// </code>
/// </example>
public abstract class ColumnPopup : PaperPopup
{
    /// <summary>How wide contents may be.</summary>
    public const float BodyWidth = 600;

    /// <param name="title">Stands on the ribbon.</param>
    /// <param name="hasClose">
    /// Adds the round close button, which then takes the back key; use no <see cref="ButtonRow.AddBack"/> with it.
    /// </param>
    protected ColumnPopup(string title, bool hasClose = false)
        : base(title, height: 0, hasClose: hasClose)
    {
        var column = Paper.Add(new PaperColumn(Paper) { Spacing = 28, Padding = new(0, 0, 84, 56) });
        Body = column.Add(new Column { Name = "body", Spacing = 20, Size = new(BodyWidth, 0), FitsHeight = true });
        Buttons = column.Add(new ButtonRow(BodyWidth));
    }

    public string Title
    {
        get => Paper.TitleBar.Title;
        set => Paper.TitleBar.Title = value;
    }

    protected Column Body { get; }

    protected ButtonRow Buttons { get; }

    /// <summary>Adds a centred text that breaks at the paper's width.</summary>
    protected Label AddText(string text = "", TextStyle? style = null)
        => Body.Add(new Label(text, style ?? TextStyles.Body) { MaxWidth = BodyWidth });

    /// <summary>Adds a heading at the left, and right below it what it names.</summary>
    protected T AddSection<T>(string heading, T contents)
        where T : Node
    {
        var section = Body.Add(new Column { Spacing = 10, Size = new(BodyWidth, 0), FitsHeight = true });
        section.Add(new Row { Size = new(BodyWidth, 34), Alignment = Corner.Left, Children = [new Chip(heading)] });
        return section.Add(contents);
    }

    private sealed class PaperColumn(Node paper) : Column
    {
        protected override Vector2 Measure(IReadOnlyList<Node> items)
        {
            var size = base.Measure(items);
            paper.Size = new Vector2(paper.Size.X, size.Y + Padding.Size.Y);
            return size;
        }
    }
}
