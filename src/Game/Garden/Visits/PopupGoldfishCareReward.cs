/*
 * Shows a single gift under a text that names the friend, leaving the layout to GiftPopup's Show.
 */
using Vivevu.Assets.Tables;
using Vivevu.Engine;
using Vivevu.Player;

namespace Vivevu.Garden;

/// <summary>The thanks for watering a friend's plant.</summary>
[Template("Goldfish_CareRewardItemGet")]
public sealed class PopupGoldfishCareReward : GiftPopup
{
    public void ItemGet(RewardItem gift, string friendName)
        => Show("お世話の お礼", TextTable.Get("gold_fish_friend_reward_name", friendName), [gift]);
}
