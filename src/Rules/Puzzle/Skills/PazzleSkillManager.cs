using System.Collections;
using System.Numerics;

namespace Vivevu.Rules.Puzzle;

/// <summary>The partner's skill in one play: when it may be used, and all that happens from the tap to its effect.</summary>
public sealed partial class PazzleSkillManager(PazzleManager stage)
{
    /// <summary>Seconds that energy flies from a burst bubble to the gauge.</summary>
    public const float OrbTime = 1.5f;

    public ISkillScene scene { get; set; } = new QuietScene();

    /// <summary>A skill is running: nobody aims, swaps or uses an item meanwhile.</summary>
    public bool isSkill { get; private set; }

    /// <summary>An effect that lasts is on: extra points for one shot, or the doubled bonus for the rest of the play.</summary>
    public bool EffectOn { get; private set; }

    public bool isScoreUp { get; private set; }

    /// <summary>The skill's bubble waits in the launcher.</summary>
    public bool isBubbleChanged { get; internal set; }

    /// <summary>A unit without a skill has a gauge that never fills.</summary>
    public bool IsFull => Kind != SkillType.Null && stage.player.skillgauge == stage.maxSkillGauge;

    /// <summary>What the best of this stage's bubbles gives to the gauge; 0 if none of them shows the partner's character.</summary>
    public int BestEnergy => stage.order.BoardUnits.Max(stage.unit.EnergyFrom);

    /// <summary>Shots are no use against the clock, nor seconds where shots are counted.</summary>
    public bool SuitsStage
        => (Kind, stage.rule.over) is not ((SkillType.AddBubble, OverType.TimeLimit) or (SkillType.AddTime, OverType.BubbleRest));

    /// <summary>The gauge is full, and the skill has something to work on.</summary>
    public bool IsPlaySkill => IsFull && SuitsStage && (SkillBubble is null || stage.player.bubble is { isBaseBubble: true });

    /// <summary>An item's bubble is in the skill's way, and the item's button takes it back.</summary>
    public bool WaitsForItem => stage.item.Loaded is not null;

    /// <summary>The skill's button answers now, if only by describing the skill.</summary>
    public bool TakesTap => stage.IsPlayersMove && !isBubbleChanged;

    internal bool IsAddScore => EffectOn && Kind == SkillType.AddScore;

    private SkillType Kind => stage.player.skillId;

    /// <summary>Uses the skill; false while that isn't possible.</summary>
    public bool OnSkill()
    {
        if (!TakesTap || !IsPlaySkill)
            return false;

        PlaySkill();
        return true;
    }

    /// <summary>Starts the skill without any check.</summary>
    public void PlaySkill()
    {
        isSkill = true;
        stage.clock.Start(IESkill());
    }

    /// <summary>Ends the extra points; the doubled bonus stays.</summary>
    public void SetEffectOff() => EffectOn &= Kind == SkillType.ScoreUp;

    /// <summary>Energy flies to the gauge and counts when it arrives.</summary>
    public void createEffobj(PazzleBubble from, int rate)
    {
        scene.OnOrb(from, rate);
        stage.clock.Start(IEOrb(rate));
    }

    internal int AddedScore(PazzleUnit face)
        => face.UnitId == stage.unit.UnitId ? stage.unit.SkillParam0 : stage.unit.SkillParam1;

    internal IEnumerator IEPlayObjEffect(Vector2 place) => IEPlay(SkillEffect.Main, place);

    internal IEnumerator IEPlayObjSubEffect(Vector2 place) => IEPlay(SkillEffect.Sub, place);

    /// <summary>Plays one of the unit's effects to its end.</summary>
    internal IEnumerator IEPlay(SkillEffect effect, Vector2 place)
    {
        if (scene.Play(effect, place) is > 0 and var seconds)
            yield return seconds;
    }

    /// <summary>A changed piece looks out of its effect when half of that is over.</summary>
    internal IEnumerator IEPlayObjChangeEffect(PazzleBubble piece, BubbleType before)
    {
        piece.SetSpriteOff();

        if (scene.Play(SkillEffect.Change, piece.FieldPosition) is > 0 and var seconds)
            yield return seconds / 2;

        piece.SetSpriteOn();

        if (!piece.IsGone)
            stage.scene.OnChanged(piece, before);
    }

    /// <summary>Adds the look of a skill or a blast to a piece that breaks; a skill's takes the place of the piece.</summary>
    internal IEnumerator IEShowBreak(PazzleBubble piece, BreakEffect effect)
    {
        var isBomb = piece.Type is >= BubbleType.Skill_Bomb and <= BubbleType.Skill_Bomb_Mini;

        if (isBomb && stage.player.isSkillBubble)
        {
            scene.Play(SkillEffect.Main, piece.FieldPosition);
        }
        else if (isBomb)
        {
            stage.item.scene.ShowItemEffect(piece.Type, piece.FieldPosition);
        }
        else if (effect == BreakEffect.Skill)
        {
            piece.SetSpriteOff();
            yield return IEPlay(SkillEffect.Break, piece.FieldPosition);
        }
        else if (effect == BreakEffect.Bomb)
        {
            scene.OnBlasted(piece);
        }
    }

    private IEnumerator IESkill()
    {
        stage.player.AddSkillCount();
        yield return scene.IELog();
        stage.player.AddSkillGauge(-stage.maxSkillGauge);
        stage.scene.OnFigure(FigureMove.SkillBegin);
        stage.rule.isTimerStop = true;
        yield return scene.IECutin();
        yield return SkillBubble is { } bubble ? IEChangeBubble(bubble) : IEActAtOnce();
        isSkill = false;

        // The skill may have won the stage.
        if (stage.phase != Phase.Player)
            yield break;

        stage.rule.isTimerStop = false;
        stage.scene.OnFigure(FigureMove.Wait);
    }

    private IEnumerator IEOrb(int rate)
    {
        yield return OrbTime;
        stage.player.AddSkillGauge(rate);
        stage.Sound("ST_POINT");
    }

    private sealed class QuietScene : ISkillScene;
}
