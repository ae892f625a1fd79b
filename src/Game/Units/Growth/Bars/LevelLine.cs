using System.Collections;
using Vivevu.Engine;
using Vivevu.Rules;

namespace Vivevu.Units;

/// <summary>One half of a <see cref="UnitLevelControl"/>: the text and the bar of the level, or of the skill level.</summary>
internal sealed class LevelLine(Label text, UnitProgress bar, bool isSkill)
{
    private const float BAR_UPDATE_SPEED = 0.01f;
    private const int StepsALevel = 50;
    private const string slash = " / ";

    private string levelStr = "";
    private int nowTextStyle;

    public LevelTrack Now { get; private set; } = new([], 0, 0);

    /// <summary>The level at which the last preview, animation or jump ends.</summary>
    public int Result { get; private set; }

    /// <summary>The level that was written last, with its cap.</summary>
    public string Old { get; private set; } = "";

    public long MostExp => Now.EndOf(Now.Cap - 1);

    public void Show(LevelTrack track, int level, int textStyle)
    {
        (Now, nowTextStyle) = (track, textStyle);
        Write(level);
        bar.Show(track);
    }

    /// <summary>Shows a gain in percent, where each level counts a hundred.</summary>
    public void Preview(long addExp)
    {
        var after = Now.With(Math.Max(addExp, 0));
        var isHigher = after.Level > Now.Level;
        Result = after.Level;
        text.Text = isHigher ? $"<size=40><color=red>{Result}</color></size>{slash}{Now.Cap}" : levelStr;

        if (addExp <= 0)
        {
            bar.Show(Now);
            bar.clearAddProgress();
            bar.addText("0");
            bar.remnantAddText("0");
            return;
        }

        bar.Preview(Now, after);
        bar.addText($"{Percent(after) - Percent(Now):F1}%");
        bar.remnantAddText(after.IsCapped ? "0" : $"{(1 - after.Share) * 100:F1}%");

        static double Percent(LevelTrack track) => (track.Level * 100) + (track.Width > 0 ? track.Inside * 100.0 / track.Width : 0);
    }

    /// <summary>Fills the bar step by step. A level that ends shows full for one step.</summary>
    public IEnumerator IEPlay(long exp, Action levelGained)
    {
        var (goal, shown) = (Now.With(exp), Now);
        Result = goal.Level;
        yield return Wait.Seconds(BAR_UPDATE_SPEED);

        while (shown.Exp < goal.Exp)
        {
            var level = shown.Level;
            shown = shown.With(Math.Min(Math.Max(shown.Width / StepsALevel, 1), Math.Min(shown.Missing, goal.Exp - shown.Exp)));
            bar.Show(shown);

            if (shown.Level > level)
            {
                bar.setProgress(1, 1);
                Write(shown.Level);
                levelGained();
            }

            yield return Wait.Seconds(BAR_UPDATE_SPEED);
        }

        bar.Show(goal);
    }

    public void Jump(long exp, Action levelGained)
    {
        var goal = Now.With(exp);
        Result = goal.Level;
        bar.Show(goal);
        Write(Result);

        if (Result != Now.Level)
            levelGained();
    }

    public void Reset()
    {
        (Now, Result, nowTextStyle, levelStr, text.Text) = (new LevelTrack([], 0, 0), 0, 0, "", "");
        bar.clearAddProgress();
    }

    private void Write(int level)
    {
        Old = $"{level}{slash}{Now.Cap}";
        text.Text = levelStr = nowTextStyle switch
        {
            UnitLevelControl.WithCap => Old,
            UnitLevelControl.WithNameAndCap => isSkill ? $"スキルLv{Old}" : $"lv{Old}",
            UnitLevelControl.OnlyNumber => $"{level}",
            UnitLevelControl.WithName => isSkill ? $"スキルLv {level} " : $"Lv {level}",
            _ => levelStr,
        };
    }
}
