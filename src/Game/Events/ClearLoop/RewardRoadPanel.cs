/*
 * Brings the banked points, the reward track, the gauge, the road and the claim button together on
 * one panel. Show sets them all to a LoopProgress at once, IEAddPoint animates to a higher total,
 * and IESetNextReward moves on after a claim. Both animations end in IEChangeGauge, which updates
 * the button and the remaining points only when the gauge has arrived. The panel doesn't keep the
 * progress, so the caller has to pass the current one each time.
 */
using System.Collections;
using Vivevu.Assets.Sound;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Events;

/// <summary>The banked points, the rewards near them, the gauge to the next one, and the button that claims it.</summary>
public sealed class RewardRoadPanel : Sprite
{
    private const float GaugeTime = 1;

    private readonly AmountLabel EventNowPoint = new() { Position = new(300, 148), Tint = Palette.Red };
    private readonly RewardTrack track = new() { Position = new(0, 44) };
    private readonly Gauge EventPointGauge = new() { Position = new(-100, -66), Size = new(480, 34) };
    private readonly Label EventNextPoint = new("", TextStyles.Note) { Position = new(248, -66), Size = new(196, 32) };
    private readonly GameButton GetRewardButton;

    public RewardRoadPanel(Action claim)
        : base("sheet")
    {
        Size = new(726, 368);
        GetRewardButton = new GameButton("うけとる", ButtonTone.Jade, claim) { Position = new(248, -68), Size = new(190, 70) };
        GetRewardButton.Add(new Badge("!") { Position = new(-8, -6) });
        Children =
        [
            new Chip("ほうびの 道") { Anchor = Corner.TopLeft, Pivot = Corner.Left, Position = new(24, -38) },
            EventNowPoint,
            new Label("点", TextStyles.Number.In(Palette.Red)) { Position = new(322, 148) },
            track, EventPointGauge, EventNextPoint, Road, GetRewardButton,
        ];
    }

    public PointRoad Road { get; } = new() { Position = new(-4, -140) };

    public void Show(LoopProgress progress)
    {
        EventNowPoint.Amount = progress.Points;
        EventPointGauge.JumpTo(progress.Share);
        track.UpdateRewardItemIcon(progress);
        Road.Show(progress);
        ShowNext(progress);
    }

    /// <summary>Counts newly banked points in.</summary>
    public IEnumerator IEAddPoint(LoopProgress progress)
    {
        SoundManager.PlaySe(SE_PACK00.Cue.ST_MAX);
        EventNowPoint.Amount = progress.Points;
        // The walk isn't awaited, so the marker on the road moves while the gauge fills.
        Road.Walk(progress);
        yield return IEChangeGauge(progress);
    }

    public void HideButton() => GetRewardButton.IsActive = false;

    /// <summary>Stamps the claimed reward, and moves on to the one after it.</summary>
    public IEnumerator IESetNextReward(LoopProgress progress)
    {
        // The stamp has to land before the slide, since afterwards the middle place shows the next
        // reward.
        yield return track.SetStamp();
        yield return track.IESlideTo(progress);

        // The way to the next reward is filled from empty. Once all are taken the share is 1, and
        // the gauge simply stays full.
        if (progress.Next is not null)
            EventPointGauge.JumpTo(0);

        yield return IEChangeGauge(progress);
    }

    private IEnumerator IEChangeGauge(LoopProgress progress)
    {
        // The start is read once, before the gauge moves; read during the animation, it would
        // shift with each step.
        var (start, goal) = (EventPointGauge.Share, progress.Share);

        // Nothing is waited for when the share stays the same, such as when points are added while
        // a reward is already claimable and the gauge is full both times.
        if (start != goal)
            yield return this.Change(GaugeTime, share => EventPointGauge.JumpTo(MathHelper.Lerp(start, goal, share)), Ease.OutCubic);

        ShowNext(progress);
    }

    private void ShowNext(LoopProgress progress)
    {
        GetRewardButton.IsActive = progress.CanClaim;
        // Text and button stand in nearly the same spot, so the text is empty while the button
        // shows.
        EventNextPoint.Text = progress.Next is null ? "完走！" : progress.CanClaim ? "" : $"あと {progress.Missing:N0}点";
    }
}
