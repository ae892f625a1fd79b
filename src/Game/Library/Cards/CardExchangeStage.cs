/*
 * Plays the scene that follows an exchange. Show must run first: it sets the card count, on which
 * the angles and the choice between a moving and a still picture depend. HanafudaExchangeAnim then
 * picks the voice and, for two to five cards, starts the deal. The cards turn into place one by
 * one, while a cue from the burst motion brings in the reward and the voice.
 */
using System.Collections;
using Vivevu.Assets.Sound;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Library;

/// <summary>An exchanged set: its cards are dealt into a fan, and the reward bursts out below them.</summary>
public sealed class CardExchangeStage : Node
{
    private const float DegreesApart = 13;
    private const float DealTime = 0.13f;

    private static readonly Vector2 prizePlace = new(0, -126);

    private readonly CardPicture[] animIcons;
    private readonly RewardIcon priceIcon;
    private readonly SimplePlayAnimationVoice animVoiceAnim;

    private MotionPlayer? successAnimator;
    private int iconCnt;

    public CardExchangeStage()
    {
        Size = new(ColumnPopup.BodyWidth, 450);
        animVoiceAnim = Add(new SimplePlayAnimationVoice());

        // They turn round a point far below them, so that turning alone spreads the fan.
        animIcons = [.. Enumerable.Range(0, ReuseScrollLibraryHanafudaData.Slots)
            .Select(_ => Add(new CardPicture(width: 150) { Pivot = new(0.5f, -1.4f), Position = new(0, -276) }))];

        priceIcon = Add(new RewardIcon(170) { Position = prizePlace, Order = 1 });
    }

    /// <summary>A single card makes no fan, and six lie open from the start.</summary>
    private bool IsAnimated => iconCnt is >= 2 and <= 5;

    public void Show(ReuseScrollLibraryHanafudaData set)
    {
        int[] cards = [.. set.Members];

        iconCnt = cards.Length;
        priceIcon.Show(set);
        // For a deal the reward starts at no size, and OnCue lets it grow.
        priceIcon.Scale = IsAnimated ? Vector2.Zero : Vector2.One;

        foreach (var (at, icon) in animIcons.Index())
        {
            icon.IsActive = at < iconCnt;
            icon.Rotation = IsAnimated ? 0 : AngleOf(at);
            // Places beyond the last card get 0, which shows nothing.
            icon.Show(cards.ElementAtOrDefault(at));
        }
    }

    public void HanafudaExchangeAnim(int voice)
    {
        animVoiceAnim.SetVoice(CardHost.charaId, voice);

        if (IsAnimated)
            Run(IEDeal());
    }

    protected override void OnDisabled()
    {
        // Each deal adds a new motion player, so the old one has to go before the stage is used
        // again.
        successAnimator?.Destroy();
        successAnimator = null;

        foreach (var node in Children)
            node.StopMotions();
    }

    /// <summary>
    /// Spreads the cards evenly about the upright: three stand at 13, 0 and -13 degrees, two at 6.5
    /// and -6.5.
    /// </summary>
    private float AngleOf(int at) => DegreesApart * (((iconCnt - 1) / 2f) - at);

    private IEnumerator IEDeal()
    {
        successAnimator = Add(new MotionPlayer(LastingMotions.Find("unit-exchange"))
        {
            Position = prizePlace,
            Scale = new(0.62f),
            Order = -1,
        });
        successAnimator.Cued += OnCue;

        for (var at = 0; at < iconCnt; at++)
        {
            // The turn is not waited for. It takes 0.3 seconds and the next card follows after
            // 0.13, so the turns overlap.
            animIcons[at].TurnTo(AngleOf(at), 0.3f, Ease.OutBack);
            SoundManager.PlaySe(SE_PACK00.Cue.UI_SELECT, pitch: at * 2);
            yield return Wait.Seconds(DealTime);
        }
    }

    private void OnCue(MotionCue cue)
    {
        // The motion may send cues of other kinds, which must not bring in the reward.
        if (cue.Kind != MotionCueKind.Call)
            return;

        priceIcon.ScaleTo(1, 0.4f, Ease.OutBack);
        SoundManager.PlaySe(SE_PACK00.Cue.ALL_LVUP2);
        animVoiceAnim.SimplePlayAnimationVoiceStart();
    }
}
