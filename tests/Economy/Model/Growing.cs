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

    private static readonly int[] lines = [MissionTreeMap.Trunk, MissionTreeMap.UpperBranch, MissionTreeMap.LowerBranch];

    private readonly UnitExp levels = client.Server.Get<UnitExp>();
    private readonly MissionTrees trees = client.Server.Get<MissionTrees>();
    private List<Teams> needs = [];

    /// <summary>The rarest unit whose tree's trunk isn't finished. It stays the favourite until it is, or a rarer one comes.</summary>
    public OwnedUnit Favourite => Ranked().FirstOrDefault(unit => !HasFinishedTrunk(unit)) ?? Ranked().First();

    /// <summary>The favourite's trainings that were put off for lack of coins.</summary>
    public int Unpaid { get; private set; }

    private IEnumerable<Teams> NeededItems => needs.Where(need => need.type_teams == TeamsType.Item);

    /// <summary>The items that the favourite's next missions miss.</summary>
    public IEnumerable<Thing> Wishes() => NeededItems.Select(ThingOf).Where(thing => Spare(thing) < 0);

    /// <summary>The stage in which the trunk of the favourite's tree misses stars.</summary>
    public int? AskedStage() => TrunkNeeds(Favourite).FirstOrDefault(need => need.type_teams == TeamsType.StageClear)?.id;

    /// <summary>The trunk of the favourite's tree waits for more uses of its skill.</summary>
    public bool WantsSkillUses() => TrunkNeeds(Favourite).Any(need => need.type_teams == TeamsType.SkillCount);

    /// <summary>How many of an item are left beyond what the favourite's next missions ask for.</summary>
    public int Spare(Thing thing)
        => client.Count(thing.Kind, thing.Id) - NeededItems.Where(need => ThingOf(need) == thing).Sum(need => need.num);

    /// <summary>What the trunk of the favourite's tree asks for next, while a level cap holds the unit back.</summary>
    public IEnumerable<Teams> Obstacles()
    {
        var unit = Favourite;
        var hasHigherCap = client.Tables.Trees.GetMissionList(RarityOf(unit)).list.SelectMany(mission => mission.price)
            .Any(prize => prize.type_price == PriceType.LevelcapRelease && prize.num > unit.LevelMax);

        return hasHigherCap && levels.LevelOf(unit) == unit.LevelMax ? TrunkNeeds(unit) : [];
    }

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

    private bool HasFinishedTrunk(OwnedUnit unit)
    {
        var last = client.Tables.Trees.GetMissionTreeMap(RarityOf(unit)).GetLineLength(MissionTreeMap.Trunk) - 1;
        return unit.Missions.ContainsKey(client.Tables.Trees.GetMission(RarityOf(unit), MissionTreeMap.Trunk, last)!.id_mission);
    }

    private IEnumerable<Teams> TrunkNeeds(OwnedUnit unit) => NextMission(unit, MissionTreeMap.Trunk)?.teams ?? [];

    private IEnumerable<Mission> NextMissions(OwnedUnit unit) => lines.Select(line => NextMission(unit, line)).OfType<Mission>();

    private Mission? NextMission(OwnedUnit unit, int line)
    {
        var (rarity, states) = (RarityOf(unit), trees.Judge(client.Account, unit));

        return Enumerable.Range(0, client.Tables.Trees.GetMissionTreeMap(rarity).GetLineLength(line))
            .Select(pos => client.Tables.Trees.GetMission(rarity, line, pos))
            .FirstOrDefault(mission => mission is not null && states[mission.id_mission] == MissionTreeFlag.Open);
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
        var stock = client.Tables.Item.listUnit
            .Select(item => (item, Math.Min(mostItems, Spare(new Thing(PresentType.ItemUnit, item.id_item)))));
        var curves = client.Tables.Unit.dataExp[RarityOf(unit)];
        return Training.Of(curves, unit.Exp, unit.LevelMax, unit.SkillExp, unit.SkillLevelMax).AutoSelect(stock, coins);
    }

    private void Train(OwnedUnit unit, long coins, int mostItems = int.MaxValue)
    {
        var plan = Plan(unit, coins, mostItems);
        JsonNode[] rows = [.. plan.Select(food => new JsonObject { [ItemKey.Id] = food.Key, [ItemKey.Count] = food.Value })];

        if (rows.Length > 0)
            client.Do(CallNames.UnitEnhancement, new() { [UnitKey.UnitId] = unit.Id, [GrowthKey.Items] = new JsonArray(rows) });
    }
}
