/*
 * Keeps its own running count for one grade of peach. ShowOwned sets it from the inventory when
 * the screen opens, and ApplyPeachAmount adds each picked peach's yield on top, because the server
 * hears of the picks only later. Opening the screen again replaces the running count with the
 * inventory's.
 */
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.MixingShop;

/// <summary>How many peaches of a grade the player has, those just picked included.</summary>
public sealed class PeachCounter : Sprite
{
    /// <summary>
    /// Indexed by grade less 1, so a grade outside 1 to 3 fails in the constructor.
    /// </summary>
    private static readonly string[] names = ["かたい", "うれた", "とろける"];

    private readonly ShopItem peach;
    private readonly Sprite icon;
    private readonly Label amountText;
    private int peachAmount;

    public PeachCounter(int grade)
        : base("row")
    {
        peach = ShopItem.Peach(grade);
        Size = new(230, 132);

        Children =
        [
            icon = new Sprite { Position = new(-52, 2), Size = new(104) },
            new Label(names[grade - 1], TextStyles.Note) { Position = new(52, 30) },
            amountText = new Label("", TextStyles.Title) { Position = new(52, -20), Size = new(98, 60) },
        ];
    }

    /// <summary>Where picked peaches fly to, in the world.</summary>
    public Vector2 Target => icon.WorldPosition;

    public void ShowOwned()
    {
        icon.Source = peach.Picture;
        Show(peach.Owned);
    }

    public void ApplyPeachAmount(int more)
    {
        Show(peachAmount + more);
        icon.Change(0.45f, share => icon.Scale = amountText.Scale = new(1 + (0.4f * Ease.Punch(share))), Ease.Linear);
    }

    private void Show(int amount) => (peachAmount, amountText.Text) = (amount, $"X{amount}");
}
