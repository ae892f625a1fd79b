using Vivevu.Player;
using Vivevu.Rules.Puzzle;
using static Vivevu.Rules.Puzzle.PazzleItemManage;

namespace Vivevu.Puzzle.Items;

/// <summary>Which of the items that were ticked in the start popup come into the bar.</summary>
public static class CarriedItems
{
    /// <summary>Nobody takes more than they own or have rented; on a retry the start buffs come for free.</summary>
    public static List<ItemId> Of(ItemResources stock, bool isRetry)
    {
        var taken = new List<ItemId>();

        foreach (var id in stock.useItemPazzle.Where(id => id != 0))
        {
            var atHand = Math.Max(stock.GetItemNum(ItemResources.Type.Pazzle, id), id == stock.RentedItem ? 1 : 0);

            if (taken.Count < Slots && ((isRetry && ((ItemId)id).IsStartBuff) || taken.Count(other => other == (ItemId)id) < atHand))
                taken.Add((ItemId)id);
        }

        return taken;
    }
}
