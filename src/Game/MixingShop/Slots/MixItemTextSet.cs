using Vivevu.Engine;
using Vivevu.Rules.Features;
using Vivevu.Ui;
using static Vivevu.App.DeliveryDataManager;

namespace Vivevu.MixingShop;

/// <summary>What a slot shows: a picture, a name, a line below it, and one button. A tap anywhere on it presses the button.</summary>
public class MixItemTextSet : Node
{
    protected const float TextLeft = 218;

    public MixItemTextSet(string? picture, string name, GameButton button)
    {
        Fill();
        (button.Anchor, button.Position, button.Size) = (Corner.Right, new(-120, 0), new(208, 104));
        Touch.Clicked = _ => button.Click();

        Children =
        [
            item_image = new Sprite(picture) { Anchor = Corner.Left, Position = new(144, 1), Size = new(108), Fit = Fit.Inside },
            item_name = Line(name, TextStyles.Body, y: 24),
            Note = Line("", TextStyles.Note, y: -18),
            Button = button,
        ];
    }

    public Sprite item_image { get; }

    public Label item_name { get; }

    public Label Note { get; }

    protected GameButton Button { get; }

    public static MixItemTextSet Locked(Action buy)
    {
        var button = new SlotPriceButton("ふやす", ButtonTone.Indigo, buy) { Price = MixingRules.PotPrice };
        return new("icon_lock", "まだ 使えません", button) { Note = { Text = "調合枠を ふやせます" }, item_image = { Alpha = 0.7f } };
    }

    public static MixItemTextSet Empty(Action choose) => new("icon_mix", "あいています", new GameButton("えらぶ", ButtonTone.Jade, choose))
    {
        Note = { Text = "レシピを えらぼう" },
        item_image = { Alpha = 0.45f },
    };

    public static MixItemTextSet Done(MixData mix, Action collect)
    {
        var panel = new MixItemTextSet(mix.Product.Picture, mix.name, new GameButton("うけとる", ButtonTone.Red, collect));
        (panel.Note.Text, panel.Note.Tint) = ("できあがりました！", Palette.Red);
        panel.Note.Add(new MixTextFadeInOut());
        panel.Children.Insert(0, new LightRays(170) { Anchor = Corner.Left, Position = panel.item_image.Position });
        return panel;
    }

    private static Label Line(string text, TextStyle style, float y) => Placing.RowText(text, style, TextLeft, y, width: 272);
}
