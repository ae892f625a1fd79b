using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Events;

/// <summary>Shows a reward of an event that has just gone to the present box.</summary>
public abstract class EventRewardPopup : RewardsPopup
{
    protected EventRewardPopup() => AddText("プレゼントに とどきました", TextStyles.Note.In(Palette.Chip));

    /// <summary>The reward's picture.</summary>
    protected Node Icon => View.Find<RewardIcon>()!;
}
