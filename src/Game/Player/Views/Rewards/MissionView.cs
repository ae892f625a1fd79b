using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Player;

/// <summary>What a mission's row shows left of its button: the reward, what to do for it, and how far that is.</summary>
public sealed class MissionView : Node
{
    private const float TextLeft = 120;
    private const float TextWidth = 400;

    private readonly RewardIcon icon;
    private readonly Chip labelType;
    private readonly Label labelName;
    private readonly Label labelDetail;
    private readonly Gauge gauge;
    private readonly Label labelProgress;

    public MissionView()
    {
        Fill();
        Children =
        [
            icon = new RewardIcon(84) { Anchor = Corner.Left, Position = new(62, 0) },
            labelType = new Chip("") { Pivot = Corner.Left }.At(TextLeft - 2, 31),
            labelName = Placing.Text("", TextStyles.Note, TextLeft, y: 31, TextWidth),
            labelDetail = Placing.Text("", TextStyles.Note, TextLeft, y: 65, TextWidth),
            gauge = new Gauge { Pivot = Corner.Left, Size = new(250, 24) }.At(TextLeft - 2, 100),
            labelProgress = Placing.Text("", TextStyles.Small, x: 376, y: 100, width: 148),
        ];
    }

    /// <param name="kind">Stands on a chip before the reward's name.</param>
    public void Show(IPresentIcon reward, string name, string task, string? kind = null)
    {
        icon.Show(reward);
        (labelType.IsActive, labelType.Text) = (kind is not null, kind ?? "");
        (labelName.Text, labelDetail.Text) = (name, task);

        var indent = kind is null ? 0 : labelType.Size.X + 8;
        labelName.Position = labelName.Position with { X = TextLeft + indent };
        labelName.Size = labelName.Size with { X = TextWidth - indent };
    }

    /// <summary>Draws the eye to the reward.</summary>
    public void PointOutReward() => icon.Swell(by: 0.3f, seconds: 0.8f);

    public void ShowProgress(float share, string text)
    {
        gauge.JumpTo(share);
        labelProgress.Text = text;
    }
}
