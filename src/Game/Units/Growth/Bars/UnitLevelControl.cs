using Vivevu.Engine;
using Vivevu.Player;

namespace Vivevu.Units;

/// <summary>A unit's level and skill level: two bars, and two texts that the screen places itself.</summary>
public sealed class UnitLevelControl : Node
{
    private readonly UnitLevelData levelInfo = new();
    private readonly Label levelText;
    private readonly Label skillLevelText;

    public UnitLevelControl(Label levelText, Label skillLevelText)
    {
        this.levelText = levelText;
        this.skillLevelText = skillLevelText;
        expProgress = Add(new UnitProgress());
        skillExpProgress = Add(new UnitProgress());
        skillExpProgress.changOrangeBar();
    }

    public UnitProgress expProgress { get; }

    public UnitProgress skillExpProgress { get; }

    public void setExpProgressPosition(int x, int y, int width, int hight, bool posionType, bool isActive)
        => expProgress.init(width, hight, x, y, posionType, isActive);

    public void setSkillExpProgressPosition(int x, int y, int width, int hight, bool posionType, bool isActive)
        => skillExpProgress.init(width, hight, x, y, posionType, isActive);

    public void setUnitLevel(int rare, int level, long exp, int maxLevel, int textStyle)
    {
        levelText.Text = textStyle switch
        {
            0 => $"{level} / {maxLevel}",
            1 => $"lv{level} / {maxLevel}",
            2 => $"{level}",
            4 => $"Lv {level}",
            _ => levelText.Text,
        };
        expProgress.setProgress(
            level >= maxLevel ? 0 : levelInfo.getLevelupNeedExp(rare, level), exp - levelInfo.getTotalExpData(rare, level - 1));
    }

    /// <param name="maxLevel">The unit's own cap, where a prize may have raised it above that of its rarity.</param>
    public void setUnitSkillLevel(int rare, int level, long exp, int textStyle, int? maxLevel = null)
    {
        var cap = maxLevel ?? UnitLevelData.SKILL_LEVEL_MAX[rare];
        skillLevelText.Text = textStyle switch
        {
            0 => $"{level} / {cap}",
            1 => $"スキルLv{level} / {cap}",
            2 => $"{level}",
            4 => $"スキルLv {level} ",
            _ => skillLevelText.Text,
        };
        skillExpProgress.setProgress(
            level >= cap ? 0 : levelInfo.getSkillLevelupNeedExp(rare, level), exp - levelInfo.getTotalSkillExpData(rare, level - 1));
    }
}
