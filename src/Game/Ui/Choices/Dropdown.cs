/*
 * Builds a folding list: a head that shows the chosen option, and a scrolling list with one row
 * for each option. Rows are made in the order of the options, so one number finds both an option
 * and its row. A tap on the head runs Turn, which folds or unfolds the list; a tap on a row runs
 * Choose, which sets the value and then runs Turn too. The value's setter keeps caption and tick
 * in step.
 */
using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>Shows the answer that is chosen, and unfolds all of them below it when it is tapped.</summary>
public sealed class Dropdown : Column
{
    private const float RowHeight = 60;
    /// <summary>
    /// Ten options give a list 60 * 4.5 = 270 high that scrolls; three give one of 180.
    /// </summary>
    private const float MostRows = 4.5f;

    private readonly Label caption;
    private readonly Sprite arrow;
    private readonly Sprite tick = new("tick") { Anchor = Corner.Right, Position = new(-30, 0), Size = new(40, 40) };

    public Dropdown(IReadOnlyList<string> options, float width)
    {
        this.options = options;
        Spacing = 6;
        var inner = width - 24;

        list = new ScrollView
        {
            Size = new(inner, RowHeight * Math.Min(options.Count, MostRows)),
            Content = new Column
            {
                Size = new(inner, 0),
                FitsHeight = true,
                Children = [.. options.Select((option, place) => BuildRow(option, place, inner))],
            },
            IsActive = false,
        };
        // Stands inside the list, so it is enabled as the list unfolds, and then reads the value
        // to find the chosen row.
        list.Add(new DropdownScrollFitter(this, list));

        Children =
        [
            new Button(Turn)
            {
                Name = "choice",
                Size = new(width, 72),
                Children =
                [
                    new Sprite("input") { FillsParent = true },
                    caption = new Label(options.ElementAtOrDefault(0) ?? "", TextStyles.Body)
                    {
                        AnchorMin = Corner.BottomLeft, AnchorMax = Corner.TopRight,
                        SizeDelta = new(-104, -14), Position = new(-30, 0), Align = Corner.Left,
                    },
                    arrow = new Sprite("arrow_right")
                    {
                        Anchor = Corner.Right,
                        Position = new(-40, 0),
                        Size = new(34, 34),
                        Fit = Fit.Inside,
                        Rotation = -90,
                    },
                ],
            },
            list,
        ];

        // The value starts at 0 and its setter ignores an equal number, so the first row gets its
        // tick here. Without options there is no row to hold it.
        if (options.Count > 0)
            ShowTick();
    }

    public IReadOnlyList<string> options { get; }

    public ScrollView list { get; }

    /// <summary>The place of the chosen answer.</summary>
    public int value
    {
        get;
        set
        {
            if (field == value)
                return;

            // Set before ShowTick, which reads the value to find the row. The number must be a
            // place in the options.
            field = value;
            caption.Text = options[value];
            ShowTick();
        }
    }

    private Button BuildRow(string option, int place, float width) => new(() => Choose(place))
    {
        Size = new(width, RowHeight),
        Children =
        [
            new Panel { AnchorMin = Corner.BottomLeft, AnchorMax = Corner.BottomRight, SizeDelta = new(0, 2), Tint = Palette.Gold * 0.5f },
            new Label(option, TextStyles.Body)
            {
                AnchorMin = Corner.BottomLeft,
                AnchorMax = Corner.TopRight,
                SizeDelta = new(-90, -8),
                Position = new(-20, 0),
                Align = Corner.Left,
            },
        ],
    };

    private void Choose(int place)
    {
        value = place;
        Turn();
    }

    private void ShowTick()
    {
        if (tick.Parent != list.Content.Children[value])
            list.Content.Children[value].Add(tick);
    }

    private void Turn()
    {
        // Head and rows are plain buttons, not SoundButtons, so the click is played here for both.
        UiSound.Play(UiSound.Button);
        list.IsActive = !list.IsActive;
        arrow.TurnTo(list.IsActive ? 90 : -90, 0.18f, Ease.OutBack);
    }
}
