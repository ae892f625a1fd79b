using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.MixingShop;

/// <summary>Offers orders and filters for the recipes, and tells its owner what is tapped.</summary>
[Template("Gokuraku_RecipeSort")]
public sealed class PopupRecipeSort() : ShopSortPopup(["解放順", "なまえ順", "所持数順"], ["パズル", "強化", "お庭"])
{
    public Action<int, OptionButton>? switchFilter { get; set; }

    public override void SwitchingFilter(int num) => switchFilter?.Invoke(num, filterButtonImage[num]);
}
