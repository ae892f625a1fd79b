/*
 * Shows one plant's record in a row of labels with a gauge. The constructor builds the parts
 * empty, and Setup fills them, choosing the goal of the gauge by whether the plant is grown. The
 * record isn't kept, so a newer one shows only after another call of Setup.
 */
using Vivevu.Engine;
using Vivevu.Rules.Features;
using Vivevu.Ui;

namespace Vivevu.Garden;

/// <summary>A living plant's title, breed and mood, and how far it has grown.</summary>
public sealed class StatusWindow : Sprite
{
    private readonly Label labelCodeName;
    private readonly Label labelName;
    private readonly Chip labelStatus;
    private readonly Gauge growth;
    private readonly Label size;

    public StatusWindow()
        : base("row")
    {
        (Anchor, Pivot, Position, Size) = (Corner.TopLeft, Corner.TopLeft, new(18, -128), new(480, 134));

        Children =
        [
            labelCodeName = new Label("", TextStyles.Small) { Anchor = Corner.TopLeft, Pivot = Corner.Left, Position = new(26, -28) },
            labelName = new Label("", TextStyles.Large) { Anchor = Corner.TopLeft, Pivot = Corner.Left, Position = new(26, -61) },
            labelStatus = new Chip("") { Anchor = Corner.TopRight, Pivot = Corner.Right, Position = new(-20, -34) },
            growth = new Gauge("pink") { Anchor = Corner.BottomLeft, Pivot = Corner.Left, Position = new(24, 33), Size = new(290, 26) },
            size = new Label("", TextStyles.Small) { Anchor = Corner.BottomRight, Pivot = Corner.Right, Position = new(-22, 33) },
        ];
    }

    public void Setup(TrainingManager.GoldfishParam plant)
    {
        // A fry's gauge fills up to the day on which it blooms.
        var goal = plant.IsGrown ? GardenRules.StatMax : GardenRules.GrownSize;

        // A dead plant or an empty frame hides the whole window, though its parts are still filled
        // below.
        IsActive = plant.IsAlive;
        labelCodeName.Text = plant.name_sub;
        LabelNameApply(plant);
        labelStatus.Text = plant.condition;
        labelStatus.Tint = plant.IsDrooping ? Palette.Indigo : Palette.Jade;
        // The cast comes before the division, so half the goal gives 0.5, where whole numbers
        // would give 0. A plant that has just reached GrownSize is already measured against
        // StatMax.
        growth.Share = (float)plant.Stats.st_size / goal;
        size.Text = $"{plant.Stats.st_size:N0} / {goal:N0}";
    }

    // A fry's breed doesn't show yet.
    private void LabelNameApply(TrainingManager.GoldfishParam plant)
        => labelName.Text = GoldFishResourceManager.GetName(plant.IsGrown ? plant.improvement : 0);
}
