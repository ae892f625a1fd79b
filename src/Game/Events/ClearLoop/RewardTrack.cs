/*
 * Shows a window of rewards round the next one and slides it on after a claim. The places hang on
 * one moving node: IESlideTo moves that node, then UpdateRewardItemIcon sets it back to zero and
 * refills the places, so that each reward shown stays where the slide left it. SetStamp has to run
 * before the slide, while the middle place still holds the claimed reward.
 */
using System.Collections;
using Vivevu.Assets.Sound;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Events;

/// <summary>The rewards round the next one, which always stands in the middle.</summary>
public sealed class RewardTrack : ClipFrame
{
    private const float next_x = 140;
    private const int Before = 2;

    // One more than can be seen, which slides in from the right.
    private const int Slots = 6;

    private readonly Node track = new();
    private readonly Place[] RewardItems;
    private readonly Label rewardInfoText;

    public RewardTrack()
    {
        Size = new(704, 184);
        Add(track);
        // The places stand at x = -280, -140, 0, 140, 280 and 420, so the one with number Before
        // is in the middle.
        RewardItems = [.. Enumerable.Range(0, Slots).Select(slot => track.Add(new Place { Position = new((slot - Before) * next_x, 0) }))];
        // At x = -210 the hint lies between the first two places, which are empty as long as
        // nothing is claimed.
        rewardInfoText = track.Add(new Label("ステージを クリアして\n点を ためると\nほうびが もらえます", TextStyles.Note)
        {
            Position = new(-1.5f * next_x, 0), LineSpacing = 1.45f,
        });
    }

    public void UpdateRewardItemIcon(LoopProgress progress)
    {
        // Once all are taken, the last five fill the track.
        var middle = progress.Next is null ? progress.Rewards.Count - 1 - Before : progress.Claimed;
        track.Position = Vector2.Zero;
        rewardInfoText.IsActive = progress is { Claimed: 0, Next: not null };

        // With 3 claimed, the places show the indexes 1 to 6. With all of 10 claimed, the middle
        // is 7 and they cover 5 to 10, of which 10 doesn't exist and hides its place.
        for (var slot = 0; slot < Slots; slot++)
            RewardItems[slot].Show(progress, middle - Before + slot);
    }

    /// <summary>Stamps the reward in the middle.</summary>
    public Wait SetStamp() => RewardItems[Before].Stamp();

    public IEnumerator IESlideTo(LoopProgress progress)
    {
        SoundManager.PlaySe(SE_PACK00.Cue.UI_GUAGE);
        // Usually the track moves one place to the left, which brings the next reward to the
        // middle. After the last claim it moves two to the right: the last reward goes from 0 to
        // 280, just where the refill with the last five puts it.
        yield return track.MoveTo(new(progress.Next is null ? Before * next_x : -next_x, 0), 0.5f, Ease.InOutSine);
        SoundManager.PlaySe(SE_PACK00.Cue.UI_GUAGE);
        UpdateRewardItemIcon(progress);
    }

    private sealed class Place : Node
    {
        // The glow of the chosen slot lies outside its edge.
        private const float Glow = 16;

        private readonly Sprite slot = new();
        private readonly RewardIcon icon = new(88) { Position = new(0, 16) };
        private readonly CountTag count = new() { Position = new(60, -18) };
        private readonly Label points = new("", TextStyles.Small) { Position = new(0, -52) };
        private readonly Stamp stamp = new("tick") { Position = new(0, 14), Size = new(58), Rotation = 0 };

        public Place()
        {
            Size = new(130, 150);
            Children = [slot, icon, count, points, stamp];
        }

        public void Show(LoopProgress progress, int index)
        {
            // Indexes below 0 and beyond the end both give null here, so the caller needn't check
            // the range.
            var row = progress.Rewards.ElementAtOrDefault(index);
            IsActive = row is not null;

            if (row is null)
                return;

            slot.Source = row == progress.Next ? "slot_chosen" : "slot";
            slot.Fill(row == progress.Next ? -Glow : 0);
            icon.Show(row.Reward);
            stamp.IsActive = progress.IsClaimed(row);
            icon.Alpha = count.Alpha = stamp.IsActive ? 0.5f : 1;
            (count.Text, points.Text) = (row.num > 1 ? $"×{row.num}" : "", $"{row.point:N0}");
        }

        /// <summary>
        /// Dims the icon and count just as Show does for a claimed reward, so the place looks the
        /// same after the refill.
        /// </summary>
        public Tween Stamp()
        {
            icon.Alpha = count.Alpha = 0.5f;
            return stamp.Press();
        }
    }
}
