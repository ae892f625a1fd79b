using System.Collections;

namespace Vivevu.Rules.Puzzle;

public sealed partial class PazzlePlayer
{
    private const int RescueScore = 500;

    private (int Combo, int Broken, int Keys) backup;

    public int score { get; private set; }

    /// <summary>The points that the gauge shows; the final bonus reaches it last.</summary>
    public int scoreGauge { get; private set; }

    /// <summary>Turns in a row that scored.</summary>
    public int comboCount
    {
        get;
        set
        {
            field = value;
            stage.scene.OnCombo(value);
        }
    }

    /// <summary>This turn has counted its combo.</summary>
    public bool isCombo { get; set; }

    public int key { get; private set; }

    /// <summary>Coins of the play. A coin on the board pays points, and isn't counted here.</summary>
    public int coin { get; set; }

    public int countBubbleBreak { get; private set; }

    public int skillgauge { get; private set; }

    public int countSkill { get; private set; }

    public PazzleSkillManager.SkillType skillId => stage.unit.SkillType;

    /// <summary>Walls that the shot has touched.</summary>
    public int reflectCount { get; set; }

    /// <summary>Rescue targets freed in this turn.</summary>
    public int helpCount { get; set; }

    public int dropCount { get; set; }

    public void AddScore(int points) => score += points;

    // What falls pays the gauge last, and may come after the final count.
    public void AddScoreGauge(int points) => scoreGauge = Math.Min(scoreGauge + points, score);

    public void ScoreReplay(int points) => score = scoreGauge = points;

    public void AddCombo() => comboCount++;

    public void ClearCombo() => comboCount = 0;

    /// <summary>Counts a combo, once a turn, whatever scores first.</summary>
    public void CountCombo()
    {
        if (isCombo)
            return;

        isCombo = true;
        AddCombo();
    }

    /// <summary>Remembers the counters for an undo.</summary>
    public void BubbleBreakCountBackup() => backup = (comboCount, countBubbleBreak, key);

    public void BubbleBreakCountReplay() => (countBubbleBreak, key) = (backup.Broken, backup.Keys);

    public void ReplayCombo() => comboCount = backup.Combo;

    public void AddKey() => key++;

    public void AddBubbleBreak() => countBubbleBreak++;

    public void AddSkillCount() => countSkill++;

    public void AddSkillGauge(int energy)
    {
        if (energy > 0 && (stage.skill.isSkill || skillgauge == stage.maxSkillGauge))
            return;

        skillgauge = Math.Clamp(skillgauge + energy, 0, stage.maxSkillGauge);
        stage.skill.scene.OnGauge(energy);
    }

    /// <summary>Pays for what still falls, for walls, rescues and the row of scoring turns.</summary>
    public void AddBonusScore(bool isShot)
    {
        var combo = isShot && isCombo && comboCount >= 2 ? (comboCount - 1) * Const.addScoreBubble : 0;
        var bonus = (stage.pazzle.OnFallBubbleCount + reflectCount) * Const.addScoreBubble + helpCount * RescueScore + combo;

        if (stage.skill.isScoreUp || stage.item.isScoreUp)
            bonus *= 2;

        score += bonus;
        scoreGauge += bonus;
        reflectCount = helpCount = dropCount = 0;

        if (bonus > 0)
            stage.scene.OnBonus(bonus);
    }

    /// <summary>Pays for what is left of the limit and for the player's rank, when the goal is reached or the board empty.</summary>
    public IEnumerator IEFinishScore()
    {
        var rest = stage.rule.over == OverType.BubbleRest ? stage.rule.bubbleRest : (int)stage.rule.timeLimit;
        var bonus = FinishBonus.ForRest(rest);
        bonus += FinishBonus.ForRank(score + bonus, stage.order.Rank);

        yield return stage.scene.IECountRest(rest, isWon: stage.rule.IsEnough(score + bonus));
        score += bonus;
        scoreGauge = score;
        yield return stage.scene.IECountScore();
    }

    public void JudgeScoreClear()
    {
        if (stage.rule.clear == ClearType.Score && score >= stage.rule.scoreClear)
            stage.SetPhase(Phase.GameClear);
    }
}
