using Vivevu.Assets.Sound;
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Player;

/// <summary>Shows what the player has just received, with a fanfare.</summary>
[Template("Common_Rewards")]
public class RewardsPopup : ColumnPopup
{
    private readonly Label warningLabel;
    private bool hasRewards;

    public RewardsPopup()
        : base("")
    {
        View = Body.Add(new RewardView());
        warningLabel = AddText(style: TextStyles.Warning);
        Buttons.AddBack("閉じる", Close);
    }

    protected RewardView View { get; }

    protected SE_PACK00.Cue Fanfare { get; init; } = SE_PACK00.Cue.ALL_LVUP;

    /// <param name="title">Stands on the ribbon.</param>
    /// <param name="rewards">What was received.</param>
    /// <param name="warning">A red line below them, such as that something had no room.</param>
    /// <param name="caption">Makes a reward's text, if that isn't just its name and count.</param>
    public void Show(string title, IReadOnlyList<IPresentIcon> rewards, string? warning = null, Func<IPresentIcon, string>? caption = null)
    {
        Title = title;
        View.IsActive = hasRewards = rewards.Count > 0;
        View.Show(rewards, caption);
        (warningLabel.IsActive, warningLabel.Text) = (warning is not null, warning ?? "");
    }

    protected override void OnOpened()
    {
        base.OnOpened();

        if (!hasRewards)
            return;

        SoundManager.PlaySe(Fanfare);
        View.Celebrate();
    }
}
