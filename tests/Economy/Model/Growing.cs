using System.Text.Json.Nodes;
using Vivevu.Rules;
using Vivevu.Rules.Features;
using Vivevu.Rules.Tables;
using Vivevu.Rules.Wire;
using Vivevu.Server.Units;
using static Vivevu.Rules.Tables.MissionTreeDataList;

namespace Vivevu.Tests.Economy;

/// <summary>The model player's units: exchanges duplicates, climbs the mission trees, and trains, the favourite first.</summary>
public sealed class Growing(ModelClient client)
{
    private const int Claim = 2;

    // Rare units tell their first tale at this level.
    private const int TaleLevel = 5;

    // Only the favourite may spend the last coins.
    private const int Savings = 5000;

    private readonly UnitExp levels = client.Server.Get<UnitExp>();
    private readonly MissionTrees trees = client.Server.Get<MissionTrees>();
    private List<Teams> needs = [];

    /// <summary>The rarest unit whose tree isn't finished. It stays the favourite until it is, or a rarer one comes.</summary>
    public OwnedUnit Favourite => Ranked().FirstOrDefault(unit => !IsFinished(unit)) ?? Ranked().First();

    /// <summary>The favourite's trainings that were put off for lack of coins.</summary>
    public int Unpaid { get; private set; }

    /// <summary>The items that the favourite's next missions miss.</summary>
    public IEnumerable<Thing> Wishes() => needs.Where(need => need.type_teams == TeamsType.Item).Select(ThingOf).Where(thing => Spare(thing) < 0);

    public bool WantsSkillUses => needs.Exists(need => need.type_teams == TeamsType.SkillCount && Favourite.UsedSkills < need.num);

    /// <summary>How many of an item are left beyond what the favourite's next missions ask for.</summary>
    public int Spare(Thing thing)
        => client.Count(thing.Kind, thing.Id) - needs.Where(need => need.type_teams == TeamsType.Item && ThingOf(need) == thing).Sum(need => need.num);

    /// <summary>One unit of each kind, the rarest first.</summary>
    public IEnumerable<OwnedUnit> Ranked() => client.Account.Units.List.DistinctBy(unit => unit.Kind).OrderByDescending(RarityOf);

    public void Run()
    {
        ExchangeDuplicates();
        var favourite = Favourite;
        Climb(favourite, handsOver: true);
        needs = [.. NextMissions(favourite).SelectMany(mission => mission.teams)];

        foreach (var unit in Ranked().Where(unit => RarityOf(unit) >= GachaRules.SureRarity && levels.LevelOf(unit) < TaleLevel))
            Train(unit, client.Coins, mostItems: 3);

        Train(favourite, client.Coins);

        if (Plan(favourite, long.MaxValue, int.MaxValue).Count > 0)
            Unpaid++;

        foreach (var unit in Ranked().Where(unit => unit != favourite))
        {
            Train(unit, client.Coins - Savings);
            Climb(unit, handsOver: false);
        }
    }

    /// <summary>Takes the unit along, with the two rarest others as subs.</summary>
    public void TakeAlong(OwnedUnit partner)
    {
        foreach (var (place, unit) in Ranked().Where(unit => unit != partner).Take(2).Prepend(partner).Index())
        {
            var party = client.Account.Units.Party;

            if (new[] { party.Partner, party.FirstSub, party.SecondSub }[place] != unit.Id)
                client.Do(CallNames.NakamaUnit, new() { [UnitKey.Target] = place, [UnitKey.UnitId] = unit.Id });
        }
    }

    private static Thing ThingOf(Teams need) => new(need.ConvertItemTypeFromKey(), need.id);

    private int RarityOf(OwnedUnit unit) => client.Tables.Unit.dataMaster[unit.Kind].rare;

    private bool IsFinished(OwnedUnit unit)
        => unit.Missions.Values.Count(state => state == MissionTreeFlag.Claimed) == client.Tables.Trees.GetMissionList(RarityOf(unit)).list.Count;

    // The first open mission of the trunk and of each branch.
    private IEnumerable<Mission> NextMissions(OwnedUnit unit)
    {
        var (rarity, states) = (RarityOf(unit), trees.Judge(client.Account, unit));
        var map = client.Tables.Trees.GetMissionTreeMap(rarity);

        return new[] { MissionTreeMap.Trunk, MissionTreeMap.UpperBranch, MissionTreeMap.LowerBranch }
            .SelectMany(line => Enumerable.Range(0, map.GetLineLength(line))
                .Select(pos => client.Tables.Trees.GetMission(rarity, line, pos)).OfType<Mission>()
                .Where(mission => states[mission.id_mission] == MissionTreeFlag.Open).Take(1));
    }

    private void ExchangeDuplicates()
    {
        var units = client.Account.Units;
        var duplicates = units.List.GroupBy(unit => unit.Kind).SelectMany(kind => kind.Skip(1)).Where(unit => !units.Party.Has(unit.Id));

        foreach (var some in duplicates.ToList().Chunk(UnitRules.MostExchanged))
        {
            var rows = some.Select(unit => new JsonObject { [UnitKey.UnitId] = unit.Id });
            client.Do(CallNames.CharaToItem, new() { [GrowthKey.Units] = new JsonArray([.. rows]) });
        }
    }

    private void Climb(OwnedUnit unit, bool handsOver)
    {
        foreach (var mission in handsOver ? NextMissions(unit).ToList() : [])
            client.Do(CallNames.MissionTreeItemUse, new() { [UnitKey.UnitId] = unit.Id, [GrowthKey.ItemMission] = mission.id_mission });

        foreach (var (id, _) in trees.Judge(client.Account, unit).Where(entry => entry.Value == MissionTreeFlag.Achieved))
            client.Do(CallNames.MissionTree, new() { [UnitKey.UnitId] = unit.Id, [GrowthKey.Mode] = Claim, [GrowthKey.Mission] = id });
    }

    // The choice that the level-up screen's own button makes.
    private Dictionary<int, int> Plan(OwnedUnit unit, long coins, int mostItems)
    {
        var stock = client.Tables.Item.listUnit.Select(item => (item, Math.Min(mostItems, Spare(new Thing(PresentType.ItemUnit, item.id_item)))));
        var curves = client.Tables.Unit.dataExp[RarityOf(unit)];
        return Training.Of(curves, unit.Exp, unit.LevelMax, unit.SkillExp, unit.SkillLevelMax).AutoSelect(stock, coins);
    }

    private void Train(OwnedUnit unit, long coins, int mostItems = int.MaxValue)
    {
        JsonNode[] rows = [.. Plan(unit, coins, mostItems).Select(food => new JsonObject { [ItemKey.Id] = food.Key, [ItemKey.Count] = food.Value })];

        if (rows.Length > 0)
            client.Do(CallNames.UnitEnhancement, new() { [UnitKey.UnitId] = unit.Id, [GrowthKey.Items] = new JsonArray(rows) });
    }
}
