/*
 * Trades units for growth materials, one item for each unit. Answer reads the ids from the request
 * and shapes the reply, while Exchange does the checks and changes the account; its null result
 * becomes the refusal. Exchange looks at the whole list before it gives or removes anything, so
 * one unknown, protected or party unit leaves units, items and counters as they were.
 */
using System.Text.Json.Nodes;
using Vivevu.Rules;
using Vivevu.Rules.Features;
using Vivevu.Rules.Wire;
using Vivevu.Server.Api;
using Vivevu.Server.Items;
using Vivevu.Server.Player;
using Vivevu.Server.Tables;

namespace Vivevu.Server.Units;

/// <summary>Exchanges units for growth materials, all of them or none.</summary>
public sealed class CharaToItemCall(GameTables tables, Rewards rewards) : ICall
{
    public string Name => CallNames.CharaToItem;

    public Reply Answer(Request request)
    {
        var ids = request.Rows(GrowthKey.Units).Select(row => row.Long(UnitKey.UnitId)).ToList();

        return Exchange(request.Account, ids, request.Time) is { } gained
            ? Reply.Done(new JsonObject
            {
                [GrowthKey.Exchanged] = new JsonArray([.. gained.Select(item => new JsonObject
                {
                    [ItemKey.Type] = (int)PresentType.ItemUnit,
                    [ItemKey.Id] = item,
                    [ItemKey.Count] = 1,
                })]),
            })
            : Reply.Refuse(UnitCode.NotPossible);
    }

    public IReadOnlyList<int>? Exchange(Account account, IReadOnlyList<long> ids, ServerTime time)
    {
        if (ids.Count is 0 or > UnitRules.MostExchanged)
            return null;

        // A repeated id makes this list shorter than ids: 7, 7, 9 finds two units for three ids
        // and is refused below, so that no unit is paid for twice.
        var units = ids.Distinct().Select(account.Units.Find).ToList();

        if (units.Count != ids.Count || units.Exists(unit => unit is null || unit.IsProtected || account.Units.Party.Has(unit.Id)))
            return null;

        int[] gained = [.. units.Select(unit => UnitRules.ExchangeItem(tables.Unit.dataMaster[unit!.Kind].rare))];

        foreach (var (item, count) in gained.CountBy(item => item))
            rewards.Give(account, new Reward(PresentType.ItemUnit, item, count), time);

        // These are the roster's own objects and are matched by reference, so exactly the units
        // that were checked leave.
        account.Units.List.RemoveAll(units.Contains);
        account.Counters.Add(MissionGoal.ExchangeUnit, units.Count);
        return gained;
    }
}
