using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Units;

/// <summary>A card of the selected unit, with a button that makes it the partner.</summary>
public sealed class UnitMenuInfoControl : Column
{
    private readonly UnitMainImage unitImage = new() { Anchor = Corner.Bottom, Position = new(0, 14), Scale = new(0.72f) };
    private readonly UnitSkinImage unitSkin = new();
    private readonly Label unitNameText;
    private readonly UnitRareImage unitRareImage;
    private readonly UnitLevelRows unitLevel;
    private readonly Label levelText;
    private readonly Label skillText;
    private UnitBubbleData? nowUnit;

    public UnitMenuInfoControl()
    {
        Spacing = 10;

        Children =
        [
            new Node
            {
                Size = new(ColumnPopup.BodyWidth, 340),
                Children =
                [
                    unitImage,
                    new RoundButton("icon_heart", "お供", setFavorite) { Name = "favorite" }.At(56, 60),
                    unitSkin.At(540, 50),
                    new Label("着せかえ", TextStyles.Note).At(540, 98),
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
        unitSkin.setImage(false);
        unitImage.setImage(unit);
        unitNameText.Text = unit.getUnitName();
        unitLevel.Show(unit);
        levelText.Text = UnitDetailControl.tempLevelText.Replace("SCORE", $"{unit.GetScoreBonus()}");
        skillText.Text = unit.GetSkillText();
    }

    public void setFavorite()
    {
        UnitInfoControl.instance?.setBubbleInfo(nowUnit);
        UnitInfoControl.instance?.setLike();
    }

    protected override void OnEnabled()
    {
        setBubbleInfo(OlderScreens.Unit);
        base.OnEnabled();
    }
}
