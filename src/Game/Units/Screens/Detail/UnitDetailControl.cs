/*
 * Adds a picture, a zoom button and a skin button to the unit card. A new unit and a tap on the
 * skin button both end in ShowSkin, which keeps the button, the shared view setting and the
 * picture in step.
 */
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Units;

/// <summary>The selected unit's card, with buttons for its skin view and for its large picture.</summary>
public sealed class UnitDetailControl : UnitCard
{
    private readonly UnitScrollImage unitImage;
    private readonly UnitSkinImage unitSkin = new();
    private bool nowSkinState;

    public UnitDetailControl()
    {
        unitImage = Head.Add(new UnitScrollImage { Scale = new(0.7f) });
        Head.Add(new RoundButton("icon_zoom", "大きく", clickUnitZoom).At(544, 60));
        Head.Add(new PictureButton(clickSkinChange)
        {
            Name = "skinChange",
            Size = new(120, 64),
            Children = [unitSkin, new Label("着せかえ", TextStyles.Note) { Position = new(0, -48) }],
        }.At(540, 260));
    }

    public static void clickUnitZoom() => PopupManager.Show<PopupUnitZoomIn>();

    public override void setBubbleInfo(UnitBubbleData unit)
    {
        // Stores the unit first, as ShowSkin draws from nowUnit. Each unit then starts with the
        // skin view off.
        base.setBubbleInfo(unit);
        ShowSkin(false);
    }

    public void clickSkinChange() => ShowSkin(!nowSkinState);

    private void ShowSkin(bool isOn)
    {
        nowSkinState = isOn;
        unitSkin.setImage(isOn);
        UnitResources.instance?.setPopupViewSkinInfo(isOn);

        // No unit has been set yet if the card was enabled without one.
        if (nowUnit is not null)
            unitImage.setImage(nowUnit);
    }
}
