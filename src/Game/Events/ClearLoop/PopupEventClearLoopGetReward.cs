/*
 * Shows a claimed reward with the point total that it stood for, and stamps it. Setup fills the
 * popup and hides the stamp; OnOpened presses it, so that happens only once the popup is open.
 */
using Vivevu.Engine;
using Vivevu.Rules.Tables;
using Vivevu.Ui;

namespace Vivevu.Events;

/// <summary>A point reward that was just claimed.</summary>
[Template("Event_ClearLoopGetReward")]
public sealed class PopupEventClearLoopGetReward : EventRewardPopup
{
    private readonly Stamp stamp = new() { Position = new(130, -40) };

    public PopupEventClearLoopGetReward() => Icon.Parent!.Add(stamp);

    public void Setup(EventClearLoopTable.RewardParam row)
    {
        Show($"合計{row.point:N0}点報酬", [row.Reward], caption: _ => $"{row.Reward.Counted($"x {row.num}")}獲得！");
        stamp.IsActive = false;
    }

    protected override void OnOpened()
    {
        base.OnOpened();
        stamp.Press();
    }
}
