/*
 * Gathers small views on one page, where they can be tapped, dragged and watched. The constructor
 * first makes those that handlers need to reach, then nests the whole page inside a single
 * shifting node. Sliders and buttons act through lambdas that hold on to these views and to two
 * counters, so the page needs no update loop. Shake and Ask serve the buttons, and Ask also offers
 * Shake as one of its answers.
 */
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Play.Bench;

/// <summary>Views that a few screens need, on one page.</summary>
[Scene("Trinkets")]
public sealed class TrinketsScene : Node
{
    private static readonly string[] beads =
    [
        "icon_home", "icon_unit", "icon_gacha", "icon_shop", "icon_menu", "icon_garden", "icon_mix", "icon_friend", "icon_library", "icon_quiz", "icon_cards", "icon_mail",
    ];

    /// <summary>
    /// Holds the background as well as the views, so a shake moves the whole page. It is assigned
    /// in the middle of the Children initializer, and the handlers that use it run only later.
    /// </summary>
    private readonly CameraDrawShift shaken;

    public TrinketsScene()
    {
        // Starts at 0.5 like the slider that drives it, so the two agree before the first move.
        var scaler = new ProgressScaler { Size = new(90, 90), Children = [new Sprite("icon_star") { FillsParent = true }], progress = 0.5f };
        var choice = new SpriteSelecter("icon_present", "icon_mission", "icon_news") { Size = new(90, 90) };
        var shown = 0;
        // Counts up before the remainder is taken, so taps show 1, 2, 0 and so on. The 3 has to
        // match the number of pictures given above.
        choice.Touch.Clicked = _ => choice.SetSprite(++shown % 3);

        var beats = new Sprite("icon_gem") { Size = new(90, 90) };
        // Grows to 1.15 in 0.6 seconds and shrinks back in as many, so a full beat lasts 1.2
        // seconds.
        beats.Add(new AutoTween(AutoTween.Method.ScaleTo)
        {
            vecFrom = Vector2.One,
            vecTo = new(1.15f),
            time = 0.6f,
            easeType = Ease.InOutSine,
            loopType = AutoTween.Loop.PingPong,
        });

        // Made outside the tree below, because the button that opens it and the node that holds it
        // both need the same one.
        var balloon = new BalloonText { Size = new(10, 10) };
        // Counted up after use, so the balloon's point goes 0, 1, 2, 3, 0. A cast to an enum isn't
        // checked, and the remainder is what keeps the number in that range.
        var said = 0;

        Children =
        [
            shaken = new CameraDrawShift
            {
                Children =
                [
                    new Sprite("background_menu") { FillsParent = true },
                    new Sprite("sheet") { Anchor = Corner.Top, Pivot = Corner.Top, Position = new(0, -60), Size = new(722, 1240) },
                    new Column
                    {
                        Anchor = Corner.Top,
                        Pivot = Corner.Top,
                        Position = new(0, -100),
                        Spacing = 22,
                        Children =
                        [
                            new Row { Spacing = 30, Children = [scaler, choice, beats, new ProfFadeInOut("icon_garden", "icon_mix", "icon_shop") { Size = new(90, 90), delay = 1 }, Multi()] },
                            new GameSlider { Value = 0.5f, Changed = value => scaler.progress = value },
                            new Dropdown(["りんごあめ", "わたあめ", "やきとうもろこし", "かきごおり", "たこやき", "ラムネ"], 520) { value = 3 },
                            Resting(new AdjustableScroller
                            {
                                Size = new(520, 120),
                                IsHorizontal = true,
                                IsVertical = false,
                                itemSize = new(130, 0),
                                horInfoNum = 8,
                                Content = Beads(),
                            }),
                            Resting(new ScrollAdjust { Size = new(520, 120), IsHorizontal = true, IsVertical = false, HorInfoNum = 2, Content = Beads() }),
                            new Row
                            {
                                Spacing = 14,
                                Children =
                                [
                                    new GameButton("ゆらす", ButtonTone.Indigo, Shake) { Size = new(160, 72) },
                                    new GameButton("はなす", ButtonTone.Indigo, () => balloon.Open("こんばんは！", (BalloonText.Point)(said++ % 4))) { Size = new(160, 72) },
                                    new GameButton("えらぶ", ButtonTone.Jade, Ask) { Size = new(160, 72) },
                                    new GameButton("手紙", ButtonTone.Jade, () => PopupManager.instance?.Open("Menu_QA")) { Size = new(160, 72) },
                                ],
                            },
                            new Node { Size = new(600, 200), Children = [balloon] },
                        ],
                    },
                ],
            },
        ];
    }

    private static ButtonMultiGraphic Multi() => new()
    {
        Size = new(90, 90),
        Children = [new Sprite("round") { FillsParent = true }, new Sprite("icon_heart") { Size = new(60, 60) }],
    };

    /// <summary>
    /// The slot is 30 wider and 16 higher than the view: 520 by 120 gives 550 by 136. The view's
    /// size is read here, so it must already be set.
    /// </summary>
    private static Node Resting(ScrollView view) => new Sprite("slot") { Size = view.Size + new Vector2(30, 16), Children = [view] };

    /// <summary>
    /// With the gaps and side padding, twelve beads take 12 × 100 + 11 × 30 + 30 = 1560, or 130
    /// each, which is the itemSize given to the first scroller. Past a view of 520 that leaves
    /// 1040: its eight items of 130, or the two full widths of the second scroller. A change of
    /// bead count, gap or padding upsets both.
    /// </summary>
    private static Row Beads()
        => new() { Spacing = 30, Padding = new(15, 15, 10, 10), Children = [.. beads.Select(bead => new Sprite(bead) { Size = new(100, 100) })] };

    /// <summary>
    /// The share runs evenly, because Ease.Punch already shapes the movement; another easing would
    /// bend it twice.
    /// </summary>
    private void Shake() => this.Change(0.6f, share => shaken.SetDistance(30 * Ease.Punch(share), 0), Ease.Linear);

    /// <summary>
    /// Does nothing when there is no popup manager or the popup doesn't open. Each answer pairs a
    /// text with what it does, and null stands for an answer without an action of its own.
    /// </summary>
    private void Ask() => PopupManager.instance?.Open<PopupCommonAgree>("Common_Agree")?.Setup(
        "どこへ いく？", "今夜は どの道も にぎやかです。", ("川ぞい", Shake), ("屋台", null), ("お庭", () => PopupManager.instance?.OpenSimple(new PopupParameterSimple("お庭", "金魚草が さいています。", "みた"))));
}
