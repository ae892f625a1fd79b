/*
 * Stacks five widgets in one column, built once in the constructor and refilled by each Show, so
 * one instance can serve one unit after another. The stars are the exception: hasStars settles for
 * good whether they can be seen, though Show sets them either way.
 */
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Units;

/// <summary>A unit's name, stars, levels, score bonus and skill, one below the other in a popup.</summary>
public sealed class UnitFacts : Column
{
    /// <summary>
    /// Show swaps the marker SCORE for the unit's bonus, so a bonus of 50 makes the second line
    /// begin with 50点. A changed wording must keep the marker.
    /// </summary>
    private const string tempLevelText = "バブル１つあたりのスコアが\nSCORE点アップします。";

    private readonly Label unitNameText;
    private readonly UnitRareImage unitRareImage;
    private readonly UnitLevelRows unitLevel;
    private readonly Label levelText;
    private readonly Label skillText;

    public UnitFacts(bool hasStars) => Children =
    [
        unitNameText = new Label("", TextStyles.Large),
        unitRareImage = new UnitRareImage(34) { IsActive = hasStars },
        unitLevel = new UnitLevelRows((int)ColumnPopup.BodyWidth),
        levelText = new Label("", TextStyles.Reading),
        skillText = new Label("", TextStyles.Reading) { MaxWidth = ColumnPopup.BodyWidth },
    ];

    public void Show(UnitBubbleData unit)
    {
        unitNameText.Text = unit.getUnitName();
        unitRareImage.setImage(unit.getUnitRare());
        unitLevel.Show(unit);
        levelText.Text = tempLevelText.Replace("SCORE", $"{unit.GetScoreBonus()}");
        skillText.Text = unit.GetSkillText();
    }
}
