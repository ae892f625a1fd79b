/*
 * Announces what a unit has gained and runs its experience bars from the old values to the new.
 * Prepare must come first: it works out the gains, picks the title and shrinks everything out of
 * sight. Play then brings in ribbon and sheet, counts the grown rows one after another through
 * Count, and ends with the prompt. The gains array links the two, and is empty until Prepare has
 * run.
 */
using System.Collections;
using Vivevu.Assets.Sound;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules;
using Vivevu.Ui;

namespace Vivevu.Units;

/// <summary>The words of the celebration: what has grown, and bars that run through each level won.</summary>
public sealed class GrowthBanner : Node
{
    private const float SecondsALevel = 0.3f;
    private const float LongestCount = 1.3f;

    private static readonly int[] halfTones = [-7, -5, -3, 0, 2, 5, 7, 9];

    private readonly Sprite ribbon;
    private readonly Label title;
    private readonly Sprite sheet;
    private readonly GrowthRow level;
    private readonly GrowthRow skill;
    private readonly Label prompt;
    private (GrowthRow Row, LevelTrack Before, LevelTrack After)[] gains = [];

    public GrowthBanner()
    {
        title = new Label("", TextStyles.Huge) { Position = new(0, 8), Size = new(500, 84) };
        level = new GrowthRow(isSkill: false, 580);
        skill = new GrowthRow(isSkill: true, 580);
        Children =
        [
            ribbon = new Sprite("popup_ribbon_red") { Position = new(0, 500), Size = new(690, 140), Children = [title] },
            sheet = new Sprite("sheet") { Position = new(0, -400), Children = [new Column { Spacing = 4, Children = [level, skill] }] },
            prompt = new Label("タップで つぎへ", TextStyles.BodyOutlined) { Position = new(0, -590) },
        ];
    }

    /// <summary>Takes what there is to tell, and hides until <see cref="Play"/>.</summary>
    public void Prepare(UnitBubbleData unit, long expBefore, long skillExpBefore)
    {
        var now = unit.BeginTraining();
        // The unit already holds its new experience. Copies of its tracks with the old Exp put in
        // give the level it had before.
        var (levelBefore, skillBefore) = (now.Level with { Exp = expBefore }, now.Skill with { Exp = skillExpBefore });
        gains = [(level, levelBefore, now.Level), (skill, skillBefore, now.Skill)];
        title.Text = (now.Level.Level > levelBefore.Level, now.Skill.Level > skillBefore.Level) switch
        {
            (true, true) => "ダブルアップ！",
            (true, false) => "レベルアップ！",
            (false, true) => "スキルアップ！",
            _ => "経験値アップ！",
        };

        foreach (var (row, before, after) in gains)
        {
            // A row without new experience is left out, here and in IEPlay. The sheet shrinks to
            // match: 40 + 116 = 156 high for one row, 272 for two.
            row.IsActive = after.Exp > before.Exp;
            row.Before.Text = $"Lv.{before.Level}";
            Show(row, before, before);
        }

        sheet.Size = new(660, 40 + (116 * gains.Count(gain => gain.Row.IsActive)));
        ribbon.Scale = sheet.Scale = Vector2.Zero;
        prompt.Alpha = 0;

        // Ends tweens left from an earlier showing, such as the prompt's swinging fade, which
        // would otherwise go on changing the values just reset.
        foreach (var node in All<Node>())
            node.StopMotions();
    }

    public void Play() => Run(IEPlay());

    private static void Show(GrowthRow row, LevelTrack before, LevelTrack shown)
    {
        row.ShowAfter(shown.IsCapped ? $"Lv.{shown.Level} MAX" : $"Lv.{shown.Level}", shown.Level > before.Level);
        row.Bar.Show(shown);
    }

    private static Tween Count(GrowthRow row, LevelTrack before, LevelTrack after)
    {
        var shown = before;

        // One share of 0.3 s for each level won and one more for the rest: a gain within a level
        // takes 0.3 s, two levels 0.9 s, and from four levels on the limit of 1.3 s holds.
        return row.Change(Math.Min((after.Level - before.Level + 1) * SecondsALevel, LongestCount), share =>
        {
            var next = before.With((long)Math.Round((after.Exp - before.Exp) * (double)share));

            // Compares with the level last drawn, so a frame that passes several levels ticks
            // once, at the pitch of the level reached. The first level won takes index 0 (-7), the
            // third index 2 (-3), and the ninth starts again at -7.
            if (next.Level > shown.Level)
            {
                // The ticks climb the scale with each level.
                SoundManager.PlaySe(SE_PACK00.Cue.ST_POINT, halfTones[(next.Level - before.Level - 1) % halfTones.Length]);
                row.Stress();
            }

            Show(row, before, shown = next);
        }, Ease.OutSine);
    }

    private IEnumerator IEPlay()
    {
        // Not awaited: the ribbon grows beside the sheet and is done at 0.4 s, just before the
        // sheet at 0.15 + 0.3 = 0.45 s. The counting waits for the sheet.
        ribbon.ScaleTo(1, 0.4f, Ease.OutBack);
        yield return sheet.ScaleTo(1, 0.3f, Ease.OutBack).Delayed(0.15f);

        foreach (var (row, before, after) in gains.Where(gain => gain.Row.IsActive))
            yield return Count(row, before, after);

        yield return prompt.FadeTo(1, 0.3f);
        prompt.FadeTo(0.4f, 0.8f, Ease.InOutSine).Swinging();
    }
}
