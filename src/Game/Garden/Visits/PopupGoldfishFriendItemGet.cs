using Vivevu.Engine;
using Vivevu.Player;

namespace Vivevu.Garden;

/// <summary>How many friends came while the player was away, and what they left.</summary>
[Template("Goldfish_FriendItemGet")]
public sealed class PopupGoldfishFriendItemGet : GiftPopup
{
    public void ItemGet(GardenStatus.Visitors visitors)
        => Show("おみやげ", $"あなたの金魚草に{visitors.Count}人が来訪しました！", visitors.Gifts, PresentIconUtil.GetNameAndCount);
}
