/*
 * Puts four kinds of scrolling view on one sheet, each in a frame with its name. The constructor
 * builds the views, mostly around rows made from the same twelve icons, and OnStarted then sets
 * the map's zoom limit and position. The numbers given to the scrollers depend on the icon count
 * and on the frame's width of 600, so they have to change together.
 */
using Vivevu.Assets;
using Vivevu.Engine;
using Vivevu.Ui;
using static Vivevu.Play.Bench.BenchSheet;

namespace Vivevu.Play.Bench;

/// <summary>Views that zoom, rest on an item, turn by steps or slide in layers.</summary>
[Scene("Scrollers")]
public sealed class ScrollersScene : Node
{
    private static readonly string[] icons =
    [
        "icon_home", "icon_unit", "icon_gacha", "icon_shop", "icon_menu", "icon_garden",
        "icon_mix", "icon_friend", "icon_library", "icon_quiz", "icon_cards", "icon_mail",
    ];

    private readonly PinchScrollView map = new() { Name = "map", Size = new(600, 330), maxScale = 2 };

    public ScrollersScene()
    {
        ShippedPictures.Use("background_home");
        map.Content.Size = new(750, 1334);
        map.Content.Add(new Sprite("background_home") { FillsParent = true, Fit = Fit.Cover });

        var resting = new AdjustableScroller
        {
            Name = "resting",
            Size = new(600, 100),
            IsHorizontal = true,
            IsVertical = false,
            Content = Icons(120),
        };
        resting.Content.Anchor = resting.Content.Pivot = Corner.TopRight;
        // Twelve icons of 120 are 1440 wide, which leaves 1440 - 600 = 840 to scroll, or 7 icons.
        // The content must be filled by now, since its first child is passed as the item.
        resting.Init(0.1f, resting.Content.Children[0], resting.Content, hItemNum: 7, vItemNum: 0);

        // Here 12 × 150 = 1800 is three frame widths, so the two steps of HorInfoNum reach the
        // end.
        var stepping = new ScrollAdjust
        {
            Name = "stepping",
            Size = new(600, 100),
            IsHorizontal = true,
            IsVertical = false,
            HorInfoNum = 2,
            Content = Icons(150),
        };

        // The widths are 12 × 70 = 840 and 12 × 150 = 1800. With 240 and 1200 outside the frame,
        // one slider value can move the layers by different amounts.
        var far = new SimpleSlider { Size = new(840, 100), Alpha = 0.35f, Position = new(0, 18), Children = [Icons(70)] };
        var near = new SimpleSlider { Size = new(1800, 100), Children = [Icons(150)] };
        var layers = new MultiSlider(far, near);
        var strips = Framed(new ClipFrame { Size = new(600, 100), Children = [far, near] });

        Add(new BenchSheet(
            ("PinchScrollView", Framed(map)),
            ("AdjustableScroller", Framed(resting)),
            ("ScrollAdjust", Framed(stepping)),
            ("MultiSlider", new Column { Spacing = 8, Children = [strips, new GameSlider { Changed = value => layers.offset = value }] })));
    }

    // As a screen does that learns the size of its map only when it draws it.
    protected override void OnStarted()
    {
        // 600 / 750 = 0.8, the scale at which the map is exactly as wide as its view.
        map.minScale = map.Size.X / map.Content.Size.X;
        map.VerticalPosition = 0.5f;
    }

    /// <summary>
    /// Builds new nodes at each call, as each strip needs its own. Icons leave a gap of 16 and stop
    /// growing at 88: a step of 70 gives 54, while 120 and 150 both give 88.
    /// </summary>
    private static Row Icons(float step) => new()
    {
        Children =
        [
            .. icons.Select(icon => new Node
            {
                Size = new(step, 100),
                Children = [new Sprite(icon) { Size = new(Math.Min(step - 16, 88)) }],
            }),
        ],
    };
}
