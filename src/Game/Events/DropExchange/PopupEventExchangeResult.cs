using Vivevu.Engine;
using Vivevu.Player;

namespace Vivevu.Events;

/// <summary>What an exchange has brought.</summary>
[Template("Event_ExchangeResult")]
public sealed class PopupEventExchangeResult : RewardsPopup
{
    /// <param name="reward">What was exchanged.</param>
    /// <param name="isPartLeft">The player couldn't hold all of it.</param>
    public void Setup(RewardItem reward, bool isPartLeft) => Show(
        "交換完了", [reward], isPartLeft ? "持ちきれない 分は プレゼントに あります" : null,
        _ => $"{reward.Counted($"{reward.Count} 個")}が\nとどきました！");
}
