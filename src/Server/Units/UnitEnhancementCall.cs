/*
 * Trains a unit with materials from the stock for coins. Answer merges the requested rows into one
 * count for each item. Feed then goes over the food twice: the first pass checks the stock and
 * adds up price and experience, the second takes the items once the coins are paid. The new
 * experience is held to the most that the unit's level caps allow.
 */
using System.Text.Json.Nodes;
using Vivevu.Rules;
using Vivevu.Rules.Features;
using Vivevu.Rules.Wire;
using Vivevu.Server.Api;
using Vivevu.Server.Missions;
using Vivevu.Server.Player;
using Vivevu.Server.Tables;

namespace Vivevu.Server.Units;

/// <summary>Raises a unit's level and skill level with growth materials.</summary>
public sealed class UnitEnhancementCall(GameTables tables, UnitReport report) : ICall
{
    public string Name => CallNames.UnitEnhancement;

    public Reply Answer(Request request)
    {
        var account = request.Account;
        // Adding up equal ids lets Feed check the stock once for the whole amount. The long sum
        // saturates, so huge counts can't wrap round.
        var food = request.Rows(GrowthKey.Items)
            .GroupBy(row => row.Int(ItemKey.Id))
            .ToDictionary(rows => rows.Key, rows => int.CreateSaturating(rows.Sum(row => (long)row.Int(ItemKey.Count))));

        if (account.Units.Find(request.Long(UnitKey.UnitId)) is not { } unit || !Feed(account, unit, food))
            return Reply.Refuse(UnitCode.NotPossible);

        // The game adds the unique id itself, and throws when it is there already.
        var record = report.Write(account, unit);
        record.Remove(UnitKey.UniqueId);
        return Reply.Done(PlayerReport.Join(PlayerReport.Balances(account), new JsonObject { [GrowthKey.Unit] = record }));
    }

    /// <summary>Takes materials and coins and trains the unit, or changes nothing.</summary>
    public bool Feed(Account account, OwnedUnit unit, IReadOnlyDictionary<int, int> food)
    {
        var curves = tables.Unit.dataExp[tables.Unit.dataMaster[unit.Kind].rare];
        // Read once before the loop, so all the food is priced at the level from before the meal.
        var level = report.LevelOf(unit);
        long price = 0, exp = 0, skillExp = 0;

        foreach (var (id, count) in food)
        {
            if (count < 1 || account.Items.Count(PresentType.ItemUnit, id) < count || !tables.Item.dataUnit.TryGetValue(id, out var item))
                return false;

            // An item is priced as skill food only when it gives more skill experience than
            // experience; with 10 of both it has the ordinary price.
            price += count * UnitRules.FeedPrice(curves, level, isForSkill: item.exp_skill > item.exp);
            exp += count * item.exp;
            skillExp += count * item.exp_skill;
        }

        // A price beyond int is refused before the cast could distort it. Nothing after the
        // payment can refuse.
        if (price > int.MaxValue || !account.Purse.PayCoins((int)price))
            return false;

        foreach (var (id, count) in food)
            account.Items.Take(PresentType.ItemUnit, id, count);

        unit.Exp = Grow(unit.Exp, exp, UnitLevels.MostExp(curves.lv_exp_total, unit.LevelMax));
        unit.SkillExp = Grow(unit.SkillExp, skillExp, UnitLevels.MostExp(curves.slv_exp_total, unit.SkillLevelMax));

        account.Counters.Add(MissionGoal.TrainUnit);
        account.Counters.Reach(MissionGoal.ReachUnitLevel, report.LevelOf(unit));
        account.Counters.Reach(MissionGoal.ReachSkillLevel, report.SkillLevelOf(unit));
        return true;
    }

    /// <summary>
    /// Adds experience up to a maximum but never lowers what is there: with a maximum of 100, 80
    /// and 50 more give 100, while 120 stays 120.
    /// </summary>
    private static long Grow(long exp, long more, long most) => Math.Max(exp, Math.Min(exp + more, most));
}
