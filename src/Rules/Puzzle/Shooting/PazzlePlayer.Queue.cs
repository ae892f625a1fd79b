using System.Collections;
using System.Numerics;

namespace Vivevu.Rules.Puzzle;

public sealed partial class PazzlePlayer
{
    private const float TradeTime = 0.25f;

    private bool isStart;
    private (int? Current, int? Next, int? ChangeUp, int? Skill) queueBackup;

    public PazzleBubble? bubbleCurrent { get; private set; }

    public PazzleBubble? bubbleNext { get; private set; }

    /// <summary>The third bubble, which one of the items brings.</summary>
    public PazzleBubble? bubbleChangeUp { get; private set; }

    /// <summary>Thrown before the queue: loaded by a skill, or carried out of a tunnel.</summary>
    public PazzleBubble? skillBubble { get; private set; }

    /// <summary>What the next shot throws.</summary>
    public PazzleBubble? bubble => skillBubble ?? bubbleCurrent;

    /// <summary>Bubbles of the queue change places.</summary>
    public bool isTradeing { get; private set; }

    /// <summary>Snakes push the shooter aside.</summary>
    private Vector2 ThrowPlace => stage.rule.snakeNum > 0 ? Field.Current with { X = Field.Next.X } : Field.Current;

    private PazzleBubble?[] Waiting => [bubbleCurrent, bubbleNext, bubbleChangeUp];

    public void OnPhaseStart() => bubbleNext = NewBubble(Field.Next);

    /// <summary>Fills the queue, never with more bubbles than shots are left.</summary>
    public void OnReload(bool advance)
    {
        Reload();
        stage.clock.Start(IEReload(advance));
    }

    /// <summary>Replaces waiting bubbles whose colour has left the board.</summary>
    public void Reload()
    {
        var colours = stage.pazzle.GetBubbleIDNum();

        if (bubbleCurrent is { isBaseBubble: false } && !colours.Contains(stage.item.RedoBubbleId))
            stage.item.RedoBubbleId = stage.pazzle.AnyColour();

        if (bubbleCurrent is { isBaseBubble: true } current && !colours.Contains(current.bubbleId))
            bubbleCurrent = Replace(current, Field.Current);

        if (bubbleNext is { } next && !colours.Contains(next.bubbleId))
            bubbleNext = Replace(next, Field.Next);

        if (bubbleChangeUp is { } third && !colours.Contains(third.bubbleId))
            bubbleChangeUp = Replace(third, Field.ChangeUp);
    }

    /// <summary>Swaps the waiting bubbles, as often as the player likes; false while that isn't possible.</summary>
    public bool OnTrade()
    {
        if (isTradeing || bubbleNext is null || bubbleCurrent is null || bubble is not { isBaseBubble: true }
            || stage.skill.EffectOn || !stage.IsPlayersMove)
            return false;

        // The third bubble stays where it is while there is no third shot.
        if (bubbleChangeUp is not null && stage.rule.bubbleRest >= 3)
            (bubbleCurrent, bubbleNext, bubbleChangeUp) = (bubbleNext, bubbleChangeUp, bubbleCurrent);
        else
            (bubbleCurrent, bubbleNext) = (bubbleNext, bubbleCurrent);

        stage.Sound("SK_TEDAMA");
        stage.clock.Start(IETradeing());
        return true;
    }

    /// <summary>Remembers the waiting bubbles for an undo.</summary>
    public void BubbleBackup()
        => queueBackup = (bubbleCurrent?.bubbleId, bubbleNext?.bubbleId, bubbleChangeUp?.bubbleId, skillBubble?.bubbleId);

    /// <summary>Puts the queue back. If a skill had loaded the shot, it runs again in full.</summary>
    public void ReplayBubble()
    {
        bubbleCurrent = Restore(bubbleCurrent, queueBackup.Current, ThrowPlace);
        bubbleNext = Restore(bubbleNext, queueBackup.Next, Field.Next);
        bubbleChangeUp = Restore(bubbleChangeUp, queueBackup.ChangeUp, Field.ChangeUp);

        // One of the same kind stays, but the shot may have brought or driven off the snakes.
        Move(bubbleCurrent, ThrowPlace, degrees: 60);
        FollowMetal();

        if (queueBackup.Skill is not null)
            stage.skill.PlaySkill();
    }

    private IEnumerator IEReload(bool advance)
    {
        // A skill's bubble can outlast a continue, and keeps the queue out of sight.
        if (skillBubble is null)
        {
            foreach (var waiting in Waiting)
                waiting?.SetSpriteOn();
        }

        if (bubbleCurrent is null)
        {
            bubbleCurrent = bubbleNext ?? NewBubble(Field.Next);
            bubbleNext = bubbleChangeUp;
            bubbleChangeUp = null;
        }

        // Snakes come and go, so even a bubble that nobody threw may have to move.
        if (bubbleCurrent.Position != ThrowPlace)
            yield return IETradeing();

        var rest = stage.rule.bubbleRest;

        if (bubbleNext is null && rest >= 2 && stage.rule.snakeNum == 0)
            bubbleNext = NewBubble(Field.Next);

        if (stage.item.isChangeUp && bubbleChangeUp is null && rest >= 3)
            bubbleChangeUp = NewBubble(Field.ChangeUp);

        if (!advance)
            yield break;

        if (isStart)
        {
            stage.SetPhase();
            yield break;
        }

        isStart = true;
        yield return stage.scene.IEGameStart();
        yield return stage.item.IEPlayStartItemEffect();
        yield return stage.scene.IECallStart();
        stage.SetPhase();
        stage.scene.PlayTurorial();
    }

    private IEnumerator IETradeing()
    {
        isTradeing = true;
        Move(bubbleChangeUp, Field.ChangeUp, degrees: 45);
        Move(bubbleNext, Field.Next, degrees: bubbleChangeUp is null ? -60 : -45);
        Move(bubbleCurrent, ThrowPlace, degrees: 60);
        yield return TradeTime;
        isTradeing = false;
    }

    private void Move(PazzleBubble? waiting, Vector2 slot, float degrees)
    {
        if (waiting is null || waiting.Position == slot)
            return;

        var from = waiting.Position;
        waiting.Position = slot;
        stage.scene.OnHop(waiting, from, degrees);
    }

    // A loaded bubble goes first and costs nothing; a bubble that an item changed gives its place back to the old colour.
    private void AdvanceQueue(PazzleBubble shot)
    {
        if (shot == skillBubble)
            skillBubble = null;
        else
            bubbleCurrent = shot.isBaseBubble ? null : stage.resources.CreateBubble(stage.item.RedoBubbleId, Field.Current);

        if (bubbleCurrent is null)
            stage.rule.AddBubbleRest(-1, reload: false);

        if (stage.rule.snakeNum > 0)
            stage.rule.AddSnakeNum(-1);

        stage.bees.Count();
    }

    private PazzleBubble? Restore(PazzleBubble? now, int? kind, Vector2 slot)
    {
        if (now?.bubbleId == kind)
            return now;

        now?.Vanish();
        return kind is { } id ? stage.resources.CreateBubble(id, slot) : null;
    }

    private PazzleBubble Replace(PazzleBubble old, Vector2 slot)
    {
        old.Vanish();
        return NewBubble(slot);
    }

    private PazzleBubble NewBubble(Vector2 slot) => stage.resources.CreateBubble(slot);
}
