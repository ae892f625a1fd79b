/*
 * Builds the row for one coin pack: a fan of coins, three lines of text and a buy button. The
 * constructor first works out whether something forbids the purchase, and that one result sets the
 * last line's text, its colour and whether the button can be pressed. It is worked out only once,
 * so a change of balance needs a new row.
 */
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Shop;

/// <summary>One pack of coins with its price. One that can't be bought says why.</summary>
public sealed class BuyItemButton : Sprite
{
    /// <summary>
    /// The heap's size comes from BuyId, not from the coins in the pack: id 2 gives two coins, id 7
    /// is held at five.
    /// </summary>
    private const int MostCoinsShown = 5;

    public BuyItemButton(ProductData pack, Action chosen)
        : base("slot")
    {
        // Lack of premium currency is tested first, so it is the reason shown when the coin limit
        // is in the way too.
        var obstacle = UserData.currency_prime < pack.price ? "フェンディアが たりません"
            : MaxParams.IsAddMaxOverCurrencyGame(pack.num) ? "両が いっぱいで 入りません"
            : null;

        Size = new(ColumnPopup.BodyWidth, 120);
        Children =
        [
            Heap(Math.Min(pack.BuyId, MostCoinsShown)),
            Line(pack.name, TextStyles.Note, y: 32),
            Line($"{pack.num:#,0}両", TextStyles.Large, y: 0),
            Line(obstacle ?? pack.price_txt, obstacle is null ? TextStyles.Small : TextStyles.Small.In(Palette.Red), y: -33),
            new PriceButton("", ButtonTone.Jade, chosen)
            {
                Name = $"pack_{pack.BuyId}",
                Anchor = Corner.Right,
                Position = new(-106, 0),
                Size = new(184, 84),
                Price = (Currency.Prime, pack.price),
                IsEnabled = obstacle is null,
            },
        ];
    }

    private static Label Line(string text, TextStyle style, float y)
        => new(text, style) { Anchor = Corner.Left, Pivot = Corner.Left, Position = new(138, y) };

    /// <summary>A fan of coins: the larger the pack, the more of them.</summary>
    private static Node Heap(int coins)
    {
        var heap = new Node { Anchor = Corner.Left, Position = new(72, -30) };

        for (var i = 0; i < coins; i++)
        {
            // Distance from the middle coin: five coins give -2 to 2, so they shift by -10 to 10
            // and turn by 30 to -30. A single coin gets 0 and stands upright.
            var side = i - ((coins - 1) / 2f);
            heap.Add(new Sprite("icon_ryo")
            {
                Size = new(72),
                Pivot = new(0.5f, 0.08f),
                Position = new(side * 5, 0),
                Rotation = side * -15,
            });
        }

        return heap;
    }
}
