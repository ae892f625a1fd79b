using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Units;

/// <summary>Below the level-up list: what to do, and how many materials there are to do it with.</summary>
public sealed class MaterialBar : Sprite
{
    public const float Height = 112;

    private readonly Label stock;

    public MaterialBar()
        : base("sheet")
    {
        Placing.LayOnFooter(this, Height);
        Children =
        [
            new Sprite("icon_shot") { Size = new(76) }.At(92, 58),
            Placing.Text("強化する 仲間を えらんでください", TextStyles.Body, 146, 42, 600),
            stock = Placing.Text("", TextStyles.Reading, 146, 78, 600),
        ];
    }

    /// <summary>How many growth materials the player has, as a sentence.</summary>
    public static string StockText => ItemResources.instance?.GetItems(ItemResources.Type.Unit).Sum(item => item.num) is > 0 and var count
        ? $"強化の素が {count:N0}個 あります"
        : "強化の素は ステージや 交換で 手に入ります";

    protected override void OnEnabled() => stock.Text = StockText;
}
