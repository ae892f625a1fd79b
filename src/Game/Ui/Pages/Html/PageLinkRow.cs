/*
 * Builds the paper row that stands for a link with no other text round it. PageView makes one as
 * wide as the page and hands in the action that a tap runs.
 */
using Vivevu.Engine;

namespace Vivevu.Ui.Pages;

/// <summary>A link that stands alone: a row of paper with an arrow.</summary>
public sealed class PageLinkRow : SoundButton
{
    private readonly Sprite face;

    public PageLinkRow(string words, float width, Action clicked)
        : base(clicked)
    {
        Size = new(width, 72);
        // The label is 104 narrower than the row and moved 20 to the left, which leaves the wider
        // gap on the right for the arrow.
        Children =
        [
            face = new Sprite("slot") { FillsParent = true },
            new Label(words, TextStyles.Body)
            {
                AnchorMin = Corner.BottomLeft,
                AnchorMax = Corner.TopRight,
                SizeDelta = new(-104, -16),
                Position = new(-20, 0),
                Align = Corner.Left,
            },
            new Sprite("arrow_right") { Anchor = Corner.Right, Position = new(-38, 0), Size = new(34, 34), Fit = Fit.Inside },
        ];
    }

    /// <summary>
    /// Tints the paper alone, so words and arrow keep their colours.
    /// </summary>
    protected override void ShowState() => face.Tint = IsPressed ? new Color(255, 236, 200) : Color.White;
}
