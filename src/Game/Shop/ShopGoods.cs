using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Shop;

/// <summary>One thing on the shop's counter: a card that is a button as a whole.</summary>
public sealed class ShopGoods : SoundButton
{
    private readonly Label note;
    private readonly PriceButton price;

    /// <param name="picture">The thing itself.</param>
    /// <param name="title">What it is called.</param>
    /// <param name="price">Premium currency; none where there are several prices.</param>
    /// <param name="clicked">Opens the offer.</param>
    public ShopGoods(string picture, string title, int? price, Action clicked)
        : base(clicked)
    {
        Size = new(344, 232);
        Children =
        [
            new Sprite("row") { FillsParent = true },
            new Label(title, TextStyles.Body) { Position = new(0, 78) },
            new Sprite("soft_light") { Position = new(-100, -18), Size = new(200), Tint = Palette.Gold },
            new Sprite(picture) { Position = new(-100, -18), Size = new(112) },
            note = new Label("", TextStyles.Note) { Position = new(58, 20), Size = new(196, 32) },
            this.price = new PriceButton(price is null ? "えらぶ" : "", ButtonTone.Jade)
            {
                Position = new(58, -48),
                Size = new(186, 80),
                Price = price is { } amount ? (Currency.Prime, amount) : null,
                IsTouchable = false,
            },
        ];
    }

    /// <summary>How much of it the player has, or gets.</summary>
    public string Note
    {
        set => note.Text = value;
    }

    /// <summary>The player has all that there is of it. A tap still answers, to say so.</summary>
    public bool IsSoldOut
    {
        get => !price.IsEnabled;
        set
        {
            price.IsEnabled = !value;

            if (value)
                Note = "もう ふやせません";
        }
    }
}
