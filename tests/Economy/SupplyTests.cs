/*
 * Checks the tables for dead ends that no simulated month would reveal. Supply answers what can be
 * had and what is asked for. A Veteran climbs mission trees to show that they can be finished, how
 * high the counters get and how much a drawn unit pays back. For bonus units, a ModelClient plays
 * one clear with each partner, and the earnings are compared.
 */
using System.Text.Json.Nodes;
using Vivevu.Rules;
using Vivevu.Rules.Features;
using Vivevu.Rules.Tables;
using Vivevu.Rules.Wire;
using Vivevu.Server.Api;
using Vivevu.Server.Events;
using Vivevu.Server.Gacha;
using Vivevu.Server.Items;
using Vivevu.Server.MixingShop;
using Vivevu.Server.Tables;
using Vivevu.Server.Units;
using Vivevu.Tests.Server;

namespace Vivevu.Tests.Economy;

/// <summary>What takes longer than a month: the tables hold a way to it, and a use for it.</summary>
public class SupplyTests
{
    private static readonly GameTables tables = new(Path.Combine(BuiltContent.Folder, "tables"));
    /// <summary>
    /// A fixed moment, so that the clears compared in Earnings don't differ by the time of day or
    /// the date.
    /// </summary>
    private static readonly ServerTime time = new(DateTimeOffset.UnixEpoch);

    private static IEnumerable<Thing> Units => All(PresentType.Unit, tables.Unit.dataMaster.Keys);

    /// <summary>
    /// Things whose purpose is to be traded in. Each must be a cost of some trade without a limit,
    /// or its stock would pile up.
    /// </summary>
    private static IEnumerable<Thing> Ingredients =>
    [
        .. All(PresentType.ItemMaterial, tables.Item.dataMaterial.Keys),
        .. All(PresentType.ItemHanafuda, tables.Cards.dataHanahuda.Keys),
        .. All(PresentType.Event, tables.Item.dataEvent.Keys),
    ];

    /// <summary>
    /// The full list of things the tables define, by kind. It is compared with Supply in both
    /// directions, so a new kind of thing has to be added here as soon as anything gives it.
    /// </summary>
    private static IEnumerable<Thing> Everything =>
    [
        Thing.Coins,
        Thing.Prime,
        .. Units,
        .. Ingredients,
        .. All(PresentType.ItemUnit, tables.Item.dataUnit.Keys),
        .. All(PresentType.ItemPazzle, tables.Item.dataPazzle.Keys),
        .. All(PresentType.ItemPeach, tables.Item.dataPeach.Keys),
        .. All(PresentType.ItemGoldfishBuild, tables.Item.dataGoldfish.Keys),
        .. All(PresentType.ItemGoldfishDeco, tables.Item.dataGoldFishDecoration.Keys),
    ];

    [Test]
    public void EverythingCanBeHadAndHasAUse()
    {
        var supply = new Supply(tables);

        using (Assert.EnterMultipleScope())
        {
            Assert.That(Everything.Except(supply.AtLeastOnce), Is.Empty, "without a source");
            Assert.That(supply.AtLeastOnce.Except(Everything), Is.Empty, "given, but unknown");
            // Being available once isn't enough for what is asked for: whoever has spent it
            // elsewhere must be able to get it again.
            Assert.That(supply.Demand.Except(supply.Endless), Is.Empty, "asked for, but can run out for good");
            Assert.That(Ingredients.Except(supply.EndlessDemand), Is.Empty, "given again and again, but of no lasting use");
            Assert.That(tables.Item.listUnit.Where(item => !Training.IsMaterial(item)), Is.Empty, "trains nothing");
        }
    }

