/*
 * Lays out an enlarged picture strip with name, stars, two arrows and a button to compare skins.
 * OnEnabled fills it from UnitListControl.ShownUnit, the arrows slide the strip, and Update
 * decides in every frame whether the compare button shows.
 */
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Units;

/// <summary>A unit as large as the screen allows, with arrows to its other pictures.</summary>
public sealed class UnitZoomInControl : Node
{
    private readonly UnitScrollImage unitImage;
    private readonly Label name;
    private readonly UnitRareImage stars;
    private readonly GameButton skinButton;
    private bool isDressed;

    public UnitZoomInControl()
    {
        unitImage = new UnitScrollImage { Position = new(0, 130), Scale = new(1.6f) };
        Children =
        [
            new Spotlight { Position = new(0, 130), Scale = new(1.4f) },
            unitImage,
            name = new Label("", TextStyles.Title) { Position = new(0, -310), Size = new(520, 62) },
            stars = new UnitRareImage(48) { Position = new(0, -374) },
            new IconButton("arrow_left", () => unitImage.moveUnit(false)) { Name = "previous", Position = new(-316, -336) },
            new IconButton("arrow_right", () => unitImage.moveUnit(true)) { Name = "next", Position = new(316, -336) },
            skinButton = new GameButton("すがたを くらべる", ButtonTone.Indigo, unitImage.changeSkin)
            {
                Position = new(0, 560),
                Size = new(340, 76),
            },
        ];
    }

    public void setBubbleInfo(UnitBubbleData unit)
    {
        unitImage.setImage(unit);
        name.Text = unit.getUnitName();
        stars.setImage(unit.getUnitRare());
        // Equal numbers would put the same picture into both skin slots of the strip, and a fade
        // between them would show no change, so the button stays hidden then.
        isDressed = unit.getSelectUnitMainImageNumber() != unit.getUnitMainImageNumber();
    }

    // Only the full picture can change into another.
    public override void Update(float seconds) => skinButton.IsActive = isDressed && unitImage.IsFull;

    /// <summary>
    /// Without a shown unit, the view keeps what it showed before.
    /// </summary>
    protected override void OnEnabled()
    {
        if (UnitListControl.ShownUnit is { } unit)
            setBubbleInfo(unit);
    }
}
