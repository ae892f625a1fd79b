/*
 * Works out from the tables alone which things a player can get, without playing. The constructor
 * starts with what is earned repeatedly and adds the gains of trades that this can pay for, until
 * nothing new turns up. The result is Endless; AtLeastOnce adds what comes only once or through
 * limited trades. Demand and EndlessDemand look at the same trades from the side of their costs.
 * Only kinds of things are compared, not amounts.
 */
using Vivevu.Rules;
using Vivevu.Rules.Features;
using Vivevu.Rules.Tables;
using Vivevu.Server.Gacha;
using Vivevu.Server.Garden;
using Vivevu.Server.Tables;

namespace Vivevu.Tests.Economy;

/// <summary>What the tables let a player get, given time. A trade counts only when all that it costs never runs out.</summary>
public sealed class Supply
{
    /// <summary>
    /// Missions of this tab count for AtLeastOnce, but not for Endless.
    /// </summary>
    private const int UniqueTab = 2;

    private readonly GameTables tables;

    /// <summary>
    /// The order matters: Repeated reads the tables field, and AffordableTrades reads Endless,
    /// which must be complete before AtLeastOnce is built.
    /// </summary>
    public Supply(GameTables tables)
    {
        this.tables = tables;
        Endless = [.. Repeated()];

        // Goes on until a round adds nothing, since a gain can pay for another trade. If 10 things
        // grow to 12, a second round runs; if it still finds 12, the loop ends.
        for (var known = 0; known < Endless.Count;)
        {
            known = Endless.Count;
            // The gains are gathered in a collection of their own first. AffordableTrades reads
            // Endless while it is enumerated, and adding to the set meanwhile would disturb that.
            Endless.UnionWith([.. AffordableTrades().Where(trade => trade.IsEndless).Select(trade => trade.Gain)]);
        }

        AtLeastOnce = [.. Endless, .. Single(), .. AffordableTrades().Select(trade => trade.Gain)];
    }

    /// <summary>What can be earned again and again.</summary>
    public HashSet<Thing> Endless { get; }

    /// <summary>
    /// What can be had at least one time. Limited trades count here, but their costs must still be
    /// endless: what such a trade gives doesn't pay for another one.
    /// </summary>
    public HashSet<Thing> AtLeastOnce { get; }

    /// <summary>What recipes, card sets, the event's exchange and the mission trees ask for.</summary>
    public IEnumerable<Thing> Demand => Trades().SelectMany(trade => trade.Costs).Concat(
        from need in TreeMissions.SelectMany(mission => mission.teams)
        where need.type_teams == MissionTreeDataList.TeamsType.Item
        select new Thing(need.ConvertItemTypeFromKey(), need.id));

    /// <summary>What a trade without a limit takes, so that no stock of it is left over for good.</summary>
    public IEnumerable<Thing> EndlessDemand => Trades().Where(trade => trade.IsEndless).SelectMany(trade => trade.Costs);

    private IEnumerable<MissionTreeDataList.Mission> TreeMissions => tables.Trees.datas.SelectMany(tree => tree.list);

    // Events begin anew, so their rewards come again. The comeback bonus doesn't count: nobody should have to stay away.
    private IEnumerable<Thing> Repeated() =>
    [
        .. tables.Drops.Values.SelectMany(table => table.List.Concat(table.Sure))
            .Where(drop => drop.Weight + drop.Chance > 0).Select(drop => Thing.Of(drop.Reward)),
        .. tables.Missions.Values.Where(mission => mission.Tab != UniqueTab).Select(mission => Thing.Of(mission.Reward)),
        .. tables.LoginBonuses.Values.Where(bonus => bonus.Kind != "comeback")
            .SelectMany(bonus => bonus.List).Select(gift => Thing.Of(gift.Reward)),
        .. tables.EventStages.listReward.Where(lap => IsRunning(lap.id_event))
            .Select(lap => Thing.Of((PresentType)lap.category, lap.item_id)),
        .. tables.ClearLoops.listReward.Where(row => IsRunning(row.event_id))
            .Select(row => Thing.Of((PresentType)row.category, row.item_id)),
        .. tables.Item.listDecorationItem.Take(KingyoContestCall.CommonOrnaments)
            .Select(item => new Thing(PresentType.ItemGoldfishDeco, item.id)),
    ];

    /// <summary>
    /// The missions of all tabs are listed, also those already in Endless, as the set drops
    /// duplicates. OfType leaves out the tree prizes for which PresentPushData.Of gives null.
    /// </summary>
    private IEnumerable<Thing> Single() =>
    [
        .. tables.Start.Select(Thing.Of),
        .. tables.Missions.Values.Select(mission => Thing.Of(mission.Reward)),
        .. TreeMissions.SelectMany(mission => mission.price).Select(PresentPushData.Of).OfType<PresentPushData>()
            .Select(prize => Thing.Of(prize.present_type, prize.table_id)),
    ];

    /// <summary>
    /// Makes one trade for each possible gain, so a gacha yields one for every unit in its odds and
    /// every extra gift. Trades are endless unless stated otherwise; a card set is so only with a
    /// ChangeNum of 0. Costs that are no real ones are left out: card 0 in a set, and event items
    /// of which an offer takes none.
    /// </summary>
    private IEnumerable<Trade> Trades() =>
    [
        .. from gacha in tables.Gachas
           where !gacha.Guided
           from gain in new Odds(gacha.One, tables).Chances.Select(chance => new Thing(PresentType.Unit, chance.Unit))
               .Concat(gacha.Extra.Select(gift => Thing.Of(gift.Reward)))
           select new Trade([gacha.CategoryId == GachaRules.CoinCategory ? Thing.Coins : Thing.Prime], gain),
        .. from unit in tables.Unit.listMaster
           select new Trade([new(PresentType.Unit, unit.id_unit)], new(PresentType.ItemUnit, UnitRules.ExchangeItem(unit.rare))),
        .. from recipe in tables.Recipes.Values
           let costs = recipe.Materials.Select(material => new Thing(PresentType.ItemMaterial, material.Id))
           select new Trade([.. costs], Thing.Of(recipe.ItemType, recipe.ItemId)),
        .. from set in tables.CardSets.Values
           let costs = set.Cards.Where(card => card != 0).Select(card => new Thing(PresentType.ItemHanafuda, card))
           select new Trade([.. costs], Thing.Of(set.Reward), IsEndless: set.ChangeNum == 0),
        .. from offer in tables.Exchanges
           join row in tables.Events on offer.IventId equals row.Id
           let costs = row.Items.Where((_, i) => offer.Amounts[i] > 0).Select(item => new Thing(PresentType.Event, item))
           select new Trade([.. costs], Thing.Of(offer.ItemType, offer.ItemId)),
    ];

    /// <summary>
    /// Evaluated anew at each use, against Endless as it is then. All costs must be in the set; a
    /// trade without costs always counts as affordable.
    /// </summary>
    private IEnumerable<Trade> AffordableTrades() => Trades().Where(trade => Endless.IsSupersetOf(trade.Costs));

    /// <summary>
    /// An event counts as running if the table of events has a row for it, whatever the date.
    /// Rewards of other events are no source.
    /// </summary>
    private bool IsRunning(int id) => tables.Events.Any(row => row.Id == id);

    private sealed record Trade(Thing[] Costs, Thing Gain, bool IsEndless = true);
}
