/*
 * Lets the player choose how many times to take an offer and reports the choice through num. Setup
 * fills in the reward and the prices and limits the slider; from then on OnSlider keeps the count,
 * the button and the remaining items in step with it. The opener waits for Closed and then reads
 * num, where 0 stands for a refusal. Setup appends its price lines, so it is meant to run once for
 * each popup.
 */
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Events;

/// <summary>Asks how often an offer is to be taken, and shows what will be left of the event's items.</summary>
[Template("Event_ExchangeConfirm")]
public sealed class PopupEventExchangeConfirm : ColumnPopup
{
    private readonly RewardIcon ItemIcon = new(112) { Position = new(-228, 0) };
    private readonly Label ItemName = new("", TextStyles.Body) { Position = new(-2, 44), Size = new(296, 36), Align = Corner.Left };
    private readonly Label ItemDescription = new("", TextStyles.Reading)
    {
        Position = new(66, -20),
        Size = new(432, 72),
        Align = Corner.Left,
    };
    private readonly Chip ItemRest = new("") { Pivot = Corner.Right, Position = new(282, 44) };
    private readonly Label ExchangeNum = new("0", TextStyles.Counter) { Position = new(0, 40) };
    private readonly GameSlider NumSelect = new() { IsWhole = true, Position = new(0, -28) };
    private readonly Column prices;
    /// <summary>
    /// The label of each price with what is needed to work it out again, so that OnSlider can
    /// rewrite it whenever the count changes.
    /// </summary>
    private readonly List<(Label RestItem, Currency Item, int Amount)> lines = [];
    private readonly GameButton Exchange;
    /// <summary>
    /// Tells the two ways out apart: once it is set, Close no longer runs Declined.
    /// </summary>
    private bool hasAgreed;

    public PopupEventExchangeConfirm()
        : base("いくつ 交換しますか？")
    {
        NumSelect.Changed = _ => OnSlider();
        Body.Add(new Sprite("slot") { Size = new(BodyWidth, 156), Children = [ItemIcon, ItemName, ItemDescription, ItemRest] });
        Body.Add(new Node
        {
            Size = new(BodyWidth, 136),
            Children =
            [
                ExchangeNum,
                NumSelect,
                new IconButton("icon_minus", OnClickMinus) { Name = "minus", Position = new(-260, -28) },
                new IconButton("icon_plus", OnClickPlus) { Name = "plus", Position = new(260, -28) },
            ],
        });

        prices = AddSection("つかう おとしもの", new Column { Spacing = 8, Size = new(BodyWidth, 0), FitsHeight = true });
        Buttons.AddBack("やめる", Close);
        Exchange = Buttons.AddDecisive("交換する", ButtonTone.Red, OnClickExchange);
    }

    /// <summary>How many exchanges the player has agreed to; 0 when they declined.</summary>
    public int num { get; private set; }

    /// <summary>Runs when the player declines, while the popup goes.</summary>
    public Action? Declined { get; set; }

    public void Setup(ExchangeData offer)
    {
        ItemIcon.Show(offer.Reward);
        ItemName.Text = offer.Reward.GetName();
        ItemDescription.Text = RewardResources.GetDescription((int)offer.Reward.Type, offer.Reward.Id);

        // A currency's description is only its name again.
        ItemDescription.IsActive = ItemDescription.Text != offer.Reward.PlainName;
        ItemRest.Text = $"{offer.RestNum}個まで";

        // Shows as many prices as the row in the list has room for.
        foreach (var (item, amount) in offer.Prices.Take(EventExchangeItemFrame.MostPrices))
            AddPrice(item, amount);

        // The most that both the offer and the player's items allow: with 5 tries left and 25
        // items at 10 each, the slider ends at 2.
        NumSelect.Max = offer.GetExchangeMax();
        // Called by hand once the lines and the maximum are in place, so the texts and the button
        // are right before the player touches the slider.
        OnSlider();
    }

    public void OnClickPlus() => NumSelect.Value++;

    public void OnClickMinus() => NumSelect.Value--;

    public void OnClickExchange()
    {
        // Set before closing starts, so that agreeing isn't also reported as declining. The button
        // works only for a count above 0, which is why num can serve as the answer.
        hasAgreed = true;
        CloseThen(() => num = (int)NumSelect.Value);
    }

    public override void Close()
    {
        // Skipped while isAnimation is set, so a press during the popup's motion doesn't report a
        // refusal.
        if (!isAnimation && !hasAgreed)
            Declined?.Invoke();

        base.Close();
    }

    /// <summary>
    /// Every opening gets a new popup. num lives on in the object, so the opener can still read it
    /// after this.
    /// </summary>
    protected override void OnClosed() => Destroy();

    private void AddPrice(Currency item, int amount)
    {
        var rest = new Label("", TextStyles.Number.In(Palette.Red)) { Pivot = Corner.Right, Position = new(270, 0) };
        lines.Add((rest, item, amount));
        prices.Add(new Sprite("slot")
        {
            Size = new(BodyWidth, 68),
            Children =
            [
                new Sprite(item.Icon) { Position = new(-254, 0), Size = new(52), Fit = Fit.Inside },
                new Label($"1回 {amount}個", TextStyles.Note) { Pivot = Corner.Left, Position = new(-214, 0) },
                new Label($"いま {item.Owned:N0}", TextStyles.Number) { Pivot = Corner.Right, Position = new(130, 0) },
                new Label("→", TextStyles.Body) { Position = new(166, 0) },
                rest,
            ],
        });
    }

    /// <summary>
    /// Rewrites all that depends on the count. With 50 items, a price of 12 and a count of 3, the
    /// line shows 14 left.
    /// </summary>
    private void OnSlider()
    {
        var times = (int)NumSelect.Value;
        ExchangeNum.Text = $"{times}";
        Exchange.IsEnabled = times > 0;

        foreach (var (rest, item, amount) in lines)
            rest.Text = $"{item.Owned - (times * amount):N0}";
    }
}
