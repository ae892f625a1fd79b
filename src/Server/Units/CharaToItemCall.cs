/*
 * Swaps units for growth materials, with the item chosen by a unit's stars. Answer takes the ids
 * out of the request, and Exchange returns either the items, in the order of the ids, or null for
 * a refusal. The order of its steps matters: check, look up the items, give them, and only then
 * remove the units and count them.
 */
using System.Text.Json.Nodes;
using Vivevu.Rules;
using Vivevu.Rules.Features;
using Vivevu.Rules.Wire;
using Vivevu.Server.Api;
using Vivevu.Server.Items;
using Vivevu.Server.Missions;
using Vivevu.Server.Player;
using Vivevu.Server.Tables;

namespace Vivevu.Server.Units;

/// <summary>Exchanges units for growth materials, all of them or none.</summary>
public sealed class CharaToItemCall(GameTables tables, Rewards rewards) : ICall
{
    // What a unit of one to five stars is exchanged for.
    private static readonly int[] items = [1, 2, 3, 11, 12];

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
        // Find gives null for an unknown id, and a repeated id shortens the list; the check below
        // refuses both.
        var units = ids.Distinct().Select(account.Units.Find).ToList();

        if (units.Count != ids.Count || units.Exists(unit => unit is null || unit.IsProtected || account.Units.Party.Has(unit.Id)))
            return null;

        // The stars count from 1 and the array from 0: 4 stars read items[3] and give item 11.
        // Stars outside 1 to 5 throw here, before anything is given or removed.
        int[] gained = [.. units.Select(unit => items[tables.Unit.dataMaster[unit!.Kind].rare - 1])];

        foreach (var (item, count) in gained.CountBy(item => item))
            rewards.Give(account, new Reward(PresentType.ItemUnit, item, count), time);

        account.Units.List.RemoveAll(units.Contains);
        account.Counters.Add(MissionGoal.ExchangeUnit, units.Count);
        return gained;
    }
}
