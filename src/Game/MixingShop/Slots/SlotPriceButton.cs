using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.MixingShop;

/// <summary>A slot's button that costs premium currency. It is too narrow for a price beside its text, so the price stands below.</summary>
public sealed class SlotPriceButton : GameButton
{
    private readonly Label amount = new("", TextStyles.BodyOutlined);

    public SlotPriceButton(string text, ButtonTone tone, Action? clicked = null)
        : base(text, tone, clicked)
    {
        (Label.FontSize, Label.Position) = (TextStyles.Body.Size, new(0, 21));
        Content.Add(new Row
        {
            Position = new(0, -15),
            Spacing = 4,
            Children = [new Sprite(Currency.Prime.Icon) { Size = new(36) }, amount],
        });
    }

    public int Price
    {
        set => amount.Text = $"{value}";
    }
}
