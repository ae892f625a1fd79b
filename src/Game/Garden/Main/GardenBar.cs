using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Garden;

/// <summary>The bar at the foot of the garden's screens, with the way back at its upper left.</summary>
public class GardenBar : BottomBar
{
    /// <summary>The line of the back button, from the bar's upper edge.</summary>
    public const float HeadLine = -54;

    public static readonly Color HintColour = new(201, 245, 184);
    public static readonly TextStyle HintStyle = TextStyles.Note.In(HintColour);

    public GardenBar(string title, float height, Action back)
        : base(height)
    {
        Children =
        [
            new ScreenBackButton(back) { Position = new(78, HeadLine) },
            Title = new Label(title, TextStyles.Body.In(Palette.Gold))
            {
                Anchor = Corner.TopLeft,
                Pivot = Corner.Left,
                Position = new(158, HeadLine),
                Size = new(576, 40),
                Align = Corner.Left,
                HasMarks = false,
            },
        ];
    }

    protected Label Title { get; }
}
