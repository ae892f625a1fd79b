/*
 * Lays out samples of texts, panels, stretched pictures, effects, fillings and clipping at fixed
 * places, mostly one property to a sample, so that a fault in drawing can be traced to its cause.
 * The constructor builds all of it once. After that Update moves only three sprites, which is why
 * just these are kept in fields. Text and Piece shorten the samples that share the same settings.
 */
using Vivevu.Assets;
using Vivevu.Engine;

namespace Vivevu.Play.Bench;

/// <summary>Everything that the engine can draw, on one page: open it after changing any of it.</summary>
[Scene("Drawing")]
public sealed class DrawingScene : Node
{
    /// <summary>
    /// The page has its own colours, so a change to the game's palette does not alter these
    /// samples.
    /// </summary>
    private static readonly Color ink = new(42, 16, 57);
    private static readonly Color paper = new(253, 236, 203);
    private static readonly Color plum = new(84, 38, 74);

    /// <summary>
    /// The two fillings and the turning star that Update drives; the constructor assigns them in
    /// the middle of the list of children.
    /// </summary>
    private readonly Sprite gauge;
    private readonly Sprite clock;
    private readonly Sprite spinner;

    public DrawingScene()
    {
        ShippedPictures.Use("background_home", "board", "bubble_color_0001",
            "bubble_color_0002", "bubble_color_0003", "bubble_color_0004", "bubble_color_0005", "bubble_color_0006");
        // Places are measured from the top left corner, and y is negative on the way down. Text
        // and Piece take y as a positive number and turn the sign themselves, so 450 there and
        // -450 in a plain initializer mean the same height. The labels try wrapping, colour and
        // size marks, marks left as plain text through HasMarks, and a heading too long for its
        // width. The first bubble is plain, and each of the other five changes one thing against
        // it: grey, bleach, light, tint or alpha. The rainbow pieces do the same for the kinds of
        // filling.
        Children =
        [
            new Sprite("background_home") { FillsParent = true, Fit = Fit.Cover },
            Text("宵まつりの夜", 42, 60, 60),
            Text("★5 シロエ とうじょう！", 21, 60, 105),
            Text("プレゼント", 23, 400, 60),
            Text("128,450", 34, 560, 60, FontWeight.Black),
            Text("太字 700 ながい文章", 23, 400, 100, FontWeight.Bold),
            Text("スキル ステージ", 50, 60, 160),

            new Panel { Anchor = Corner.TopLeft, Pivot = Corner.TopLeft, Position = new(40, -210), Size = new(670, 190), Tint = paper },
            new Label("今夜も、にぎやかな宵だね。「りんごあめ」と（金魚）をさがして、ちょうちんの下で待ちあわせしよう！", 25)
            {
                Anchor = Corner.TopLeft, Pivot = Corner.TopLeft, Position = new(56, -220),
                Size = new(310, 170), Align = Corner.TopLeft, Tint = plum,
            },
            new Label("<color=red>赤い</color>字と<size=40>大きな<color=\"yellow\">黄</color></size>と<b>太い</b>字\n<color=#27ae88>みどり</color>", 25)
            {
                Anchor = Corner.TopLeft, Pivot = Corner.TopLeft, Position = new(386, -220), Size = new(310, 110), Tint = plum,
            },
            new Label("<b>なまえ</b>はそのまま", 22)
            {
                Anchor = Corner.TopLeft, Pivot = Corner.TopLeft, Position = new(386, -330),
                Size = new(310, 30), Tint = plum, HasMarks = false,
            },
            new Label("とても長い見出しは一行のまま小さくなります", 34)
            {
                Anchor = Corner.TopLeft, Pivot = Corner.TopLeft, Position = new(386, -360), Size = new(310, 36), Tint = plum,
            },

            Piece("button_red", 150, 450, new(220, 96)),
            Piece("button_gold", 375, 450, new(140, 96)),
            Piece("button_jade", 580, 450, new(260, 72)),
            new Label("ステージ", 34) { Anchor = Corner.TopLeft, Position = new(150, -448), Outline = ink },

            Piece("bubble_color_0001", 80, 560),
            new Sprite("bubble_color_0002") { Anchor = Corner.TopLeft, Position = new(180, -560), Grey = 1 },
            new Sprite("bubble_color_0003") { Anchor = Corner.TopLeft, Position = new(280, -560), Bleach = 0.7f },
            new Sprite("bubble_color_0004") { Anchor = Corner.TopLeft, Position = new(380, -560), IsLight = true },
            new Sprite("bubble_color_0005") { Anchor = Corner.TopLeft, Position = new(480, -560), Tint = new(255, 160, 160) },
            new Sprite("bubble_color_0006") { Anchor = Corner.TopLeft, Position = new(580, -560), Alpha = 0.5f },
            spinner = new Sprite("piece_star") { Anchor = Corner.TopLeft, Position = new(680, -560) },

            gauge = new Sprite("piece_rainbow") { Anchor = Corner.TopLeft, Position = new(80, -670), Amount = 0.5f },
            clock = new Sprite("piece_rainbow") { Anchor = Corner.TopLeft, Position = new(180, -670), Filling = Filling.Clockwise },
            new Sprite("piece_rainbow")
            {
                Anchor = Corner.TopLeft,
                Position = new(280, -670),
                Filling = Filling.CounterClockwise,
                Amount = 0.7f,
            },
            new Sprite("piece_rainbow") { Anchor = Corner.TopLeft, Position = new(380, -670), Filling = Filling.FromBottom, Amount = 0.3f },
            new Sprite("piece_rock") { Anchor = Corner.TopLeft, Position = new(480, -670), IsFlippedX = true },
            new Sprite("icon_star")
            {
                Anchor = Corner.TopLeft,
                Pivot = Corner.Left,
                Position = new(530, -670),
                Size = new(200, 60),
                IsTiled = true,
            },

            new ClipFrame
            {
                Anchor = Corner.TopLeft, Position = new(150, -800), Size = new(220, 120),
                Children =
                [
                    new Panel { FillsParent = true, Tint = ink }, new Label("はみだす文字", 60) { Position = new(30, 20), Outline = plum },
                ],
            },
            new Sprite("popup_frame") { Anchor = Corner.TopLeft, Position = new(590, -800), Size = new(240, 160) },
        ];
    }

