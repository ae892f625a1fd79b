using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Events;

/// <summary>What an exchange has brought.</summary>
[Template("Event_ExchangeResult")]
public sealed class PopupEventExchangeResult : ColumnPopup
{
    private readonly RewardView NameAndNum;

    public PopupEventExchangeResult()
        : base("交換完了")
    {
        NameAndNum = Body.Add(new RewardView());
        Buttons.AddBack("閉じる", Close);
    }

    public void Setup(RewardItem reward) => NameAndNum.Show([reward], _ => $"{reward.PlainName} {reward.Count} 個が\n手に 入りました！");

    protected override void OnOpened() => NameAndNum.Celebrate();
}
