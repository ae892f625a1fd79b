/*
 * Shows the stage's goal and ticks it off once it is met. Update compares the goal with the state
 * of play each frame and rewrites the label only when the number changes. In a rescue, Expect and
 * CountArrived must come in pairs, since children between the two still count as left.
 */
using Vivevu.Engine;
using Vivevu.Rules.Puzzle;
using Vivevu.Ui;

namespace Vivevu.Puzzle.Header;

/// <summary>What the stage wants: how many children are left to free, or the score to reach. An all-clear stage has no sign.</summary>
public sealed class GoalSign : Sprite
{
    private readonly PazzleManager play;
    private readonly Label txtScore;
    private readonly Sprite tick;
    private int onTheirWay;
    /// <summary>
    /// Differs even from a goal of 0, so the first Update writes the text.
    /// </summary>
    private int shown = -1;

    public GoalSign(PazzleManager play)
        : base("purse")
    {
        this.play = play;
        Pivot = Corner.Left;
        Size = new(IsRescue ? 196 : 206, 38);
        IsActive = play.rule.clear != ClearType.AllClear;
        Children =
        [
            IsRescue
                ? new Sprite("piece_stray") { Anchor = Corner.Left, Position = new(18, 0), Size = new(50) }
                : new Label("目標", TextStyles.Note.In(Palette.Red)) { Anchor = Corner.Left, Position = new(38, 0) },
            txtScore = new Label("", TextStyles.Body) { Position = new(IsRescue ? 14 : 26, 1), Weight = FontWeight.Black },
            tick = new Sprite("tick") { Anchor = Corner.Right, Position = new(-6, 8), Size = new(34), IsActive = false },
        ];
    }

    private bool IsRescue => play.rule.clear == ClearType.Rescue;

    /// <summary>A freed child has set off.</summary>
    public void Expect() => onTheirWay++;

    /// <summary>It has reached the sign.</summary>
    public void CountArrived()
    {
        onTheirWay--;
        play.Sound("ST_POINT");
        Bounce();
    }

    public override void Update(float seconds)
    {
        // With 2 left in the rule and 1 on its way, the sign says 3 and drops to 2 on arrival.
        var target = play.rule.scoreClear + (IsRescue ? onTheirWay : 0);
        var isReached = IsRescue ? target <= 0 : play.player.scoreGauge >= target;

        if (target != shown)
            (shown, txtScore.Text) = (target, IsRescue ? $"残り {target:D3}" : $"{target:D6}");

        // Must come before the tick is set, so that this bounce happens only on the frame in which
        // the goal is met.
        if (isReached && !tick.IsActive)
            Bounce();

        tick.IsActive = isReached;
    }

    private void Bounce() => this.Swell(by: 0.2f, seconds: 0.3f);
}
