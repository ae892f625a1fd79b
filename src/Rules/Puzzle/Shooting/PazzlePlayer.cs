using System.Collections;
using System.Numerics;

namespace Vivevu.Rules.Puzzle;

/// <summary>The shooter: aim, shot, queue and counters of one play.</summary>
public sealed partial class PazzlePlayer(PazzleManager stage)
{
    private const int BeeTries = 1000;
    private const int shotVoiceIdMin = 32;
    private const int shotVoiceRandomMax = 6;

    private AimMode aimMode;

    /// <summary>The aim: a direction of length 1, or zero at rest.</summary>
    public Vector2 power { get; private set; }

    public PazzleGuideBase guide { get; } = new(stage.tracer);

    public bool isCanShot => power.Y >= Const.powerMinY;

    /// <summary>The next shot comes out of a tunnel.</summary>
    public bool isWarp { get; set; }

    /// <summary>The last shot was changed by a skill.</summary>
    public bool isSkillBubble { get; private set; }

    /// <summary>The shot has touched its goal; it lands only once.</summary>
    public bool isCollided { get; set; }

    public void OnPhaseEnable()
    {
        power = default;
        aimMode = AimMode.Open;
    }

    /// <summary>
    /// Aims at a place, or away from it: a finger below the bubble pulls it back like a sling.
    /// The first clear move decides, and the touch keeps to it.
    /// </summary>
    public void SetPower(Vector2 target)
    {
        var aim = target - ThrowPlace;

        if (aim == Vector2.Zero)
            return;

        aim = Vector2.Normalize(aim);

        if (aimMode == AimMode.Open && Math.Abs(aim.Y) >= 0.2f)
            aimMode = aim.Y > 0 ? AimMode.Direct : AimMode.PullBack;

        power = aimMode == AimMode.PullBack ? -aim : aim;
    }

    /// <summary>Aims in this direction.</summary>
    public void Aim(Vector2 direction) => power = Vector2.Normalize(direction);

    /// <summary>Lets the next touch choose anew. The aim stays until that has another.</summary>
    public void BeginTouch() => aimMode = AimMode.Open;

    public void UpdateGuide() => guide.OnUpdateGuide(this);

    public bool OnShot()
    {
        if (!isCanShot || !stage.AwaitsShot || bubble is null)
            return false;

        stage.scene.OnFigure(FigureMove.Shot);
        stage.SetPhase();
        return true;
    }

    /// <summary>Throws the bubble of this turn, or lets the bee throw.</summary>
    public IEnumerator IEOnShotEx()
    {
        isSkillBubble = false;

        if (stage.rule.beeTurn > 0)
        {
            yield return stage.bees.IEAim();
            AimLikeBee();
            stage.scene.OnFigure(FigureMove.Shot);
        }
        else
        {
            if (stage.rule.over == OverType.BubbleRest)
                stage.pazzle.PazzleBackup();

            PrepareShot();
        }

        var shot = bubble!;
        Throw(shot);
        AdvanceQueue(shot);
    }

    /// <summary>Lets a tunnel's exit throw the bubble that it carried; this costs no shot.</summary>
    public void WarpShot()
    {
        Throw(skillBubble!);
        skillBubble = null;
    }

    public void SetWarp(PazzleBubble carried, Vector2 direction)
    {
        skillBubble = carried;
        power = Vector2.Normalize(direction);
    }

    private void Throw(PazzleBubble shot)
    {
        UpdateGuide();
        stage.ev_col.EnableCollider(guide);
        shot.PlayerThrow(guide.Path);
    }

    private void PrepareShot()
    {
        if (stage.skill.EffectOn)
            stage.skill.scene.OnChargedShot();

        if (stage.skill.isBubbleChanged)
        {
            isSkillBubble = true;
            stage.skill.isBubbleChanged = false;
        }
        else if (stage.item.isBubbleChanged)
        {
            stage.item.OnThrown();
        }

        stage.Sound(isSkillBubble ? "SK_NAGE" : "ST_NAGE");
        stage.scene.OnVoice(shotVoiceIdMin + stage.random.Next(shotVoiceRandomMax));
    }

    // The bee throws at any point of the screen above the launcher, but never at its own home.
    private void AimLikeBee()
    {
        for (var i = 0; i < BeeTries; i++)
        {
            var x = float.Lerp(-Field.Corner.X, Field.Corner.X, stage.random.NextSingle());
            var y = float.Lerp(Field.Current.Y, Field.Corner.Y, stage.random.NextSingle());
            power = Vector2.Normalize(new Vector2(x, y) - Field.Current);

            if (!isCanShot)
                continue;

            UpdateGuide();

            if (guide.hitTarget is not { Type: BubbleType.Honeycomb })
                return;
        }

        power = Vector2.UnitY;
    }

    private enum AimMode
    {
        Open,
        Direct,
        PullBack,
    }
}
