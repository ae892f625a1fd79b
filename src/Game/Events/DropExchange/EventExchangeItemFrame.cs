/*
 * Builds one row of the exchange list out of an offer: the reward, the tries left, up to three
 * prices and the button that starts the exchange. Show adds its nodes to the row and removes none,
 * so each frame is to be filled once.
 */
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Events;

/// <summary>An offer in the shop's list: the reward, what it costs, and how many are left.</summary>
[Template("Prefab/Event/ExchangeItemFrame")]
public sealed class EventExchangeItemFrame : Node
{
    /// <summary>Only so many prices have room.</summary>
    public const int MostPrices = 3;

    private readonly ListRow row;

    public EventExchangeItemFrame()
    {
        Size = new(706, 140);
        row = Add(new ListRow { FillsParent = true });
    }

    public EventExchangeItemFrame Show(ExchangeData offer, Action exchange)
    {
        row.Add(new RewardIcon(96) { Anchor = Corner.Left, Position = new(70, 2) }).Show(offer.Reward);
        row.Add(Placing.RowText(offer.Reward.GetName(), TextStyles.Body, x: 134, y: 32, width: 274));

        row.Add(new Chip($"{offer.RestNum}個まで") { Anchor = Corner.Left, Pivot = Corner.Right, Position = new(528, 32) });

        // Prices stand 130 apart, at 158, 288 and 418. An amount turns red when the player has too
        // few items for even one exchange.
        foreach (var (place, (item, amount)) in offer.Prices.Take(MostPrices).Index())
        {
            var icon = row.Add(new Sprite(item.Icon) { Anchor = Corner.Left, Size = new(54), Fit = Fit.Inside });
            icon.Position = new Vector2(158 + (place * 130), -22);
            icon.Add(new Label($"{amount}", item.Owned >= amount ? TextStyles.Number : TextStyles.Number.In(Palette.Red))
            {
                Anchor = Corner.Right, Pivot = Corner.Left, Position = new(4, -2),
            });
        }

        // Disabled when GetExchangeMax gives 0, that is when some price can't be paid once.
        var button = row.AddButton("交換", ButtonTone.Jade, exchange);
        (button.Name, button.IsEnabled) = ($"offer_{offer.ExchangeId}", offer.GetExchangeMax() > 0);
        return this;
    }
}
