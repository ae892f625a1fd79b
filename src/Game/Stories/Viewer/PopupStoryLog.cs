/*
 * Lists what was said in a scrolling column, with one row for each entry that Setup is given; the
 * constructor leaves that column empty.
 */
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Stories;

/// <summary>The lines of the story so far; it opens on the last one.</summary>
[Template("Story_Log")]
public sealed class PopupStoryLog : ColumnPopup
{
    private const float NameWidth = 140;

    private readonly ScrollColumn lines;

    public PopupStoryLog()
        : base("ログ")
    {
        lines = Body.Add(new ScrollColumn(BodyWidth, maxHeight: 800));
        lines.Items.Spacing = 22;
        Buttons.AddBack("閉じる", Close);
    }

    public void Setup(IEnumerable<StoryStep.Say> log)
    {
        lines.Show(log.Select(RowOf));
        lines.VerticalPosition = 0;
    }

    private static Node RowOf(StoryStep.Say say)
    {
        // An empty name marks the narrator, whose words get the same violet as in the message
        // window.
        var style = TextStyles.Body.In(say.ShownName.Length > 0 ? Palette.Plum : Palette.Violet);
        var words = new Label(say.Text, style) { Anchor = Corner.TopLeft, Pivot = Corner.TopLeft, Align = Corner.TopLeft };
        // The words start at 152 and the name's box is 132 wide, which leaves a gap of 20.
        words.Position = new(NameWidth + 12, 0);
        var name = new Label(say.ShownName, TextStyles.Warning) { Anchor = Corner.TopLeft, Pivot = Corner.TopLeft, Align = Corner.Right };
        name.Size = new(NameWidth - 8, 37);
        // The height comes from the words alone, so a longer text makes a taller row.
        return new Node { Size = new(BodyWidth, words.Size.Y), Children = [name, words] };
    }
}