    public override void Update(float seconds)
    {
        // Taken from the world's clock and not summed up from the seconds passed in, so the
        // picture depends on the time alone and no error builds up.
        var time = (float)World!.Time.Seconds;
        // Both fill from 0 towards 1 in four seconds and then jump back to empty: after 5 seconds,
        // 1.25 leaves 0.25.
        gauge.Amount = clock.Amount = time / 4 % 1;
        // Grows by 90 a second and is not brought back to zero, so it stands at 450 after 5
        // seconds.
        spinner.Rotation = time * 90;
    }

    /// <summary>
    /// The pivot is at the left, so x is where the text begins and y the middle of its height,
    /// however long the text is. All these samples have an ink outline, and a weight is given only
    /// where it differs from Heavy.
    /// </summary>
    private static Label Text(string text, float size, float x, float y, FontWeight weight = FontWeight.Heavy) => new(text, size)
    {
        Anchor = Corner.TopLeft,
        Pivot = Corner.Left,
        Position = new(x, -y),
        Weight = weight,
        Outline = ink,
    };

    /// <summary>
    /// Without a size the sprite keeps the one it gets by itself, as the first bubble does; the
    /// buttons pass one to show how they stretch.
    /// </summary>
    private static Sprite Piece(string name, float x, float y, Vector2? size = null)
    {
        var sprite = new Sprite(name) { Anchor = Corner.TopLeft, Position = new(x, -y) };

        // Set after the initializer, since there a missing size would have to be replaced by some
        // value.
        if (size is { } given)
            sprite.Size = given;

        return sprite;
    }
}
