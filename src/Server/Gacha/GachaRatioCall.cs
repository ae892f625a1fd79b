/*
 * Works out the chances of a gacha from the same Odds that GachaDrawCall draws with, and writes
 * them as percentages by unit, by rarity and by bonus item. Answer builds both sets of odds once,
 * and the helpers below only filter, group and format them.
 */
using System.Globalization;
using System.Text.Json.Nodes;
using Vivevu.Rules.Wire;
using Vivevu.Server.Api;
using Vivevu.Server.Tables;

namespace Vivevu.Server.Gacha;

/// <summary>Reports the odds of a gacha, exactly as they are drawn.</summary>
public sealed class GachaRatioCall(GameTables tables) : ICall
{
    public string Name => CallNames.GachaRatio;

    public Reply Answer(Request request)
    {
        var gacha = tables.Gachas.FirstOrDefault(row => row.GachaId == request.Int(GachaKey.Gacha))
            ?? throw new BadRequestException("There is no such gacha.", 404);

        // The second set holds for the tenth draw of ten, the first for the other draws.
        var (one, sure) = (new Odds(gacha.One, tables), new Odds(gacha.Sure, tables));

        return Reply.Done(new JsonObject
        {
            [GachaKey.Pickup] = Units(one, gacha, unit => gacha.One.Pick.ContainsKey(unit)),
            [GachaKey.Normal] = Units(one, gacha, _ => true),
            [GachaKey.Certainty] = Units(sure, gacha, _ => true),
            [GachaKey.Rarities] = Rarities(one),
            [GachaKey.CertainRarities] = Rarities(sure),
            [GachaKey.Gifts] = Gifts(gacha.Extra),
        });
    }

    /// <summary>
    /// The filter only leaves units out and doesn't rescale the rest, so the rates of the pickup
    /// list needn't add up to 100. The pickup mark comes from gacha.One for both sets of odds.
    /// </summary>
    private static JsonArray Units(Odds odds, GachaRow gacha, Func<int, bool> isListed)
        => new([.. odds.Chances.Where(chance => isListed(chance.Unit)).Select(chance => new JsonObject
        {
            [UnitKey.UnitId] = chance.Unit,
            [GachaKey.Rate] = Percent(chance.Percent),
            [GachaKey.IsPickup] = gacha.One.Pick.ContainsKey(chance.Unit),
        })]);

    /// <summary>
    /// A gift's rate is its share of the total weight: weights 1 and 3 give 25.000% and 75.000%.
    /// </summary>
    private static JsonArray Gifts(DropRow[] gifts) => new([.. gifts.Select(gift => new JsonObject
    {
        [ItemKey.Type] = (int)gift.ItemType,
        [ItemKey.Id] = gift.ItemId,
        [GachaKey.Rate] = Percent(100.0 * gift.Weight / gifts.Sum(other => other.Weight)),
    })]);

    /// <summary>
    /// Adds up the chances of the units that share a rarity in the unit table.
    /// </summary>
    private JsonArray Rarities(Odds odds)
        => new([.. odds.Chances.GroupBy(chance => tables.Unit.dataMaster[chance.Unit].rare).Select(units => new JsonObject
        {
            [GachaKey.Rarity] = units.Key,
            [GachaKey.Rate] = Percent(units.Sum(chance => chance.Percent)),
        })]);

    /// <summary>
    /// Takes a value that is already in percent. The sign is appended afterwards, because inside
    /// the format string it would multiply by 100.
    /// </summary>
    private static string Percent(double value) => value.ToString("0.000", CultureInfo.InvariantCulture) + "%";
}
