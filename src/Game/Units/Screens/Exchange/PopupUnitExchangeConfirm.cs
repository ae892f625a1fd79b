/*
 * Asks before units are exchanged and then plays the effect. SetParmater must run first: it fills
 * the cards, works out the items and keeps the action for the end. Agreeing starts ExchangeStart,
 * which gathers the cards into the item row while the motion's cue brings in the gifts, then
 * closes the popup and hands on the action. OnClosed puts back what the effect has changed, so the
 * same popup can be used again.
 */
using System.Collections;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules;
using Vivevu.Rules.Features;
using Vivevu.Ui;

namespace Vivevu.Units;

/// <summary>Shows the units that are to be exchanged and what they give. Once the player agrees, they turn into that.</summary>
[Template("Unit_ExchangeConfirm")]
public sealed class PopupUnitExchangeConfirm : ColumnPopup
{
    private const int PreciousRarity = 4;
    private const float CardSize = 108;
    private const float GatherTime = 0.5f;

    private readonly Grid cardParent;
    private readonly List<UnitBubble> cardList = [];
    private readonly UnitExchangeEffectManager itemImageManager;
    private readonly Label cautionText;
    /// <summary>
    /// What fades out once the player agrees: the question, the warning and the buttons. OnClosed
    /// makes them opaque again.
    /// </summary>
    private readonly Node[] asking;
    private readonly MotionPlayer effectAnimator;
    private readonly UnitExchangeEffectManager effectManager;
    private IReadOnlyList<RewardItem> items = [];
    private Action? endAction;

    public PopupUnitExchangeConfirm()
        : base("アイテム交換")
    {
        cardParent = new Grid { Columns = 5, Spacing = 10, CellSize = new(CardSize), CentresLastRow = true };
        effectAnimator = new MotionPlayer(LastingMotions.Find("unit-exchange")) { IsActive = false };
        effectManager = new UnitExchangeEffectManager { IsActive = false };
        effectAnimator.Cued += ShowGifts;

        AddSection("おわかれする 仲間", cardParent);
        itemImageManager = AddSection("もらえる アイテム", new UnitExchangeEffectManager { Size = new(BodyWidth, 112) });
        var question = AddText("交換した 仲間は もどりません。\nよろしいですか？");
        cautionText = AddText("★4以上の 仲間が ふくまれています！", TextStyles.Body.In(Palette.Red));
        asking = [question, cautionText, Buttons];
        Paper.Add(effectAnimator);
        Paper.Add(effectManager);
        Buttons.AddBack("やめる", Close);
        Buttons.AddDecisive("交換する", ButtonTone.Red, () => this.RunGuarded(ExchangeStart())).Sound = SE_PACK00.Cue.SK_TIME;
    }

    /// <param name="decisionAction">Runs once the popup has closed, unless the player cancels.</param>
    /// <param name="units">The units that would go.</param>
    public void SetParmater(Action decisionAction, IReadOnlyList<UnitBubbleData> units)
    {
        endAction = decisionAction;

        // Cards are kept and reused: the list grows to the largest number asked for so far, and
        // the loop below hides those left over.
        while (cardList.Count < units.Count)
            cardList.Add(cardParent.Add(new UnitBubble(CardSize) { IsTouchable = false }));

        // Scale and rotation are reset here because GatherCards leaves a card at scale 0, turned
        // by 140.
        for (var at = 0; at < cardList.Count; at++)
        {
            (cardList[at].IsActive, cardList[at].Scale, cardList[at].Rotation) = (at < units.Count, Vector2.One, 0);

            if (at < units.Count)
                cardList[at].init(units[at], null);
        }

        // Units are counted by rarity, lowest first, and each rarity gives one entry. Rarities 5,
        // 3 and 3 give the item for 3 twice and the item for 5 once.
        items =
        [
            .. units.CountBy(unit => unit.getUnitRare()).OrderBy(rarity => rarity.Key)
                .Select(rarity => new RewardItem(PresentType.ItemUnit, UnitRules.ExchangeItem(rarity.Key), rarity.Value)),
        ];
        itemImageManager.SetImage(items);
        cautionText.IsActive = units.Any(unit => unit.getUnitRare() >= PreciousRarity);
    }

    protected override void OnClosed()
    {
        base.OnClosed();
        effectAnimator.IsActive = effectManager.IsActive = false;
        cardParent.IsOn = true;

        foreach (var node in asking)
            node.Alpha = 1;
    }

    private IEnumerator ExchangeStart()
    {
        // The second row is filled now but stays hidden until the cue. It lies exactly over the
        // first, which is emptied so that the gifts don't show before their time.
        effectManager.SetImage(items);
        effectAnimator.WorldPosition = effectManager.WorldPosition = itemImageManager.WorldPosition;
        itemImageManager.SetAllFalse();
        effectAnimator.IsActive = true;
        GatherCards(cardParent.ToLocal(itemImageManager.WorldPosition));

        foreach (var node in asking)
            node.FadeTo(0, 0.2f);

        yield return null;
        yield return Wait.Seconds(effectAnimator.Length);
        CloseThen(endAction);
    }

    private void GatherCards(Vector2 goal)
    {
        // The cards now move by their own LocalPosition, so the grid is switched off for the
        // flight; OnClosed switches it on again.
        cardParent.IsOn = false;

        foreach (var (at, card) in cardList.Where(card => card.IsActive).Index())
        {
            var start = card.LocalPosition;
            // The delay counts visible cards: the fifth has index 4, starts 0.08 s late and
            // arrives after 0.58 s. InBack dips below 0 at first, so a card backs away and swells
            // a little before it shrinks.
            card.Change(GatherTime, share =>
            {
                card.LocalPosition = Vector2.Lerp(start, goal, share);
                card.Scale = new(1 - share);
                card.Rotation = share * 140;
            }, Ease.InBack).Delayed(at * 0.02f);
        }
    }

    private void ShowGifts(MotionCue cue)
    {
        if (cue.Name != "gifts")
            return;

        (effectManager.IsActive, effectManager.Scale) = (true, Vector2.Zero);
        effectManager.ScaleTo(1, 0.35f, Ease.OutBack);
    }
}
