/*
 * Shows a unit's level and skill level as two rows of labels, with the bars themselves run by one
 * UnitLevelControl. Show comes first and sets the present values; after it, Preview adds a plan's
 * gain, or the owner plays or jumps the gain through unitLevel. GainOf turns a plan into the two
 * amounts that these calls take.
 */
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules.Features;
using Vivevu.Ui;

namespace Vivevu.Units;

/// <summary>Level and skill level in two rows, as the older level-up shows, previews and plays them.</summary>
public sealed class UnitBars : Node
{
    private const int RowPitch = 72;
    private const int WithCap = UnitLevelControl.WithCap;

    private static readonly ParticleStyle sparks = new()
    {
        Pictures = ["spark"],
        Burst = 10,
        Life = 0.5f,
        Speed = new(200, 420),
        Size = new(28, 48),
        Drag = 2,
        Tints = [Palette.Gold, Palette.Chosen],
        Grow = new(new CurveKey(0, 1, null), new CurveKey(1, 0, null)),
    };

    private readonly bool showsBefore;
    private readonly Label oldLevel;
    private readonly Label oldSkillLevel;

    /// <param name="width">Of each row.</param>
    /// <param name="showsBefore">For a preview: the present levels stand beside the coming ones, and the gain under each bar.</param>
    public UnitBars(int width, bool showsBefore = false)
    {
        // A preview needs room for the old level, which ends at 172 + 58 = 230. The level label,
        // 108 wide around 350 - 60 = 290, then starts at 236. With 240 it starts at 126, over the
        // old level's place, but that label stays empty there.
        var barLeft = showsBefore ? 350 : 240;
        var (burst, flash) = (new Emitter(sparks), new UnitReinforceFade { FillsParent = true });

        this.showsBefore = showsBefore;
        Size = new(width, 2 * RowPitch);
        (oldLevel, var level) = AddRow("レベル", RowPitch / 2, barLeft);
        (oldSkillLevel, var skillLevel) = AddRow("スキルLv.", RowPitch * 3 / 2, barLeft);
        unitLevel = Add(new UnitLevelControl(level, skillLevel) { LevelUpParticle = burst, fadeControl = flash });
        // These places count from the middle with y upwards, unlike the rows' own. At width 600
        // and barLeft 240 the bar runs from 240 to 600; its middle, 420, lies 120 right of 300,
        // which is barLeft / 2. The first row, 36 below the top of 144, is 36 above the middle.
        unitLevel.setExpProgressPosition(barLeft / 2, RowPitch / 2, width - barLeft, 30, posionType: false, isActive: showsBefore);
        unitLevel.setSkillExpProgressPosition(barLeft / 2, -RowPitch / 2, width - barLeft, 30, posionType: false, isActive: showsBefore);
        Add(flash);
        Add(burst);
    }

    public UnitLevelControl unitLevel { get; }

    /// <summary>What a training adds, as far as the caps let it.</summary>
    public static (long Exp, long SkillExp) GainOf(Training plan)
        => (plan.Level.Exp - plan.LevelBefore.Exp, plan.Skill.Exp - plan.SkillBefore.Exp);

    public void Show(UnitBubbleData unit)
    {
        var rare = unit.getUnitRare();

        // A play still under way is ended and its state cleared before the present values go in.
        unitLevel.stopJob();
        unitLevel.Reset();
        unitLevel.setUnitLevel(rare, unit.getUnitLevel(), unit.getUnitExp(), unit.GetUnitLevelMax(), WithCap);
        unitLevel.setUnitSkillLevel(rare, unit.getUnitSkillLevel(), unit.getUnitSkillExp(), WithCap, unit.getUnitSkillLevelMax());

        // Read back from the control, so only after the levels have been set above.
        if (showsBefore)
            (oldLevel.Text, oldSkillLevel.Text) = ($"{unitLevel.oldLevel} →", $"{unitLevel.oldSkillLevel} →");
    }

    public void Preview(Training plan)
    {
        // Only what the caps leave counts: experience that goes from 900 to a capped 1000 gives
        // 100, even if the materials are worth more.
        var (exp, skillExp) = GainOf(plan);

        unitLevel.setAddUnitExp(exp);
        unitLevel.setAddUnitSkillExp(skillExp);
    }

    private (Label Before, Label Level) AddRow(string name, float y, float barLeft)
    {
        Add(Placing.Text(name, TextStyles.Note, 4, y, 106));

        return (
            Add(new Label("", TextStyles.Note) { Size = new(116, 34), Align = Corner.Right }.At(172, y)),
            Add(new Label("", TextStyles.Number) { Size = new(108, 52), LineSpacing = 1 }.At(barLeft - 60, y)));
    }
}
