/*
 * Plays the part of a day that is spent outside the stages, by calling the server's own classes
 * directly on an account. Run is the entry: it collects the login bonus, waters the garden, picks
 * the party, trains, mixes, claims missions, opens presents and draws units, in that order.
 * Afterwards Unpaid and Wish tell the caller what was missing. Chance comes from the one Random
 * handed in, so another use of it anywhere changes all that follows.
 */
using Vivevu.Rules;
using Vivevu.Rules.Features;
using Vivevu.Rules.Tables;
using Vivevu.Server.Api;
using Vivevu.Server.Gacha;
using Vivevu.Server.Garden;
using Vivevu.Server.Home;
using Vivevu.Server.Items;
using Vivevu.Server.Missions;
using Vivevu.Server.MixingShop;
using Vivevu.Server.Player;
using Vivevu.Server.Tables;
using Vivevu.Server.Units;

namespace Vivevu.Tests.Economy;

/// <summary>What the simulated player does between stages: presents, missions, garden, mixing, training and gacha.</summary>
public sealed class Spending(GameTables tables, CallFactory server, Random random)
{
    private const int MissionTabs = 4;
    private const int Ten = 10;
    private const int PaidWithCoins = 0;

    // Items that the units' missions ask for are not used for mixing or training.
    private const int Kept = 5;
    /// <summary>
    /// Training items rarer than this are fed only down to the reserve of Kept; the others are used
    /// up entirely.
    /// </summary>
    private const int Plain = 2;

    // Enough coins for some days of training are kept.
    private const int Savings = 5000;

    /// <summary>Trainings that were put off for lack of coins.</summary>
    public int Unpaid { get; private set; }

    /// <summary>The material that the partner's next mission misses; 0 for none.</summary>
    public int Wish { get; private set; }

    /// <summary>The partner and the two subs.</summary>
    public static List<OwnedUnit> Party(Account account)
        => [.. new[] { account.Units.Party.Partner, account.Units.Party.FirstSub, account.Units.Party.SecondSub }.Select(id => account.Units.Find(id)!)];

    /// <summary>
    /// The order decides what can be used on the same day. Missions are claimed after training and
    /// mixing, so these count at once. Presents are opened late, so what they hold is there for
    /// Draw, but serves training only in the next run.
    /// </summary>
    public void Run(Account account, ServerTime time)
    {
        server.Get<LoginBonusCall>().GiveBonuses(account, time);
        CareForGarden(account, time);
        TakeAlongTheRarest(account);

        foreach (var unit in Party(account))
            Train(account, unit, time);

        // Once the party is at its level caps, the next unit is trained.
        if (Party(account).TrueForAll(IsGrown) && account.Units.List.FirstOrDefault(unit => !IsGrown(unit)) is { } next)
            Train(account, next, time);

        // Looked up after training, which has already handed over what it could. What is still
        // open then really lacks something.
        Wish = FindWish(account);
        Mix(account, time);

        for (var tab = 0; tab < MissionTabs; tab++)
            server.Get<MissionCheckCall>().ClaimAll(account, tab, time);

        // The list is copied first, because taking a present may change the box while the loop
        // goes through it.
        foreach (var present in account.Presents.Waiting(time.Seconds).ToList())
            server.Get<PresentGetCall>().Take(account, present.Id, time);

        account.Presents.RemoveOld(time.Seconds);
        Draw(account, time);
    }

    /// <summary>
    /// Both caps must be reached: a unit at its highest level with skill levels left still gets
    /// trained.
    /// </summary>
    private bool IsGrown(OwnedUnit unit)
    {
        var levels = server.Get<UnitExp>();
        return levels.LevelOf(unit) >= unit.LevelMax && levels.SkillLevelOf(unit) >= unit.SkillLevelMax;
    }

    /// <summary>
    /// Picks the three rarest units, the lowest id first among equals, so that the choice doesn't
    /// change from run to run without a new unit. The account must own at least three.
    /// </summary>
    private void TakeAlongTheRarest(Account account)
    {
        var best = account.Units.List.OrderByDescending(unit => tables.Unit.dataMaster[unit.Kind].rare).ThenBy(unit => unit.Id).Take(3).Select(unit => unit.Id).ToList();
        account.Units.Party = new Party(best[0], best[1], best[2]);
    }

    private void CareForGarden(Account account, ServerTime time)
    {
        foreach (var plant in account.Garden.Plants)
            server.Get<Gardener>().Care(account, plant, CareItem.Water, time, random);
    }

