using Vivevu.Api;
using Vivevu.Player;
using Vivevu.Rules;
using Vivevu.Rules.Features;
using Vivevu.Rules.Wire;
using static Vivevu.App.DeliveryDataManager;

namespace Vivevu.MixingShop;

/// <summary>The rules of the slots' records.</summary>
public static class MixSlots
{
    /// <summary>The records of all slots from the server's rows; a slot without a row is empty.</summary>
    public static MixData[] Read(IReadOnlyList<object?> rows, long now) =>
    [
        .. Enumerable.Range(0, MixingRules.MostPots)
            .Select(slot => rows.ElementAtOrDefault(slot) is Dictionary<string, object?> row ? Read(row, now) : new MixData()),
    ];

    /// <summary>Whether a slot, counted from 0, has yet to be bought.</summary>
    public static bool IsLocked(int slot) => slot >= MixingRules.FreePots + UserData.user_item_mix_num;

    extension(MixData mix)
    {
        public ShopItem Product => new(mix.type, mix.id);

        public DateTimeOffset End => mix.dTime.AddSeconds(mix.time);
    }

    private static MixData Read(Dictionary<string, object?> row, long now)
    {
        var (listId, recipe, kind, id) = (row.Int(MixingKey.Slot), row.Int(MixingKey.Recipe), row.Int(ItemKey.Type), row.Int(ItemKey.Id));

        if (recipe == 0 || kind == 0 || id == 0)
            return new MixData(listId);

        var (start, end) = (row.Long(MixingKey.Start), row.Long(MixingKey.End));
        var product = new ShopItem(PresentIconUtil.PresentToItemType((PresentType)kind), id);

        return new MixData(
            listId, recipe, end < now ? MixStatus.Done : MixStatus.Mixing, end - start, DateTimeOffset.FromUnixTimeSeconds(start),
            row.Int(MixingKey.PeachLevel) - 1, product.Name, product.Type, id);
    }
}
