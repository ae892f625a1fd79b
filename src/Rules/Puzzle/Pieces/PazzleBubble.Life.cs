using System.Collections;
using System.Numerics;
using Vivevu.Rules.Physics;

namespace Vivevu.Rules.Puzzle;

public sealed partial class PazzleBubble
{
    /// <summary>Seconds in which a broken piece fades.</summary>
    public const float VanishTime = 0.15f;

    private const float ShrunkSize = 0.7f;
    private const float ShrinkTime = 0.05f;
    private const float SwollenSize = 1.5f;
    private const float SwellTime = 0.05f;
    private const float SwollenRest = 0.5f;
    private const float AirBombTime = 0.3f;
    private const float Bounciness = 0.6f;
    private const float Gravity = 9.81f;

    private bool isBreaking;
    private bool isRescueCounted;

    /// <summary>Points of the piece; fixed when it breaks or starts to fall.</summary>
    public int Score { get; private set; }

    public bool isFall { get; private set; }

    /// <summary>Nothing is left of it: it reads as no piece at all.</summary>
    public bool IsGone { get; private set; }

    /// <summary>Breaks the piece, whose cell has been emptied before; ends when it has shrunk, the rest fades alone.</summary>
    public IEnumerator IEOnBreakBubble(BreakEffect eff, bool score, bool gimmickEffect)
    {
        // Several effects may reach a piece in one turn; it breaks once.
        if (isBreaking)
            yield break;

        isBreaking = true;

        if (isBalloonMain || isBalloon)
            stage.clock.Start(stage.pazzle.IEBalloonBreak(this));

        if (score)
        {
            if (Score == 0)
                SetScore();

            AddScore();
        }
        else
        {
            CountRescue();
        }

        if (isKeyBubble)
            stage.player.AddKey();

        if (isSnake)
            stage.rule.AddSnakeNum(Const.SnakeTurns);

        if (!isFall)
            PayOut(gimmickEffect);

        yield return IEOwnMotion();

        if (HasOwnMotion)
            eff = BreakEffect.Own;

        stage.scene.OnBreak(this, eff);
        yield return IEEffect(eff);
        stage.scene.OnResize(this, ShrunkSize, ShrinkTime);
        yield return ShrinkTime;
        stage.scene.OnVanish(this, eff);
        stage.clock.Start(IEVanish());
    }

    /// <summary>Fixes the points and adds them to the stage's score.</summary>
    public void SetScore()
    {
        if (isBalloon)
            return;

        CountRescue();

        if (!stage.skill.IsAddScore)
            Score += stage.unit.ScoreBonus + Const.addScoreBubble;
        else if (isBaseBubble && stage.BaseUnit(color) is { } unit)
            Score += stage.unit.ScoreBonus + stage.skill.AddedScore(unit) + Const.addScoreBubble;

        stage.player.AddScore(Score);
        stage.player.AddBubbleBreak();
    }

    /// <summary>Sends the points to the gauge, and energy to the skill from bubbles of the played character.</summary>
    public void AddScore()
    {
        stage.player.AddScoreGauge(Score);

        if (isBaseBubble && stage.unit.EnergyFrom(stage.BaseUnit(color)) is > 0 and var energy)
            stage.skill.createEffobj(this, energy);

        stage.scene.OnPoints(this, Score);
    }

    /// <summary>Lets the piece fall, which has left its cell; it breaks some time after it has reached the floor.</summary>
    public void OnFallBubble()
    {
        SetScore();
        isFall = true;
        Position += stage.pazzle.Position;
        stage.scene.OnFall(this);
        stage.Sound("ST_FALL");
        stage.clock.Start(IEFall());
    }

    public IEnumerator IERainbowEffect(int colour)
    {
        SetAnimatorTrigger(2);

        if (Type == BubbleType.Rainbow)
            ModifyBubble(colour - 1, bubbleId);
        else if (Type == BubbleType.HelpRainbow)
            ModifyBubble((int)BubbleType.Help_Color1 + colour - 1, bubbleId);

        yield break;
    }

