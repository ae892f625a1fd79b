using Vivevu.Assets.Sound;
using Vivevu.Engine;
using Vivevu.Rules.Tables;

namespace Vivevu.Events;

/// <summary>A point reward that was just claimed.</summary>
[Template("Event_ClearLoopGetReward")]
public sealed class PopupEventClearLoopGetReward : EventRewardPopup
{
    private readonly Sprite stamp = new("stamp") { Position = new(130, -40), Rotation = 12, Alpha = 0 };

    public PopupEventClearLoopGetReward() => Icon.Parent!.Add(stamp);

    public void Setup(EventClearLoopTable.RewardParam row)
    {
        Title = $"合計{row.point}点報酬";
        View.Show([row.Reward], _ => $"{row.Reward.PlainName} x {row.num}獲得！");
        stamp.Alpha = 0;
    }

    protected override void OnOpened()
    {
        base.OnOpened();
        SoundManager.PlaySe(SE_PACK00.Cue.ALL_LVUP);
        stamp.Change(0.24f, share => (stamp.Scale, stamp.Alpha) = (new(MathHelper.Lerp(2.4f, 1, share)), share), Ease.InQuad);
    }
}
