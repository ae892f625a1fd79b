using System.Collections;

namespace Vivevu.Rules.Puzzle;

/// <summary>Special bubbles in the launcher: a skill loads its own in front of the queue, an item changes the one to throw.</summary>
public sealed partial class PazzlePlayer
{
    /// <summary>The kind (0 to 3) of the bubbles that show the partner, or else its character, or else the first.</summary>
    public int charaId
    {
        get
        {
            var faces = stage.order.BoardUnits.ToList();
            var own = faces.FindIndex(face => face?.UnitId == stage.unit.UnitId);
            return own >= 0 ? own : Math.Max(0, faces.FindLastIndex(face => face?.CharacterId == stage.unit.CharacterId));
        }
    }

    /// <summary>Turns the plain bubble to throw into an item's; false if there is no plain one, or a skill's effect holds it.</summary>
    public bool LoadItemBubble(BubbleType kind)
    {
        if (bubble is not { isBaseBubble: true } shot || stage.skill.EffectOn)
            return false;

        stage.item.RedoBubbleId = shot.bubbleId;
        stage.item.isBubbleChanged = true;
        shot.ModifyBubble((int)kind, shot.bubbleId);
        FollowMetal();
        return true;
    }

    /// <summary>Gives an item's bubble its colour back.</summary>
    public void TakeBackItemBubble()
    {
        if (!stage.item.isBubbleChanged || bubble is not { } shot)
            return;

        stage.item.isBubbleChanged = false;
        shot.ModifyBubble(stage.item.RedoBubbleId, shot.bubbleId);
        FollowMetal();
    }

    /// <summary>Makes a skill's bubble, still unseen, beside the figure.</summary>
    internal void IESkillBubbleCreate(int kind)
    {
        skillBubble?.Vanish();
        skillBubble = stage.resources.CreateBubble(kind, Field.Skill);
        skillBubble.SetSpriteOff();
    }

    /// <summary>The figure tosses the skill's bubble onto the launcher; the queue is out of sight until it has been thrown.</summary>
    internal IEnumerator IESkillReady()
    {
        foreach (var waiting in Waiting)
            waiting?.SetSpriteOff();

        stage.scene.OnFigure(FigureMove.Skill);
        Move(skillBubble, ThrowPlace, degrees: -60);
        skillBubble!.SetSpriteOn();
        OnPhaseEnable();
        yield return stage.skill.IEPlay(SkillEffect.BubbleChange, ThrowPlace);
    }

    /// <summary>The board is in metal mode exactly while a metal bubble is the one to throw, or flies.</summary>
    internal void FollowMetal()
    {
        if (bubble is { Type: BubbleType.Skill_Metal })
            stage.pazzle.SetSkillMetal();
        else if (stage.pazzle.metalFlag)
            stage.pazzle.ResetTopAndFulcrum();
    }
}
