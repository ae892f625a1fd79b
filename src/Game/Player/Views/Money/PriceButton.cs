using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Player;

/// <summary>
/// A button that costs something: <c>new PriceButton("つづける", ButtonTone.Red, Pay) { Price = (Currency.Prime, 20) }</c>.
/// A price that the player can't pay is red; the button still answers, so that its screen can say why not.
/// </summary>
public sealed class PriceButton : GameButton
{
    private const float Gap = 12;

    private readonly Row tag;
    private readonly Sprite icon;
    private readonly Label amount;

    public PriceButton(string text, ButtonTone tone, Action? clicked = null)
        : base(text, tone, clicked)
    {
        Size = new(340, 96);

        // Without an answer of its own it only shows the price on a card that is a button as a whole.
        IsDecisive = clicked is not null;
        tag = Content.Add(new Row
        {
            Spacing = 4,
            Padding = new(6, 14, 0, 0),
            IsActive = false,
            Children =
            [
                new Sprite("plate_small") { FillsParent = true, Tint = Palette.Ink, Alpha = 0.72f },
                icon = new Sprite { Size = new(44, 44), Fit = Fit.Inside },
                amount = new Label("", TextStyles.Number),
            ],
        });
    }

    /// <summary>What a tap costs; null shows a plain button.</summary>
    public (Currency Currency, long Amount)? Price
    {
        get;
        set
        {
            field = value;
            tag.IsActive = value is not null;
            icon.Source = value?.Currency.Icon;
            amount.Text = $"{value?.Amount:#,0}";
            Arrange();
        }
    }

    public bool CanPay => Price is not { } price || price.Currency.Owned >= price.Amount;

    public override void LateUpdate(float seconds) => Arrange();

    /// <summary>Text and price stand side by side in the middle; where they don't fit, the text shrinks.</summary>
    private void Arrange()
    {
        amount.Tint = CanPay ? Color.White : Palette.TooDear;
        tag.Arrange();

        var tagWidth = !tag.IsActive ? 0 : tag.Size.X + (Text.Length > 0 ? Gap : 0);
        var textWidth = Math.Min(Text.Length * Label.FontSize, Size.X - 44 - tagWidth);
        Label.Size = new Vector2(Math.Max(textWidth, 1), Label.FontSize * 1.5f);
        Label.Position = new Vector2(-tagWidth / 2, 3);
        tag.Position = new Vector2((textWidth + tagWidth - tag.Size.X) / 2, 3);
    }
}
