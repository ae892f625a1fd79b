using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Units;

/// <summary>The selected unit in numbers.</summary>
public sealed class UnitDetailState : Column
{
    private const string tempSkllText = "スキル発動 SCORE個";

    private readonly Label unitNameText;
    private readonly UnitLevelRows unitLevel;
    private readonly Label levelText;
    private readonly Label skillText;
    private readonly Label moreSkillText;

    public UnitDetailState()
    {
        Spacing = 18;
        Children =
        [
            unitNameText = new Label("", TextStyles.Large),
            unitLevel = new UnitLevelRows((int)ColumnPopup.BodyWidth),
            levelText = new Label("", TextStyles.Reading),
            skillText = new Label("", TextStyles.Reading) { MaxWidth = ColumnPopup.BodyWidth },
            moreSkillText = new Label("", TextStyles.Warning),
            new GameButton("お供にする", ButtonTone.Jade, setLike) { Size = new(300, 84) },
        ];
    }

    public static void setLike() => UnitInfoControl.instance?.setLike();

    public void setData(UnitBubbleData unit)
    {
        var bubbles = unit.GetSkillGauge(0);
        unitNameText.Text = unit.getUnitName();
        unitLevel.Show(unit);
        levelText.Text = UnitDetailControl.tempLevelText.Replace("SCORE", $"{unit.GetScoreBonus()}");
        skillText.Text = unit.GetSkillText();
        moreSkillText.Text = bubbles == 0 ? "" : tempSkllText.Replace("SCORE", $"{bubbles}");
    }
}
