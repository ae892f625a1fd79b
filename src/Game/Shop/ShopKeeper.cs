/*
 * Shows the shop's keeper with a speech balloon and lets her talk. The figure appears only once
 * the caller has run the coroutine from Load, while the balloon is there from the start. Taps and
 * Thank both go through Say, which changes the text and replays the hop, the sound and the
 * balloon's pop.
 */
using System.Collections;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Shop;

/// <summary>ゼニハ, who keeps the shop. She says something else at each tap. Her position is the ground under her feet.</summary>
public sealed class ShopKeeper : Node
{
    private const int Character = 35;

    private static readonly string[] lines =
    [
        "見るだけなら ただです。\nいまの ところは。",
        "体力は まてば もどります。\nいそぐ 夜だけ、どうぞ。",
        "おもしろい 話は 一両で\n買います。笑わせて。",
        "つついても、\nねだんは さがりません。",
        "なんど きいても、\nまけません。",
    ];

    private readonly LoadedFigure figure;
    private readonly Balloon balloon;
    private int line;

    public ShopKeeper()
    {
        (Pivot, Size) = (Corner.Bottom, new(320, 440));
        Children =
        [
            figure = new LoadedFigure { Anchor = Corner.Bottom, Scale = new(1.05f) },
            balloon = new Balloon(lines[0]) { Anchor = Corner.Bottom, Position = new(330, 400), Tip = 0.14f },
        ];
        // The balloon opens with lines[0], so the first tap shows lines[1]. With five lines the
        // fifth tap comes round to lines[0] again.
        Touch.Clicked = _ => Say(lines[++line % lines.Length]);
    }

    public IEnumerator Load() => figure.Show(Character, skin: 1);

    public void Thank() => Say("まいど どうも。\nたしかに いただきました。");

    private void Say(string text)
    {
        figure.Figure?.Hop();
        UiSound.Play(UiSound.Scroll);
        balloon.Text = text;
        // Stops a pop that is still running before the scale is set back, or quick taps would
        // leave two motions working on the same scale.
        balloon.StopMotions();
        balloon.Scale = new(0.7f);
        balloon.ScaleTo(1, 0.28f, Ease.OutBack);
    }
}