    private bool HasOwnMotion => isChain
        || Type is BubbleType.Fulcrum or BubbleType.Rock or BubbleType.Bonus or BubbleType.Search || isHelp;

    private void CountRescue()
    {
        if (!isHelp || isFall || isRescueCounted)
            return;

        isRescueCounted = true;
        stage.player.helpCount++;
        stage.scene.OnRescue(this);

        if (stage.rule.clear == ClearType.Rescue)
            stage.rule.scoreClear--;
    }

    private void PayOut(bool gimmickEffect)
    {
        if (Type == BubbleType.Time)
        {
            stage.rule.AddTimeLimit(Const.addTimeBubble);
            stage.Sound("ST_GIMM03");
        }

        if (isPlusBubble)
        {
            stage.rule.AddBubbleRest(Const.addRestBubble, reload: false);
            stage.Sound("ST_GIMM04");
        }

        if (isMinusBubble && gimmickEffect && !stage.item.isMinusOff)
        {
            stage.rule.AddBubbleRest(-Const.addRestBubble, reload: false);
            stage.Sound("ST_GIMM06");
        }

        if (bonus_count > 0)
            stage.rule.AddBubbleRest(bonus_count, reload: false);
    }

    private IEnumerator IEOwnMotion()
    {
        switch (Type)
        {
            case BubbleType.Fulcrum:
                SetAnimatorTrigger(2);
                yield return 1.2f;
                break;

            case BubbleType.Rock or BubbleType.Bonus:
                SetAnimatorTrigger(6);
                break;

            case BubbleType.Search:
                SetAnimatorTrigger(2);
                yield return 0.1f;
                break;

            case BubbleType.HelpRainbow:
                SetAnimatorTrigger(3);
                break;

            case >= BubbleType.HelpBox and <= BubbleType.Help_Color4:
                SetAnimatorTrigger(2);
                break;
        }
    }

    private IEnumerator IEEffect(BreakEffect eff)
    {
        if (eff == BreakEffect.Silent)
            SetSpriteOff();

        yield return stage.skill.IEShowBreak(this, eff);

        if (Type == BubbleType.AirBomb && eff is BreakEffect.Bomb or BreakEffect.Skill)
        {
            SetAnimatorTrigger(2);
            yield return AirBombTime;
        }

        if (eff == BreakEffect.Bomb)
            yield return IEBubbleEnlarge();
    }

    // On a dark board the eye gets time for it.
    private IEnumerator IEBubbleEnlarge()
    {
        var isDark = stage.skill.scene.IsDark;
        stage.scene.OnResize(this, SwollenSize, isDark ? SwellTime : 0);

        if (isDark)
            yield return SwellTime + SwollenRest;
    }

    private IEnumerator IEVanish()
    {
        yield return VanishTime;
        Vanish();
    }

    /// <summary>Takes it out of the play at once, without a burst.</summary>
    internal void Vanish()
    {
        IsGone = true;
        stage.scene.OnGone(this);
    }

    private IEnumerator IEFall()
    {
        var push = new Vector2((stage.random.NextSingle() * 2 - 1) * 0.9f, 1.5f);
        var gravity = Gravity * (2 + stage.random.NextSingle() * 2);
        var body = new FallingBody(Position, push, gravity, Bounciness);
        bool Move()
        {
            var touchesFloor = body.Step(PlayClock.Step, Field.Floor, Field.InnerWall);
            Position = body.Position;
            return touchesFloor;
        }

        do
            yield return null;
        while (!Move());

        // It goes on bouncing for a while, but only the first touch of the floor is heard.
        var bounceTime = 0.5f + stage.random.NextSingle() * 0.3f;
        stage.Sound("ST_BOUND");

        while ((bounceTime -= PlayClock.Step) > 0)
        {
            yield return null;
            Move();
        }

        stage.pazzle.OnFallBubbleCount--;
        yield return IEOnBreakBubble(BreakEffect.Burst, score: true, gimmickEffect: false);
    }
}
