using Vivevu.Engine;

namespace Vivevu.Player;

/// <summary>How much of a currency the player has, always as it is now. It stands in the header, or at the right of a title bar.</summary>
public sealed class PurseView : Node
{
    private readonly Currency currency;
    private readonly AmountLabel amount;

    /// <param name="currency">What is counted.</param>
    /// <param name="digits">The most digits that have room.</param>
    public PurseView(Currency currency, int digits = 7)
    {
        this.currency = currency;
        (Anchor, Pivot, Position, Size) = (Corner.Right, Corner.Right, new(-12, 5), new(196, 48));
        Children =
        [
            new Sprite("purse") { FillsParent = true, OffsetMin = new(14, 0) },
            amount = new AmountLabel
            {
                FillsParent = true,
                OffsetMin = new(52, 0),
                OffsetMax = new(-18, 0),
                Align = Corner.Right,
                MaxLength = digits,
            },
            new Sprite(currency.Icon) { Anchor = Corner.Left, Position = new(20, 1), Size = new(58, 58), Fit = Fit.Inside },
        ];
    }

    public override void Update(float seconds) => amount.Amount = currency.Owned;

    protected override void OnEnabled() => amount.Amount = currency.Owned;
}
