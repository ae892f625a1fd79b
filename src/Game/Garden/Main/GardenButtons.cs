/*
 * Lays out the main screen's buttons in two columns and links them to the controller and the
 * training. Refresh adapts the contest and status buttons to the current plant, and runs each time
 * the training raises Changed.
 */
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Garden;

/// <summary>The round buttons of the garden's main screen.</summary>
public sealed class GardenButtons : Node
{
    private const float Margin = 76;
    private const float Top = -202;
    private const float Pitch = 148;

    private readonly TrainingManager training;
    private readonly RoundButton contest;
    private readonly RoundButton btnStatus;

    public GardenButtons(SceneControllerGoldfish controller)
    {
        training = controller.TrainingManager;
        Fill();

        AddColumn(
            Corner.TopRight,
            new(-Margin, Top),
            new RoundButton("icon_friend", "フレンド", () => controller.OpenFriend()),
            contest = new RoundButton("icon_contest", "コンテスト", controller.OpenContest),
            new RoundButton("icon_book", "図鑑", controller.OpenZukan),
            new RoundButton("icon_decorate", "かざり", controller.OpenInterior));

        // Starts one pitch lower than the right column, at -350, level with that column's second
        // button.
        AddColumn(
            Corner.TopLeft,
            new(Margin, Top - Pitch),
            btnStatus = new RoundButton("icon_heart", "ようす", training.OpenParameter),
            new RoundButton("icon_zoom", "ながめる", () => controller.OnHideUI(true)));

        training.Changed += Refresh;
    }

    private void Refresh()
    {
        var plant = training.GetCurrentGoldfishParam();
        // The mark invites to the contest only while the plant is both alive and fully grown;
        // otherwise the badge's text is empty.
        contest.Badge.Text = plant is { IsAlive: true, IsGrown: true } ? "!" : "";
        // Without a plant there is no status to open, so the button is disabled and its icon
        // turned grey.
        btnStatus.IsEnabled = !plant.IsEmpty;
        btnStatus.Icon.Grey = plant.IsEmpty ? 1 : 0;
    }

    private void AddColumn(Vector2 corner, Vector2 place, params ReadOnlySpan<RoundButton> buttons)
    {
        foreach (var button in buttons)
        {
            (button.Anchor, button.Position) = (corner, place);
            button.AddNamePlate();
            Add(button);
            // Y falls as the column grows downwards: the right one runs -202, -350, -498, -646.
            // The parameter is a copy, so the caller's value stays as it was.
            place.Y -= Pitch;
        }
    }
}