    private void Mix(Account account, ServerTime time)
    {
        var mixer = server.Get<Mixer>();

        account.Peaches.PlantOnce(time.Seconds, random);

        foreach (var peach in account.Peaches.Peaches.ToList())
        {
            // Take gives null for a peach that can't be had yet; it then stays where it is and
            // adds nothing.
            if (account.Peaches.Take(peach.Id, time.Seconds, random) is { } ripe)
                account.Items.Add(PresentType.ItemPeach, ripe.Grade, 1, time.Seconds);
        }

        // Pots are numbered from 1. Each is emptied before it is filled, so that a finished mix
        // makes room for the next.
        for (var pot = 1; pot <= account.Mixing.Count; pot++)
        {
            mixer.Collect(account, pot, time);

            // Takes the first open recipe in the order of the table. Five of every material must
            // remain: a recipe that needs 3 starts only with 8 in stock.
            var recipe = tables.Recipes.Values.FirstOrDefault(recipe => mixer.IsOpen(recipe, account)
                && recipe.Materials.All(material => account.Items.Count(PresentType.ItemMaterial, material.Id) >= material.Count + Kept));

            if (recipe is not null)
                mixer.Start(account, pot, recipe.Id, peach: 1, time.Seconds);
        }
    }

    private void Train(Account account, OwnedUnit unit, ServerTime time)
    {
        var trees = server.Get<MissionTrees>();
        var levels = server.Get<UnitExp>();

        foreach (var (mission, state) in trees.Judge(account, unit))
        {
            if (state == MissionTreeFlag.Open)
                trees.HandOver(account, unit, mission);

            trees.Claim(account, unit, mission, time.Seconds);
        }

        // Every material costs the same to use, so the one with the most experience comes first.
        foreach (var food in tables.Item.dataUnit.Values.OrderByDescending(food => food.rare))
        {
            var limit = new LoopLimit("Training material");

            // Food with experience raises the level, other food the skill level, and each stops at
            // its own cap. Of a food with rarity 3 and a stock of 6, one is fed and 5 stay.
            while ((food.exp > 0 ? levels.LevelOf(unit) < unit.LevelMax : levels.SkillLevelOf(unit) < unit.SkillLevelMax)
                && account.Items.Count(PresentType.ItemUnit, food.id_item) > (food.rare > Plain ? Kept : 0))
            {
                limit.Count();

                // Feeds one piece at a time, so that the cap and the stock are checked again
                // before the next and none is wasted on a full unit.
                if (server.Get<UnitEnhancementCall>().Feed(account, unit, new Dictionary<int, int> { [food.id_item] = 1 }))
                    continue;

                // The first refusal ends the training of this unit, so a call of Train adds at
                // most 1. The sum runs on over all days.
                Unpaid++;
                return;
            }
        }
    }

    /// <summary>
    /// Goes through the open missions of the partner and returns the first material of which the
    /// account has less than is asked for. Needs with another key than "gokuraku" don't count, and
    /// 0 means that nothing is missing.
    /// </summary>
    private int FindWish(Account account)
    {
        var partner = Party(account)[0];
        var missions = tables.Trees.GetMissionList(tables.Unit.dataMaster[partner.Kind].rare);

        return server.Get<MissionTrees>().Judge(account, partner)
            .Where(entry => entry.Value == MissionTreeFlag.Open)
            .SelectMany(entry => missions.GetData(entry.Key)!.teams)
            .FirstOrDefault(need => need.key == "gokuraku" && account.Items.Count(PresentType.ItemMaterial, need.id) < need.num)?.id ?? 0;
    }

    private void Draw(Account account, ServerTime time)
    {
        foreach (var gacha in tables.Gachas.Where(gacha => gacha.NeedPrime == 0))
        {
            var limit = new LoopLimit("The currency of a gacha");

            // CanSpare must come first, because Pay already takes the price. The loop ends when
            // either the savings or the purse say no.
            while (CanSpare(account, gacha) && GachaDrawCall.Pay(account.Purse, gacha, Ten, isPrimeOnly: false))
            {
                limit.Count();

                foreach (var kind in server.Get<GachaDrawCall>().Draw(gacha, Ten, random))
                    server.Get<Rewards>().GiveUnit(account, kind, time);

                // Counts every unit, not the draw of ten as one. Run has claimed the missions by
                // then, so these draws count for a claim in the next run.
                account.Counters.Add(MissionGoal.DrawGacha, Ten);
            }
        }
    }

    /// <summary>
    /// Only gachas paid with coins have to spare the savings. At a price of 3000 for ten draws the
    /// purse must hold 8000, so that 5000 remain.
    /// </summary>
    private static bool CanSpare(Account account, GachaRow gacha)
        => gacha.CategoryId != PaidWithCoins || account.Purse.Coins >= Savings + gacha.NeedValue10;
}
