/*
 * Shows one story as a row that is wholly a button. UpdateContent keeps the record in data and
 * dresses the row in one of two states: an open story can be tapped and shows its still and the
 * read button, while a dimmed one is disabled, paler, and carries a lock with a hint. The callback
 * receives the row, whose data then tells which story was meant.
 */
using Vivevu.Engine;
using Vivevu.Ui;
using Vivevu.Ui.ReuseScroller;

namespace Vivevu.Library;

/// <summary>A story's row: a look at its still and its title, or a lock and the way to open it.</summary>
public sealed class ReuseScrollLibraryStoryItem : BaseCell<ReuseScrollLibraryStoryData>
{
    private readonly PictureButton button;
    private readonly Sprite paper;
    private readonly FramedPicture still;
    private readonly Sprite sign;
    private readonly Label number;
    private readonly Label labelTitle;
    private readonly Label hint;
    private readonly GameButton read;

    /// <summary>
    /// The read button takes no touch of its own, so a tap on it counts as a tap on the row.
    /// </summary>
    public ReuseScrollLibraryStoryItem(Action<ReuseScrollLibraryStoryItem> selected) => Add(button = new PictureButton(() => selected(this))
    {
        FillsParent = true,
        Children =
        [
            paper = new Sprite("row") { FillsParent = true },
            still = new FramedPicture { Anchor = Corner.Left, Position = new(84, 0), Size = new(120) },
            sign = new Sprite { Anchor = Corner.Left, Position = new(84, 0), Size = new(64) },
            number = Line(TextStyles.Note.In(Palette.Violet), y: 42, width: 360),
            labelTitle = Line(TextStyles.Large, y: 2, width: 380),
            hint = Line(TextStyles.Note, y: -42, width: 500),
            read = new GameButton("よむ", ButtonTone.Red)
            {
                Anchor = Corner.Right,
                Position = new(-88, 0),
                Size = new(136, 80),
                IsTouchable = false,
            },
        ],
    });

    public ReuseScrollLibraryStoryData? data { get; private set; }

    public override void UpdateContent(ReuseScrollLibraryStoryData item)
    {
        data = item;
        button.Name = $"story_{item.story_id}";
        button.IsEnabled = read.IsActive = !item.isDimmer;
        paper.Source = item.isDimmer ? "row_off" : "row";
        // Three cases: a lock for a dimmed story, nothing where a still fills the same place, and
        // a book for an open story that has no still.
        sign.Source = item.isDimmer ? "icon_lock" : item.Stills.Any() ? null : "icon_book";
        still.Show(item.isDimmer ? null : item.Stills.FirstOrDefault());
        number.Text = $"第{item.story_id}話";
        labelTitle.Text = item.story_name;
        labelTitle.Alpha = item.isDimmer ? 0.55f : 1;
        hint.Text = item.isDimmer ? item.Hint : "";
    }

    private static Label Line(TextStyle style, float y, float width) => Placing.RowText("", style, x: 166, y, width);
}