    /// <summary>With all plays behind and all materials at hand, only the tree's own level caps could still be in the way.</summary>
    [Test]
    public void EveryMissionTreeCanBeClimbed([Range(1, 5)] int rarity)
    {
        var veteran = new Veteran(tables);
        // The first unit of each rarity stands for all others of it.
        var unit = veteran.Climb(tables.Unit.listMaster.First(unit => unit.rare == rarity).id_unit);
        // Anything short of Claimed counts as open, so a mission that is fulfilled but not
        // collected fails the test too.
        var open = veteran.Server.Get<MissionTrees>().Judge(veteran.Account, unit).Where(entry => entry.Value != MissionTreeFlag.Claimed);

        Assert.That(open.Select(entry => entry.Key), Is.Empty);
    }

    /// <summary>Missions that count a deed are finished by going on; these ask for a height, a story or a recipe that must exist.</summary>
    [Test]
    public void NoMissionOrRecipeAsksForMoreThanThereIs()
    {
        var veteran = new Veteran(tables);

        // Must come before the checks below: Most reads the counters that these climbs fill, and
        // with fewer units climbed it would return too little.
        foreach (var unit in Units)
            veteran.Climb(unit.Id);

        // Gives the highest value a mission of this kind can reach. If the highest rank were 30, a
        // mission for rank 31 would be reported. A mission for a recipe that doesn't exist gets 0,
        // so any positive value fails. Deeds that can be repeated have no limit.
        long Most(MissionRow mission) => (MissionGoal)mission.MissionType switch
        {
            MissionGoal.ReachStage => tables.Stage.dataStage.Count,
            MissionGoal.FinishChapter => tables.Stage.dataChapter.Count,
            MissionGoal.ReachRank => tables.Ranks.Highest,
            MissionGoal.GrowBreeds => GardenRules.Breeds * GardenRules.Colours,
            MissionGoal.MakeFriends => tables.SimulatedPlayers.Count,
            MissionGoal.CollectCards => tables.Cards.dataHanahuda.Count,
            MissionGoal.StartMix or MissionGoal.CollectMix => tables.Recipes.ContainsKey(mission.MissionTableId) ? long.MaxValue : 0,
            MissionGoal.MeetUnits or MissionGoal.ReachUnitLevel or MissionGoal.ReachSkillLevel
                or MissionGoal.ReadTale or MissionGoal.ReadStories
                => veteran.Account.Counters.Ever.Count((MissionGoal)mission.MissionType, mission.MissionTableId),
            _ => long.MaxValue,
        };

        using (Assert.EnterMultipleScope())
        {
            Assert.That(tables.Missions.Values.Where(mission => mission.MissionValue > Most(mission)), Is.Empty);
            Assert.That(tables.Recipes.Values.Where(recipe => !veteran.Server.Get<Mixer>().IsOpen(recipe, veteran.Account)), Is.Empty);
        }
    }

    /// <summary>Otherwise draws, prizes and exchanges would go round and make coins out of nothing but taps.</summary>
    [Test]
    public void UnitsDrawnForCoinsEarnLessThanTheirPriceBeforeTheyPlay()
    {
        var veteran = new Veteran(tables);
        var gachas = tables.Gachas.Where(gacha => gacha.CategoryId == GachaRules.CoinCategory).ToList();
        Assert.That(gachas, Is.Not.Empty);

        foreach (var gacha in gachas)
        {
            var (one, sure) = (Earnings(gacha.One), Earnings(gacha.Sure));
            Assert.That(one, Is.LessThan(gacha.NeedValue));
            // In a draw of ten, all but one follow the ordinary odds and one follows the sure
            // ones. If a unit earns 50 on average and the sure one 120, that makes 9 * 50 + 120 =
            // 570, which must be below the price of ten.
            Assert.That(((GachaRules.TenDraws - 1) * one) + sure, Is.LessThan(gacha.NeedValue10));
        }

        // The whole climb counts and its food is free, so it doesn't matter how far up the tree a player goes.
        double Earnings(OddsRow odds) => new Odds(odds, tables).Chances.Sum(chance => chance.Percent / 100 * CoinsOf(chance.Unit));

        int CoinsOf(int kind)
        {
            // The veteran is used for all units, so the box is emptied first. Otherwise the prizes
            // of earlier climbs would be counted again.
            veteran.Account.Presents.List.Clear();
            veteran.Climb(kind, hasPlayed: false);
            return veteran.Account.Presents.List.Sum(present => InCoins(present.Reward));
        }
    }

