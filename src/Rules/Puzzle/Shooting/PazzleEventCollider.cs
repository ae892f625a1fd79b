namespace Vivevu.Rules.Puzzle;

/// <summary>Catches a flying shot at the end of the way that the guide has shown, and lands it there.</summary>
public sealed class PazzleEventCollider(PazzleManager stage)
{
    private (PazzleBubble? Hit, Point? Cell, PazzleCloud? Cloud) target;

    /// <summary>Keeps the guide's prediction, which the next aim will overwrite.</summary>
    public void EnableCollider(PazzleGuideBase guide) => target = (guide.hitTarget, guide.setTarget, guide.Path.Cloud);

    public void DisableCollider() => target = default;

    /// <summary>The shot has arrived: it takes its cell, is swallowed by a cloud, or bursts.</summary>
    internal void Catch(PazzleBubble shot)
    {
        stage.player.isCollided = true;

        if (target.Cell is { } cell && stage.pazzle.IsFree(cell))
            Land(shot, cell);
        else if (target.Cloud is { } cloud)
            stage.clock.Start(stage.IEOnHitCloud(shot, cloud));
        else
            Burst(shot);
    }

    private void Land(PazzleBubble shot, Point cell)
    {
        stage.Sound(target.Hit is null ? "SK_ATTACH" : shot.isBaseBubble ? "ST_STICK" : "SK_SKILL3");
        shot.Position -= stage.pazzle.Position;
        stage.OnHitBubble(shot, target.Hit, cell);
    }

    // The turn goes on without a landed bubble.
    private void Burst(PazzleBubble shot)
    {
        if (!stage.player.isWarp)
            stage.player.CountCombo();

        stage.pazzle.lastSet = stage.pazzle.lastHit = null;
        stage.pazzle.hit_cloud = false;
        stage.clock.Start(shot.IEOnBreakBubble(BreakEffect.Burst, score: true, gimmickEffect: false));
        stage.SetPhase();
    }
}
