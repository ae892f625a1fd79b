using System.Text.Json.Nodes;
using Vivevu.Rules;
using Vivevu.Rules.Features;
using Vivevu.Rules.Puzzle;
using Vivevu.Rules.Tables;
using Vivevu.Rules.Wire;
using Vivevu.Server.Tables;
using Vivevu.Server.Units;
using Vivevu.Tests.Puzzle;
using Vivevu.Tests.Server;

namespace Vivevu.Tests.Economy;

/// <summary>One play of the model player, from the start call to the result: the automatic player throws, with skill and items.</summary>
/// <param name="slips">How often the player throws without much thought, from 0 to 1.</param>
public sealed class Playing(ModelClient client, float slips)
{
    private const int TopSkillLevel = 100;

    // Beyond so many of an item, it is taken along without need.
    private const int Plenty = 2;

    // What is needed for training isn't spent on rent.
    private const int KeptCoins = 2000;

    private static readonly SkillTable skills
        = TableRows.Read<SkillTable>(File.ReadAllBytes(Path.Combine(BuiltContent.Folder, "tables", "skill.json")));

    private readonly Dictionary<(EventType, int Stage, long Partner), Outcome> mastered = [];

    public int Plays { get; private set; }

    public int Wins { get; private set; }

    /// <summary>The units whose faces the stage's bubbles show. They fill their skill there; another skin of theirs hardly does.</summary>
    public static int[] FacesOf(PazzleStageData stage) => [stage.unitId, stage.unitIdRand1, stage.unitIdRand2, stage.unitIdRand3];

    public static PazzleUnit?[] BoardUnits(PazzleStageData stage, GameTables tables)
        => [.. FacesOf(stage).Select(id => new PazzleUnit(id, tables.Unit.dataMaster[id].id_chara))];

    public static PazzleUnit Describe(UnitTable.Master kind, int level, int skillLevel, int missionBonus = 0)
    {
        var skill = skills.GetData(kind.key_skill, kind.id_skill)!;
        int Grow(int first, int last) => first + ((last - first) * (skillLevel - 1) / (TopSkillLevel - 1));

        return new PazzleUnit(kind.id_unit, kind.id_chara)
        {
            Rarity = kind.rare,
            ScoreBonus = kind.score_first + (level * kind.score_add) + missionBonus,
            SkillType = Enum.Parse<PazzleSkillManager.SkillType>(kind.key_skill),
            SkillGauge = Grow(skill.gauge_lv1, skill.gauge_lvM),
            SkillParam0 = Grow(skill.param0_lv1, skill.param0_lvM),
            SkillParam1 = Grow(skill.param1_lv1, skill.param1_lvM),
        };
    }

    /// <param name="offers">The items of the start popup; the first can be rented.</param>
    /// <param name="losses">After one loss the player takes and rents all items, after two pays for a continue as well.</param>
    public bool Play(int stage, PazzleOrder order, IEnumerable<int> offers, int losses = 0)
    {
        var key = client.Do(CallNames.InGameStart, new() { [StageKey.Mode] = (int)order.EventType })[StageKey.PlayKey]!;
        var id = (order.EventType, stage, client.Account.Units.Party.Partner);

        // What a unit has won with all stars isn't thrown again; the result is reused, to keep the test quick.
        if (!mastered.TryGetValue(id, out var outcome))
        {
            var continues = losses > 1 && client.Prime >= StageRules.ContinuePrice ? new ContinuesOnce() : null;
            outcome = Throw(order, [.. Carry(order.Stage, [.. offers], isInNeed: losses > 0)], continues);

            if (continues is { HasPaid: true })
                key = client.Do(CallNames.InGameContinue, new() { [StageKey.PlayKey] = key.DeepClone() })[StageKey.PlayKey]!;
        }

        var hasMissedSkill = outcome.Skills == 0 && FacesOf(order.Stage).Contains(client.Account.Units.Find(id.Partner)!.Kind);
        var hasAllStars = outcome.IsWon && StageRules.StarsFor(order.Stage, outcome.Score) == StageRules.MostStars;

        if (hasAllStars && !hasMissedSkill && order.Grid is null)
            mastered[id] = outcome with { Items = [] };

        Plays++;
        Wins += outcome.IsWon ? 1 : 0;

        client.Do(CallNames.InGameClear, new()
        {
            [StageKey.PlayKey] = key.DeepClone(),
            [StageKey.ClearFlag] = outcome.IsWon ? 0 : 1,
            [StageKey.StageId] = stage,
            [StageKey.Score1] = outcome.Score,
            [StageKey.Bubbles1] = outcome.Bubbles,
            [StageKey.Skills1] = outcome.Skills,
            [StageKey.UsedItems] = new JsonArray([.. outcome.Items.Select(item => new JsonObject { [ItemKey.Id] = item })]),
        });

        return outcome.IsWon;
    }

    private IEnumerable<int> Carry(PazzleStageData stage, int[] offers, bool isInNeed)
        => offers.Where(item => client.Count(PresentType.ItemPazzle, item) > (isInNeed ? 0 : Plenty)
            || (isInNeed && item == offers[0] && client.Coins >= stage.itemId1Rental + KeptCoins));

    private Outcome Throw(PazzleOrder order, int[] items, IPazzleScene? scene)
    {
        var play = new PazzleManager(order with
        {
            Unit = Describe(client.Account.Units.Find(client.Account.Units.Party.Partner)!),
            BoardUnits = BoardUnits(order.Stage, client.Tables),
            Rank = client.Tables.Ranks.RankAt(client.Account.RankExp),
        }, new Random(client.Random.Next()), scene);

        foreach (var item in items)
            play.item.Add((PazzleItemManage.ItemId)item);

        var isWon = new AutoPlayer(play, slips, client.Random.Next()) { ThinkTime = 1, UsesSkill = true, UsesItems = true }.Play();
        return new Outcome(isWon, play.player.score, play.player.countBubbleBreak, play.player.countSkill, play.item.listUseItems);
    }

    private PazzleUnit Describe(OwnedUnit unit)
    {
        var levels = client.Server.Get<UnitExp>();
        return Describe(client.Tables.Unit.dataMaster[unit.Kind], levels.LevelOf(unit), levels.SkillLevelOf(unit), unit.MissionBonus);
    }

    private readonly record struct Outcome(bool IsWon, int Score, int Bubbles, int Skills, IReadOnlyList<int> Items);
}