    [Test]
    public void FeaturedUnitsAreBonusUnitsOfOneEvent()
    {
        // Each unit that a gacha features must be on the list of exactly one event; none or two
        // would fail. The check for an empty list keeps the test from passing when nothing is
        // featured.
        var featured = tables.Gachas.SelectMany(gacha => gacha.One.Pick.Keys).ToList();

        // The gacha's page has room for one rate.
        Assert.That(featured.Select(unit => tables.Events.Count(row => row.Units.Contains(unit))), Is.Not.Empty.And.All.EqualTo(1));
    }

    /// <summary>The same clear with the same luck pays more coins, event items or points when a bonus unit is the partner.</summary>
    [Test]
    public void EveryBonusUnitEarnsMoreInItsEvent()
    {
        // The partner to compare with. Equal earnings count as useless, so this unit can't be a
        // bonus unit itself without being reported.
        const int PlainUnit = 1;

        // A 0 in the list of units is an empty place and is skipped. Both sides play the same
        // event, so only the partner differs.
        var useless = from row in tables.Events
                      from unit in row.Units.Where(unit => unit != 0)
                      where Earnings(row, unit) <= Earnings(row, PlainUnit)
                      select $"unit {unit} in event {row.Id}";

        Assert.That(useless, Is.Empty);
    }

    /// <summary>
    /// Premium currency is valued at the best rate of all coin packs, so the test reckons with the
    /// most a player could make of it. If the best pack gives 20 coins for each piece, 3 pieces
    /// count as 60. Other rewards can't be turned into coins here and count as 0.
    /// </summary>
    private static int InCoins(Reward reward) => reward.ItemType switch
    {
        PresentType.CurrencyGame => reward.ItemNum,
        PresentType.CurrencyPrime => reward.ItemNum * tables.CoinPacks.Max(pack => pack.Param / pack.Price),
        _ => 0,
    };

    /// <summary>
    /// Plays one clear of stage 1 in the event's mode and adds up what it brought. A new client
    /// with the same seed each time gives every partner the same luck, and the reported score is
    /// the same too.
    /// </summary>
    private static int Earnings(EventRow row, int partner)
    {
        var client = new ModelClient(tables, time, seed: 1);
        client.Account.Units.Party = client.Account.Units.Party with
        {
            Partner = client.Server.Get<Rewards>().GiveUnit(client.Account, partner, time).Id,
        };

        // The steps depend on each other: the partner is set before the play begins, the stamina
        // is paid, and the start returns the key that the clear has to present.
        client.Do(CallNames.StaminaRecover, new() { [StageKey.Type] = (int)StaminaRequest.SpendForPlay });
        var key = client.Do(CallNames.InGameStart, new() { [StageKey.Mode] = (int)row.Type })[StageKey.PlayKey]!;

        // The key still belongs to the answer of the start, and a JSON node can have only one
        // parent. Without the clone, putting it into this request would throw.
        client.Do(CallNames.InGameClear, new()
        {
            [StageKey.PlayKey] = key.DeepClone(),
            [StageKey.ClearFlag] = 0,
            [StageKey.StageId] = 1,
            [StageKey.Score1] = 5000,
            [StageKey.Bubbles1] = 0,
            [StageKey.Skills1] = 0,
            [StageKey.UsedItems] = new JsonArray(),
        });

        // Adds coins, event items and points, because events pay in different ways. The sum has no
        // meaning of its own and serves only to compare partners within one event.
        return client.Coins + client.Ledger.Gained(PresentType.Event) + EventCalendar.Look(row, client.Account, time).NewPoints;
    }

    private static IEnumerable<Thing> All(PresentType kind, IEnumerable<int> ids) => ids.Select(id => new Thing(kind, id));
}
