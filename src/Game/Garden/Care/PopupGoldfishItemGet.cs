using Vivevu.Engine;
using Vivevu.Player;

namespace Vivevu.Garden;

/// <summary>What a withered plant was exchanged for.</summary>
[Template("Goldfish_ItemGet")]
public sealed class PopupGoldfishItemGet : RewardsPopup
{
    public void ItemGet(IEnumerable<RewardItem> items) => Show("交換しました", [.. items.Take(1)], caption: PresentIconUtil.GetNameAndCount);
}
