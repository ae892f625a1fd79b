using Vivevu.Rules;
using Vivevu.Rules.Features;
using Vivevu.Server.Api;
using Vivevu.Server.Items;
using Vivevu.Server.Player;
using Vivevu.Server.Tables;
using Vivevu.Server.Units;

namespace Vivevu.Tests.Economy;

/// <summary>A player with all stages and missions behind and all materials at hand. Only a unit's own tree can still stop it.</summary>
internal sealed class Veteran
{
    private const int Plenty = 900;

    private static readonly ServerTime time = new(DateTimeOffset.UnixEpoch);

    private readonly GameTables tables;

    public Veteran(GameTables tables)
    {
        (this.tables, Server) = (tables, new CallFactory(tables));
        Account.Counters.Ever.Claimed.UnionWith(tables.Missions.Keys);

        foreach (var stage in tables.Stage.dataStage.Keys)
            Account.Stages.Record(stage, StageRules.MostStars, score: 1);
    }

    public Account Account { get; } = new() { RankExp = int.MaxValue };

    public CallFactory Server { get; }

    /// <summary>Gets a new unit, trains it, and takes all prizes of its tree that it can reach.</summary>
    /// <param name="hasPlayed">It has finished whatever the tree asks it to do in stages.</param>
    public OwnedUnit Climb(int kind, bool hasPlayed = true)
    {
        var (unit, trees) = (Server.Get<Rewards>().GiveUnit(Account, kind, time), Server.Get<MissionTrees>());
        var food = tables.Item.dataUnit.Keys.ToDictionary(id => id, _ => Plenty / 10);

        if (hasPlayed)
            (unit.BurstBubbles, unit.UsedSkills, unit.FullScore) = (int.MaxValue, int.MaxValue, int.MaxValue);

        foreach (var material in tables.Item.dataMaterial.Keys)
            Account.Items.Add(PresentType.ItemMaterial, material, Plenty, now: 0);

        for (var claimed = -1; claimed < unit.Missions.Count;)
        {
            claimed = unit.Missions.Count;
            Account.Purse.EarnCoins(Purse.MostCoins);

            foreach (var id in food.Keys)
                Account.Items.Add(PresentType.ItemUnit, id, Plenty, now: 0);

            Server.Get<UnitEnhancementCall>().Feed(Account, unit, food);

            foreach (var mission in trees.Judge(Account, unit).Keys)
            {
                trees.HandOver(Account, unit, mission);
                trees.Claim(Account, unit, mission, now: 0);
            }
        }

        return unit;
    }
}
