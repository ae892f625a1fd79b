/*
 * Builds two rows of labels and lays the experience bars of a UnitLevelControl between them. That
 * control writes the level numbers into the labels it is given and works out the percentages,
 * which Show then copies into its own labels.
 */
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Units;

/// <summary>Two rows on paper, for the level and the skill level: the number, its cap, the bar, and how full that is.</summary>
public sealed class UnitLevelRows : Node
{
    private const int RowPitch = 54;
    private const int BarLeft = 272;
    private const int PercentWidth = 100;
    private const int OnlyNumber = UnitLevelControl.OnlyNumber;

    private readonly UnitLevelControl unitLevel;
    private readonly Label unitLevelMaxText;
    private readonly Label unitSkillLevelMaxText;
    private readonly Label unitExpPercent;
    private readonly Label unitSkillExpPercent;

    public UnitLevelRows(int width)
    {
        // Must come before AddRow, which uses Size.X to place the percentage at the right edge.
        Size = new(width, 2 * RowPitch);
        (var level, unitLevelMaxText, unitExpPercent) = AddRow("レベル", RowPitch / 2);
        (var skillLevel, unitSkillLevelMaxText, unitSkillExpPercent) = AddRow("スキルLv.", RowPitch * 3 / 2);

        // The bar fills what the labels leave, and barX counts from the middle. At width 686 the
        // bar is 314 wide and centred at 86, so it runs from 272 to 586 and leaves 100 for the
        // percentage.
        var (barWidth, barX) = (width - BarLeft - PercentWidth, (BarLeft - PercentWidth) / 2);
        unitLevel = Add(new UnitLevelControl(level, skillLevel));
        // Here y counts upwards from the middle, but in AddRow downwards from the top: 27 and -27
        // here match 27 and 81 there.
        unitLevel.setExpProgressPosition(barX, RowPitch / 2, barWidth, 30, posionType: false, isActive: false);
        unitLevel.setSkillExpProgressPosition(barX, -RowPitch / 2, barWidth, 30, posionType: false, isActive: false);
    }

    public void Show(UnitBubbleData unit)
    {
        var (rare, skillCap) = (unit.getUnitRare(), unit.getUnitSkillLevelMax());
        unitLevel.setUnitLevel(rare, unit.getUnitLevel(), unit.getUnitExp(), unit.GetUnitLevelMax(), OnlyNumber);
        unitLevel.setUnitSkillLevel(rare, unit.getUnitSkillLevel(), unit.getUnitSkillExp(), OnlyNumber, skillCap);
        unitLevelMaxText.Text = $"/{unit.GetUnitLevelMax()}";
        unitSkillLevelMaxText.Text = $"/{skillCap}";
        // Read after both set calls, which give the bars this unit's experience. One decimal is
        // shown, so 50 becomes 50.0%.
        unitExpPercent.Text = $"{unitLevel.expProgress.expPercent:F1}%";
        unitSkillExpPercent.Text = $"{unitLevel.skillExpProgress.expPercent:F1}%";
    }

    private (Label Level, Label Cap, Label Percent) AddRow(string name, float y)
    {
        Add(Placing.Text(name, TextStyles.Note, 8, y, 116));
        return (
            Add(new Label("", TextStyles.Large.In(Palette.Red)) { Weight = FontWeight.Black, Pivot = Corner.Right }.At(196, y - 3)),
            Add(Placing.Text("", TextStyles.Note, 200, y, 66)),
            Add(new Label("", TextStyles.Note) { Pivot = Corner.Right }.At(Size.X - 6, y)));
    }
}
