using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Events;

/// <summary>Shows a reward of an event that has just gone to the present box.</summary>
public abstract class EventRewardPopup : ColumnPopup
{
    protected EventRewardPopup()
        : base("")
    {
        View = Body.Add(new RewardView());
        AddText("プレゼントに とどきました", TextStyles.Note.In(Palette.Chip));
        Buttons.AddBack("閉じる", Close);
    }

    protected RewardView View { get; }

    /// <summary>The reward's picture.</summary>
    protected Node Icon => View.Find<RewardIcon>()!;

    protected override void OnOpened() => View.Celebrate();
}
