using Vivevu.Engine;
using Vivevu.Rules.Tables;

namespace Vivevu.Events;

/// <summary>The reward for a lap round the event's map.</summary>
[Template("Event_MinimapGetReward")]
public sealed class PopupEventMinimapGetReward : EventRewardPopup
{
    private Node? eff;

    public PopupEventMinimapGetReward() => Fanfare = SE_PACK00.Cue.SK_TIME;

    /// <param name="effect">The motion that plays behind the reward.</param>
    public void Setup(EventStageTable.ClearReward row, string effect)
    {
        Show($"{row.clear_count}周目クリア報酬", [row.Reward], caption: _ => row.Reward.GetName());
        eff = Icon.Parent!.Add(Motions.Shared.Make(effect));
        eff.Scale = new Vector2(0.7f);
        eff.SiblingIndex = Icon.SiblingIndex;
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        eff?.Destroy();
        eff = null;
    }
}
