/*
 * Feeds growth materials to a unit for coins. Answer merges the requested rows, calls Feed, and
 * replies with the balances and the unit's new record. Feed carries price and experience along in
 * a Training, and the steps that can refuse all come before the items are taken and the unit is
 * written.
 */
using System.Text.Json.Nodes;
using Vivevu.Rules;
using Vivevu.Rules.Features;
using Vivevu.Rules.Wire;
using Vivevu.Server.Api;
using Vivevu.Server.Player;
using Vivevu.Server.Tables;

namespace Vivevu.Server.Units;

/// <summary>Raises a unit's level and skill level with growth materials.</summary>
public sealed class UnitEnhancementCall(GameTables tables, UnitReport report, UnitExp levels) : ICall
{
    public string Name => CallNames.UnitEnhancement;

    public Reply Answer(Request request)
    {
        var account = request.Account;
        // Rows with the same id are added up, so that Feed holds the stock against the whole
        // amount: two rows of 3 need 6 in stock. The sum is a long and stops at int.MaxValue
        // instead of wrapping round to a small or negative count.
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
        if (food.Count == 0)
            return false;

        var training = levels.TrainingOf(unit);

        foreach (var (id, count) in food)
        {
            if (count < 1 || account.Items.Count(PresentType.ItemUnit, id) < count || !tables.Item.dataUnit.TryGetValue(id, out var item))
                return false;

            training = training.With(item, count);
        }

        // The range is checked before the cast, which would cut a larger price down to a wrong
        // one. Paying is the last step that can refuse.
        if (training.Price > int.MaxValue || !account.Purse.PayCoins((int)training.Price))
            return false;

        foreach (var (id, count) in food)
            account.Items.Take(PresentType.ItemUnit, id, count);

        (unit.Exp, unit.SkillExp) = (training.Level.Exp, training.Skill.Exp);

        account.Counters.Add(MissionGoal.TrainUnit);
        // Both levels are read off the experience, so this must follow the assignment above.
        account.Counters.Reach(MissionGoal.ReachUnitLevel, levels.LevelOf(unit));
        account.Counters.Reach(MissionGoal.ReachSkillLevel, levels.SkillLevelOf(unit));
        return true;
    }
}
