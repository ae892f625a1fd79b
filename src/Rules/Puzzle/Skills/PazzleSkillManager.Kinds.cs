/*
 * Sorts the skills by how they act and runs the two ways. SkillBubble decides: if it names a
 * bubble, IESkill runs IEChangeBubble, which puts that bubble into the launcher to be shot; if it
 * is null, IEActAtOnce plays the main effect and changes score, shots, time or board on the spot.
 * Both run inside IESkill, which has spent the gauge before and lets the timer go on afterwards if
 * the phase is still the player's.
 */
using System.Collections;

namespace Vivevu.Rules.Puzzle;

public sealed partial class PazzleSkillManager
{
    private const float ChargeTime = 1;

    /// <summary>The kinds of skill. The skill table knows them by these names, the server by these numbers.</summary>
    public enum SkillType
    {
        /// <summary>
        /// The numbers come from the order alone, from 0 here to 19 at the end. A kind put in
        /// between would shift all that follow.
        /// </summary>
        Null,
        AddScore,
        ScoreUp,
        AddBubble,
        AddTime,
        BreakBubble_SkillChara,
        BreakBubble_Random,
        ChangeBreakBubble_Random,
        ChangeBubble_Random,
        BomBubble,
        MetalBubble,
        BreakBubble_Left,
        BreakBubble_LeftRight,
        BreakBubble_Up,
        BreakBubble_UpDown,
        BreakBubble_Right,
        ChangeBubble,
        ChangeBubble_Up,
        ChangeBubble_Left,
        ChangeBubble_Right,
    }

    /// <summary>The bubble that the skill loads; none for the kinds that act at once.</summary>
    public BubbleType? SkillBubble => Kind switch
    {
        SkillType.BomBubble => stage.unit.SkillParam0 == 1 ? BubbleType.Skill_Bomb_Mini : BubbleType.Skill_Bomb_Middle,
        SkillType.MetalBubble => BubbleType.Skill_Metal,
        SkillType.BreakBubble_Left => BubbleType.Skill_BreakLeft,
        SkillType.BreakBubble_LeftRight => BubbleType.Skill_BreakLeftRight,
        SkillType.BreakBubble_Up => BubbleType.Skill_BreakUp,
        SkillType.BreakBubble_UpDown => BubbleType.Skill_BreakUpDown,
        SkillType.BreakBubble_Right => BubbleType.Skill_BreakRight,
        SkillType.ChangeBubble => BubbleType.Skill_Change,
        SkillType.ChangeBubble_Up => BubbleType.Skill_ChangeUp,
        SkillType.ChangeBubble_Left => BubbleType.Skill_ChangeLeft,
        SkillType.ChangeBubble_Right => BubbleType.Skill_ChangeRight,
        _ => null,
    };

    private IEnumerator IEActAtOnce()
    {
        // IESkill has already stopped the timer; this sets it running again for AddBubble and
        // keeps it stopped for the others.
        stage.rule.isTimerStop = Kind != SkillType.AddBubble;
        yield return IEPlayObjEffect(Field.BoardMiddle);

        switch (Kind)
        {
            case SkillType.AddScore:
                scene.OnCharged();
                yield return ChargeTime;
                // Set only after the charge, so IsAddScore doesn't hold before. SetEffectOff
                // clears it again for this kind.
                EffectOn = true;
                break;

            case SkillType.ScoreUp:
                // SetEffectOff spares EffectOn for this kind, so it stays on.
                isScoreUp = EffectOn = true;
                break;

            case SkillType.AddBubble:
                stage.rule.AddBubbleRest(stage.unit.SkillParam0, reload: true);
                stage.pazzle.backup?.KeepShots(stage.unit.SkillParam0);
                break;

            case SkillType.AddTime:
                stage.rule.AddTimeLimit(stage.unit.SkillParam0);
                break;

            // The four kinds that draw bubbles by chance come here; BoardSkills tells them apart
            // by the player's skillId.
            default:
                yield return new BoardSkills(stage).IEAct();
                break;
        }
    }

    private IEnumerator IEChangeBubble(BubbleType kind)
    {
        // IsPlaySkill asks the same before a tap is taken, but PlaySkill can start without it, and
        // the log and the cut-in have been waited for since.
        if (stage.player.bubble is not { isBaseBubble: true })
            yield break;

        stage.player.IESkillBubbleCreate((int)kind);
        // While this is set TakesTap is false, so the skill can't be used again on top of its own
        // waiting bubble.
        isBubbleChanged = true;

        if (kind == BubbleType.Skill_Metal)
        {
            stage.pazzle.SetSkillMetal();

            // A metal bubble never lands, so this is the only moment for the unit's main effect.
            scene.Play(SkillEffect.Main, Field.Current);
        }

        stage.rule.isTimerStop = true;
        yield return 0.1f;
        yield return stage.player.IESkillReady();
    }
}
