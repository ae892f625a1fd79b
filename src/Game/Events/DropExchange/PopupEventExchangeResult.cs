using Vivevu.Engine;
using Vivevu.Player;

namespace Vivevu.Events;

/// <summary>What an exchange has brought.</summary>
[Template("Event_ExchangeResult")]
public sealed class PopupEventExchangeResult : RewardsPopup
{
    public void Setup(RewardItem reward) => Show("交換完了", [reward], caption: _ => $"{reward.PlainName} {reward.Count} 個が\n手に 入りました！");
}
