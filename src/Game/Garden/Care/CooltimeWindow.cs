using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Garden;

/// <summary>How long a plant still rests, in whole minutes counted up. It is gone while the plant doesn't.</summary>
public sealed class CooltimeWindow : Row
{
    private readonly Label labelCooltime;

    public CooltimeWindow()
    {
        (Pivot, Spacing, IsActive) = (Corner.Right, 8, false);

        Children =
        [
            new Sprite("icon_clock") { Size = new(36) },
            new Label("あと", GardenBar.HintStyle),
            labelCooltime = new Label("", TextStyles.Number.In(GardenBar.HintColour)),
        ];
    }

    public static string TextOf(long cooltime)
    {
        var minutes = (cooltime + 59) / 60;
        return $"{minutes / 60}時間{minutes % 60:D2}分";
    }

    public void Setup(TrainingManager.GoldfishParam plant)
    {
        IsActive = plant.cooltime > 0;

        if (IsActive)
            labelCooltime.Text = TextOf(plant.cooltime);
    }
}
