/*
 * Sets out the common small widgets on one sheet, from tabs and slots to a paged strip and a text
 * field. The constructor first makes the widgets that refer to each other, then builds the tree
 * around them, and starts the paged strip last. Slot and ListRow are helpers that share their
 * names with the types they build: a plain call means the method, and new means the type.
 */
using Vivevu.Assets;
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Play.Bench;

/// <summary>The small things that screens are put together from, on one page.</summary>
[Scene("Widgets")]
public sealed class WidgetsScene : Node
{
    public WidgetsScene()
    {
        ShippedPictures.Use("board");
        // Kept in a variable for the slider below, which moves this gauge and leaves the green one
        // at 0.9.
        var gauge = new Gauge { Share = 0.3f };
        // The same dots are handed to the paged strip and placed under it in the column, so they
        // can follow its page.
        var dots = new PageControll("dot", "dot_on") { space = new(14, 0) };
        var pages = new SnapScroll { Size = new(640, 130), pageCountHor = 3, pageControll = dots };
        // Three pages of 640 make 1920. This width, pageCountHor and the loop's limit have to
        // change together.
        pages.Content.Size = new(1920, 130);

        // Each label sits half a page into its own page: 320, 960 and 1600.
        for (var i = 0; i < 3; i++)
            pages.Content.Add(new Label($"ページ {i + 1}", TextStyles.Large) { Anchor = Corner.Left, Position = new(320 + (i * 640), 0) });

        // The tab system below casts each child of this row to TabButton, so anything else put in
        // it would throw. The badge goes inside a tab for that reason.
        var tabs = new Row { Spacing = 6, Children = [new TabButton("ぜんぶ"), new TabButton("まだ"), new TabButton("おわり")] };
        tabs.Children[1].Add(new Badge { Count = 3 });

        Children =
        [
            new Sprite("background_menu") { FillsParent = true },
            new Sprite("sheet") { Anchor = Corner.Top, Pivot = Corner.Top, Position = new(0, -190), Size = new(722, 1110) },
            new Node { Anchor = Corner.Top, Position = new(0, -154), Children = [tabs] },
            new TabSystem([.. tabs.Children.Cast<TabButton>().Select(tab => new TabSystem.Tabs(tab))]),
            new TitleBar("みほん", () => { }),

            new Column
            {
                Anchor = Corner.Top,
                Pivot = Corner.Top,
                Position = new(0, -230),
                Spacing = 20,
                Children =
                [
                    BenchSheet.Beside(new Chip("もっていくアイテム"), new Chip("お供", Palette.Red), new Switch(), new Switch { IsOn = true }),
                    new Row
                    {
                        Spacing = 24,
                        Children =
                        [
                            Slot("piece_rock"), Slot("piece_search"), Slot("piece_star"), new Slot(new(140, 124)) { IsEmpty = true },
                        ],
                    },
                    new Row { Spacing = 20, Children = [gauge, new Gauge("green") { Share = 0.9f }] },
                    new GameSlider { Changed = value => gauge.Share = value },
                    ListRow("ステージを 3つ クリアしよう", isDone: false),
                    ListRow("りんごあめを あつめよう", isDone: true),
                    pages,
                    dots,
                    new InputField("なまえ", 10),
                    new Row { Spacing = 50, Children = [new Balloon("こんばんは！"), new Balloon("川の むこうで\nあいましょう。", pointsUp: true)] },
                ],
            },
        ];

        // Runs once the strip has its content and dots and is part of the page.
        pages.Init();
    }

    private static Slot Slot(string picture)
    {
        // The same size as the empty slot in the row, so that all four line up.
        var slot = new Slot(new(140, 124));
        slot.Add(new Sprite(picture) { Size = new(90, 90) });
        return slot;
    }

    /// <summary>
    /// The picture is 80 wide around 70, so it ends at 110 and leaves a gap of 20 before the text
    /// at 130. The text is held by its left edge, so a longer one grows to the right.
    /// </summary>
    private static ListRow ListRow(string text, bool isDone) => new()
    {
        Size = new(670, 110),
        IsDone = isDone,
        Children =
        [
            new Sprite("icon_mission") { Anchor = Corner.Left, Position = new(70, 0), Size = new(80, 80) },
            new Label(text, TextStyles.Body) { Anchor = Corner.Left, Pivot = Corner.Left, Position = new(130, 0) },
        ],
    };
}
