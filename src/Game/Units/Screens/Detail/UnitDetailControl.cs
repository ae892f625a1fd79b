using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Units;

/// <summary>The selected unit on one sheet: picture, stars, levels, what they bring, and three buttons.</summary>
public sealed class UnitDetailControl : Column
{
    /// <summary>"SCORE" stands for the unit's bonus.</summary>
    public const string tempLevelText = "バブル１つあたりのスコアが\nSCORE点アップします。";

    private readonly UnitScrollImage unitImage = new() { Scale = new(0.7f) };
    private readonly UnitSkinImage unitSkin = new();
    private readonly Label unitNameText;
    private readonly UnitRareImage unitRareImage;
    private readonly UnitLevelRows unitLevel;
    private readonly Label levelText;
    private readonly Label skillText;
    private UnitBubbleData? nowUnit;
    private bool nowSkinState;

    public UnitDetailControl()
    {
        Spacing = 10;
        Children =
        [
            new Node
            {
                Size = new(ColumnPopup.BodyWidth, 350),
                Children =
                [
                    unitImage,
                    new RoundButton("icon_heart", "お供", setFavorite).At(56, 60),
                    new RoundButton("icon_zoom", "大きく", clickUnitZoom).At(544, 60),
                    new Button(clickSkinChange)
                    {
                        Name = "skinChange",
                        Size = new(120, 64),
                        Children = [unitSkin, new Label("着せかえ", TextStyles.Note) { Position = new(0, -48) }],
                    }.At(540, 260),
                ],
            },
            unitNameText = new Label("", TextStyles.Large),
            unitRareImage = new UnitRareImage(34),
            unitLevel = new UnitLevelRows((int)ColumnPopup.BodyWidth),
            levelText = new Label("", TextStyles.Reading),
            skillText = new Label("", TextStyles.Reading) { MaxWidth = ColumnPopup.BodyWidth },
        ];
    }

    public void setBubbleInfo(UnitBubbleData unit)
    {
        nowUnit = unit;
        unitRareImage.setImage(unit.getUnitRare());
        ShowSkin(false);
        unitNameText.Text = unit.getUnitName();
        unitLevel.Show(unit);
        levelText.Text = tempLevelText.Replace("SCORE", $"{unit.GetScoreBonus()}");
        skillText.Text = unit.GetSkillText();
    }

    public void setFavorite()
    {
        UnitInfoControl.instance?.setBubbleInfo(nowUnit);
        UnitInfoControl.instance?.setLike();
    }

    public void clickSkinChange() => ShowSkin(!nowSkinState);

    public static void clickUnitZoom() => PopupManager.Show<PopupUnitZoomIn>();

    protected override void OnEnabled()
    {
        if (UnitListControl.ShownUnit is { } unit)
            setBubbleInfo(unit);

        base.OnEnabled();
    }

    private void ShowSkin(bool isOn)
    {
        nowSkinState = isOn;
        unitSkin.setImage(isOn);
        UnitResources.instance?.setPopupViewSkinInfo(isOn);

        if (nowUnit is not null)
            unitImage.setImage(nowUnit);
    }
}
