/*
 * Sets out buttons, toggles, a slider, dialogs and a text field in one column, with a long
 * scrolling list at the bottom. Most handlers end in Say, which writes to the label at the top, so
 * a touch can be seen to have arrived. The two dialog buttons go through PopupManager, and what is
 * answered there comes back to the same label.
 */
using Vivevu.Assets;
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Play.Bench;

/// <summary>All that can be touched, on one page: open it after changing the feel of any of it.</summary>
[Scene("Controls")]
public sealed class ControlsScene : Node
{
    /// <summary>
    /// Holds only the latest message; each new one replaces the one before.
    /// </summary>
    private readonly Label heard;

    public ControlsScene()
    {
        // Names the background and the four bubbles before the sprites that use them are made.
        // Choice puts its number into a bubble's name, so a fifth toggle needs its bubble listed
        // here too.
        ShippedPictures.Use("background_home", "bubble_color_0001", "bubble_color_0002", "bubble_color_0003", "bubble_color_0004");

        // The order matters for the label: it is assigned before the slider and the buttons are
        // built, so Say has somewhere to write from the first event on. Two of the controls are
        // disabled on purpose, to be compared with their neighbours. The slider runs to 10 in
        // whole steps, and Say shows each value it reports. The text field sits in a panel that is
        // 30 wider and 8 higher, which gives it a visible border.
        Children =
        [
            new Sprite("background_home") { FillsParent = true },
            heard = new Label("……", 30) { Anchor = Corner.Top, Position = new(0, -40), Outline = Palette.Ink },

            new Column
            {
                Anchor = Corner.Top,
                Pivot = Corner.Top,
                Position = new(0, -80),
                Spacing = 16,
                Children =
                [
                    new GameButton("あそぶ", ButtonTone.Red, () => Say("あそぶ")) { Size = new(430, 130) },
                    new Row
                    {
                        Spacing = 14,
                        Children =
                        [
                            new GameButton("キャラ変更", ButtonTone.Jade, () => Say("キャラ変更")) { Size = new(200, 72) },
                            new GameButton("おまかせ", ButtonTone.Indigo, () => Say("おまかせ")) { Size = new(200, 72) },
                            new GameButton("もどる", ButtonTone.Cream, () => Say("もどる")) { Size = new(130, 72) },
                        ],
                    },
                    new Row
                    {
                        Spacing = 14,
                        Children =
                        [
                            new GameButton("ガチャ", ButtonTone.Gold, () => Say("ガチャ")) { Size = new(200, 72) },
                            new GameButton("まだ", ButtonTone.Red) { Size = new(200, 72), IsEnabled = false },
                            new IconButton("icon_menu", () => Say("メニュー")),
                            new IconButton("icon_mission") { IsEnabled = false },
                        ],
                    },
                    new Row { Spacing = 20, Children = [.. Enumerable.Range(1, 4).Select(Choice)] },
                    new Slider
                    {
                        Size = new(500, 60),
                        Max = 10,
                        IsWhole = true,
                        Changed = value => Say($"{value}"),
                        Bar = new Sprite("button_gold") { Size = new(0, 34) },
                        Handle = new Sprite("bubble_color_0001") { Size = new(64, 64) },
                    },
                    new Row
                    {
                        Spacing = 14,
                        Children =
                        [
                            new GameButton("おしらせ", ButtonTone.Indigo, Tell) { Size = new(200, 72) },
                            new GameButton("しつもん", ButtonTone.Indigo, Ask) { Size = new(200, 72) },
                        ],
                    },
                    new Panel
                    {
                        Size = new(430, 64),
                        Tint = Palette.Cream,
                        Children =
                        [
                            new TextInput { Size = new(400, 56), TextColour = Palette.Plum, MaxLength = 30, Hint = { Text = "なまえ" } },
                        ],
                    },
                ],
            },

            List(),
        ];
    }

    private static ScrollView List()
    {
        // The content starts with no height and grows with its children. Thirty buttons of 96 with
        // gaps of 12 come to 3228, about eight times the 400 of the window, so there is plenty to
        // scroll.
        var list = new ScrollView
        {
            Anchor = Corner.Bottom,
            Pivot = Corner.Bottom,
            Size = new(690, 400),
            Content = new Column { Size = new(690, 0), FitsHeight = true, Spacing = 12 },
        };

        // These buttons have no action, so a tap here changes nothing in the label; they are there
        // for dragging a list that is full of touchable things.
        for (var i = 1; i <= 30; i++)
            list.Content.Add(new GameButton($"ステージ {i}", ButtonTone.Cream) { Size = new(660, 96) });

        return list;
    }

    /// <summary>
    /// Works for numbers of one digit, as the zeros in the picture's name are fixed: 3 gives
    /// bubble_color_0003.
    /// </summary>
    private static Toggle Choice(int number)
    {
        var toggle = new Toggle { Size = new(90, 90) };
        toggle.Add(new Sprite($"bubble_color_000{number}") { FillsParent = true });
        // Added after the bubble, and handed to the toggle as the mark for its state.
        toggle.Mark = toggle.Add(new Sprite("icon_star") { Size = new(50, 50), Anchor = Corner.TopRight });
        return toggle;
    }

    private void Say(string what) => heard.Text = what;

    /// <summary>
    /// Does nothing while there is no popup manager. The line break in the message shows how a text
    /// of two lines sits in the dialog, and closing it reports back.
    /// </summary>
    private void Tell() => PopupManager.instance?.OpenSimple("今夜は 花火が あがります。\n川の むこうで あいましょう。", "おしらせ", closeAction: () => Say("よみました"));

    /// <summary>
    /// Each answer reports its own words, so the label tells which action ran. The colour tag in
    /// the question shows that marks work inside a dialog as well.
    /// </summary>
    private void Ask() => PopupManager.instance?.OpenSelectable(
        "りんごあめを <color=red>3つ</color> かいますか？", "しつもん", "かう", "やめる",
        okAction: () => Say("かいました"), noAction: () => Say("やめました"), isOutsideClose: true);
}
