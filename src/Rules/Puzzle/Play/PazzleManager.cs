using System.Collections;
using Vivevu.Rules.Features;

namespace Vivevu.Rules.Puzzle;

/// <summary>
/// One play of a stage, from its build to its result, without any drawing. <see cref="Step"/> moves it on by 1/60 s;
/// what is to be seen and heard goes to its <see cref="IPazzleScene"/>.
/// </summary>
public sealed partial class PazzleManager
{
    public PazzleManager(PazzleOrder order, Random random, IPazzleScene? scene = null)
    {
        this.order = order;
        this.random = random;
        this.scene = scene ?? new QuietScene();
        resources = new PazzleResources(this);
        pazzle = new PazzleArray(this);
        sky = new PazzleSkyArray(this);
        tracer = new ShotTracer(pazzle, sky);
        ev_col = new PazzleEventCollider(this);
        bees = new Bees(this);
        player = new PazzlePlayer(this);
        rule = new PazzleRule(this);
        skill = new PazzleSkillManager(this);
        item = new PazzleItemManage(this);
        StageBuild.Build(this);
    }

    public PazzleOrder order { get; }

    public Random random { get; }

    public PlayClock clock { get; } = new();

    public IPazzleScene scene { get; }

    public PazzleResources resources { get; }

    public PazzleArray pazzle { get; }

    /// <summary>The clouds over the board.</summary>
    public PazzleSkyArray sky { get; }

    public ShotTracer tracer { get; }

    public PazzleEventCollider ev_col { get; }

    public PazzlePlayer player { get; }

    public PazzleRule rule { get; }

    public PazzleSkillManager skill { get; }

    public PazzleItemManage item { get; }

    internal Bees bees { get; }

    public PazzleUnit unit => order.Unit;

    public int maxSkillGauge => unit.SkillGauge * Const.addSkillGaugeBubble;

    /// <summary>1 to 3 by the score, as a won stage keeps it.</summary>
    public int ClearLevel => StageRules.StarsFor(order.Stage, player.score);

    /// <summary>The unit whose face the bubbles of this colour show.</summary>
    public PazzleUnit? BaseUnit(int color) => color is >= 1 and <= 4 ? order.BoardUnits[color - 1] : null;

    /// <summary>Begins the play, once everything is loaded and shown.</summary>
    public void Begin()
    {
        if (phase == Phase.Load)
            SetPhase();
    }

    public void Step()
    {
        rule.AddTimeLimit(-PlayClock.Step);

        // A skill or an item that was begun in time runs to its end.
        if (IsPlayersMove && rule is { over: OverType.TimeLimit, IsUsedUp: true })
            SetPhase(Phase.Continue);

        clock.Tick();
    }

    public void Sound(string cue) => scene.OnSound(cue);

    public void OnHitBubble(PazzleBubble shot, PazzleBubble? hit, Point cell)
    {
        pazzle.hit_cloud = false;
        pazzle.SetBubble(shot, hit, cell, isNextPhase: true);
    }

    /// <summary>A cloud swallows the shot; nothing has landed in this turn.</summary>
    public IEnumerator IEOnHitCloud(PazzleBubble shot, PazzleCloud cloud)
    {
        Sound("ST_BOUND");
        player.CountCombo();
        pazzle.hit_cloud = true;
        pazzle.lastSet = pazzle.lastHit = null;
        clock.Start(shot.IEOnBreakBubble(BreakEffect.Burst, score: true, gimmickEffect: false));
        yield return sky.IESetCloudMove(cloud, shot.FieldPosition);
        SetPhase();
    }

    private sealed class QuietScene : IPazzleScene;
}
