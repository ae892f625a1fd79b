using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Player;

/// <summary>
/// What the player has, and what is left after paying: 所持 1,230 → 1,210. If it isn't enough, it says how much is missing.
/// </summary>
public sealed class BalancePanel : Sprite
{
    private readonly Sprite icon;
    private readonly Label before;
    private readonly Label after;

    public BalancePanel(string caption = "所持")
        : base("slot")
    {
        Size = new(ColumnPopup.BodyWidth, 84);
        Children =
        [
            icon = new Sprite { Anchor = Corner.Left, Position = new(48, 1), Size = new(56, 56), Fit = Fit.Inside },
            new Label(caption, TextStyles.Note) { Anchor = Corner.Left, Pivot = Corner.Left, Position = new(86, 0) },
            before = Counter(right: 262, width: 150),
            new Label("→", TextStyles.Large.In(Palette.Arrow)) { Anchor = Corner.Right, Position = new(-228, 0) },
            after = Counter(right: 26, width: 172),
        ];
        after.FontSize = TextStyles.Large.Size;
    }

    /// <summary>Shows the player's balance before and after a price.</summary>
    public void Show(Currency currency, long price) => Show(currency, currency.Owned, currency.Owned - price);

    /// <summary>Shows any change, also a gain.</summary>
    public void Show(Currency currency, long from, long to)
    {
        icon.Source = currency.Icon;
        before.Text = $"{from:#,0}";
        after.Text = to < 0 ? $"{-to:#,0} 不足" : $"{to:#,0}";
        after.Tint = to < 0 ? Palette.Red : to > from ? Palette.Jade : Palette.Plum;
    }

    private static Label Counter(float right, float width) => new("", TextStyles.Number)
    {
        Anchor = Corner.Right,
        Pivot = Corner.Right,
        Position = new(-right, 0),
        Size = new(width, 48),
        Align = Corner.Right,
    };
}
