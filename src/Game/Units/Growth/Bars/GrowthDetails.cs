using Vivevu.Assets.Tables;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Units;

/// <summary>What levels are good for: the skill with its numbers, the bubbles that it needs, and the score bonus.</summary>
public sealed class GrowthDetails : Sprite
{
    private readonly Label skillName;
    private readonly Chip labelSkillResource;
    private readonly Label labelSkillDetail;
    private readonly Label labelStatusDetail;

    public GrowthDetails(float width)
        : base("panel_violet")
    {
        Size = new(width, 196);
        Children =
        [
            skillName = Placing.Text("", TextStyles.BodyOutlined, 26, 38, width - 250),
            labelSkillResource = new Chip("", Palette.Night) { Pivot = Corner.Right }.At(width - 22, 38),
            labelSkillDetail = Placing.Text("", TextStyles.Reading.In(Color.White), 26, 94, width - 52, lines: 2),
            new Sprite("icon_contest") { Size = new(40) }.At(44, 150),
            labelStatusDetail = Placing.Text("", TextStyles.BodyOutlined.In(Palette.Gold), 72, 150, width - 100),
        ];
    }

    /// <summary>Shows a unit, and by how much its numbers change if it becomes another.</summary>
    public void Show(UnitBubbleData unit, UnitBubbleData grown)
    {
        var change = grown.GetScoreBonus() - unit.GetScoreBonus();
        skillName.Text = unit.GetSkillName();
        labelSkillResource.Text = TextTable.Get("unit_detail_skill_count", grown.GetSkillGauge(0));
        labelSkillDetail.Text = unit.GetSkillText(grown.getUnitSkillLevel() - unit.getUnitSkillLevel());
        labelStatusDetail.Text = TextTable.Get("unit_detail_level_bonus", unit.GetScoreBonus(), change == 0 ? "" : $"({change:+0;-0})");
    }
}
