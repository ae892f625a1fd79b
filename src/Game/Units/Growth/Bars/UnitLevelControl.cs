using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules;

namespace Vivevu.Units;

/// <summary>
/// A unit's level and skill level: two bars, and two texts that the screen places itself. It can preview a gain, and play it.
/// </summary>
public sealed class UnitLevelControl : Node
{
    /// <summary>The text styles: "12 / 20", "lv12 / 20", "12" and "Lv 12". Any other leaves the text as it is.</summary>
    public const int WithCap = 0, WithNameAndCap = 1, OnlyNumber = 2, WithName = 4;

    private readonly LevelLine levelLine;
    private readonly LevelLine skillLine;
    private Routine? job;

    public UnitLevelControl(Label levelText, Label skillLevelText)
    {
        expProgress = UnitResources.CreateProgress(this);
        skillExpProgress = UnitResources.CreateProgress(this);
        skillExpProgress.changOrangeBar();
        levelLine = new LevelLine(levelText, expProgress, isSkill: false);
        skillLine = new LevelLine(skillLevelText, skillExpProgress, isSkill: true);
    }

    public UnitProgress expProgress { get; }

    public UnitProgress skillExpProgress { get; }

    /// <summary>Bursts at each level gained; without it there is no flash either. The screen places both.</summary>
    public Emitter? LevelUpParticle { get; init; }

    public UnitReinforceFade? fadeControl { get; init; }

    /// <summary>The level that was written last and its cap, such as "12 / 20".</summary>
    public string oldLevel => levelLine.Old;

    public string oldSkillLevel => skillLine.Old;

    /// <summary>A gain is being played.</summary>
    public bool jobCheck => job is { IsRunning: true };

    public void setExpProgressPosition(int x, int y, int width, int hight, bool posionType, bool isActive)
        => expProgress.init(width, hight, x, y, posionType, isActive);

    public void setSkillExpProgressPosition(int x, int y, int width, int hight, bool posionType, bool isActive)
        => skillExpProgress.init(width, hight, x, y, posionType, isActive);

    public void setUnitLevel(int rare, int level, long exp, int maxLevel, int textStyle)
    {
        LevelUpParticle?.Clear();
        levelLine.Show(new LevelTrack(LoadedTables.Unit.dataExp[rare].lv_exp_total, exp, maxLevel), level, textStyle);
    }

    /// <param name="maxLevel">The unit's own cap, where a prize may have raised it above that of its rarity.</param>
    public void setUnitSkillLevel(int rare, int level, long exp, int textStyle, int? maxLevel = null)
    {
        var cap = maxLevel ?? UnitLevels.FirstSkillCap(rare);
        LevelUpParticle?.Clear();
        skillLine.Show(new LevelTrack(LoadedTables.Unit.dataExp[rare].slv_exp_total, exp, cap), level, textStyle);
    }

    public void setAddUnitExp(long addExp) => levelLine.Preview(addExp);

    public void setAddUnitSkillExp(long addExp) => skillLine.Preview(addExp);

    public void playLevelUP(long expData) => Play(levelLine, expData);

    public void playSkillLevelUP(long expData) => Play(skillLine, expData);

    /// <summary>Shows the end of a gain at once. Call <see cref="stopJob"/> first if it is being played.</summary>
    public void jumpLevelUP(long expData) => levelLine.Jump(expData, Celebrate);

    /// <inheritdoc cref="jumpLevelUP"/>
    public void jumpSkillLevelUP(long expData) => skillLine.Jump(expData, Celebrate);

    public void stopJob() => job?.Stop();

    public int getResultLevel() => levelLine.Result;

    public int getResultSkillLevel() => skillLine.Result;

    /// <summary>The experience at which the cap is reached.</summary>
    public long getMaxLevelExp() => levelLine.MostExp;

    /// <inheritdoc cref="getMaxLevelExp"/>
    public long getMaxSkillLevelExp() => skillLine.MostExp;

    public void setActive(bool state) => IsActive = state;

    public void Reset()
    {
        levelLine.Reset();
        skillLine.Reset();
    }

    private void Play(LevelLine line, long exp)
    {
        stopJob();
        job = Run(line.IEPlay(exp, Celebrate));
    }

    private void Celebrate()
    {
        if (LevelUpParticle is null)
            return;

        LevelUpParticle.Burst();
        fadeControl?.startFadeInOut();
    }
}
