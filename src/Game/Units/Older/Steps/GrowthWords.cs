using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Units;

/// <summary>What the older confirmation and result say of a unit: its score bonus, its skill, and the bubbles that this needs.</summary>
public sealed class GrowthWords : Sprite
{
    private const string tempLevelText = "バブル１つあたりのスコアが\n<color=\"yellow\"><b>SCORE点ADD</b></color>アップします。";
    private const string tempSkllText = "スキル発動 SCORE個";

    private readonly Label levelText;
    private readonly Label skillText;
    private readonly Label skillSubText;

    public GrowthWords()
        : base("panel_violet")
    {
        var style = TextStyles.Reading.In(Color.White);

        Size = new(ColumnPopup.BodyWidth, 220);

        Children =
        [
            levelText = Placing.Text("", style, 26, 52, 548, lines: 2),
            skillText = Placing.Text("", style, 26, 126, 548, lines: 2),
            skillSubText = Placing.Text("", style, 26, 182, 548),
        ];
    }

    /// <summary>Shows a unit, and what so many more levels and skill levels would change.</summary>
    public void Show(UnitBubbleData unit, int levels = 0, int skillLevels = 0)
    {
        var (need, laterNeed) = (unit.GetSkillGauge(0), unit.GetSkillGauge(skillLevels));
        var needText = laterNeed == need ? $"{need}" : $"<color=\"yellow\"><b>{need}(-{need - laterNeed})</b></color>";

        levelText.Text = tempLevelText
            .Replace("SCORE", $"{unit.GetScoreBonus()}")
            .Replace("ADD", levels == 0 ? "" : $"(+{unit.getUnitAddState() * levels})");

        skillText.Text = unit.GetSkillText(skillLevels);

        skillSubText.Text = need == 0 ? "" : tempSkllText.Replace("SCORE", needText);
    }
}
