using Vivevu.Rules;
using Vivevu.Server.Home;
using Vivevu.Server.Missions;
using Vivevu.Server.Player;
using Vivevu.Server.Tables;

using static Vivevu.Rules.Tables.MissionTreeDataList;

namespace Vivevu.Server.Units;

/// <summary>Judges the mission trees: which missions a unit has achieved, and what they give.</summary>
public sealed class MissionTrees(GameTables tables, UnitExp levels)
{
    public const int Open = 0;
    public const int Achieved = 1;
    public const int Claimed = 2;

    private const int Trunk = 1;

    /// <summary>The states of all missions of a unit. A mission can be achieved when those before it are.</summary>
    public Dictionary<int, int> Judge(Account account, OwnedUnit unit) => Judge(account, unit, handedOver: null);

    /// <summary>Gives the prizes of an achieved mission, once.</summary>
    public void Claim(Account account, OwnedUnit unit, int id, long now)
    {
        if (Judge(account, unit).GetValueOrDefault(id) != Achieved || Find(unit, id) is not { } mission)
            return;

        unit.Missions[id] = Claimed;
        account.Counters.Add(MissionGoal.AchieveTreeMission);

        foreach (var prize in mission.price)
            Give(account, unit, prize, now);
    }

    /// <summary>Takes the items that a mission asks for, once it is its turn. Asking again takes nothing more.</summary>
    public void HandOver(Account account, OwnedUnit unit, int id)
    {
        if (!IsDueButForItems(account, unit, id) || Find(unit, id) is not { } mission)
            return;

        var items = mission.teams.Where(team => team.type_teams == TeamsType.Item).ToList();

        if (items.Count == 0 || items.Exists(team => account.Items.Count(KindOf(team.key), team.id) < team.num))
            return;

        foreach (var team in items)
            account.Items.Take(KindOf(team.key), team.id, team.num);

        unit.Missions[id] = Achieved;
    }

    private Dictionary<int, int> Judge(Account account, OwnedUnit unit, int? handedOver)
    {
        var rarity = tables.Unit.dataMaster[unit.Kind].rare;
        var map = tables.Trees.GetMissionTreeMap(rarity);
        var states = new Dictionary<int, int>();

        // The branches hang from the trunk, so it is judged first.
        foreach (var line in (int[])[Trunk, 0, 2])
        {
            for (var pos = 0; pos < map.GetLineLength(line); pos++)
            {
                if (tables.Trees.GetMission(rarity, line, pos) is not { } mission)
                    continue;

                var state = unit.Missions.GetValueOrDefault(mission.id_mission);

                if (state == Open && IsNext(rarity, line, pos, states) && IsDone(mission, account, unit, mission.id_mission == handedOver))
                    state = Achieved;

                states[mission.id_mission] = state;
            }
        }

        return states;
    }

    private bool IsDueButForItems(Account account, OwnedUnit unit, int id)
        => unit.Missions.GetValueOrDefault(id) == Open && Judge(account, unit, handedOver: id).GetValueOrDefault(id) == Achieved;

    private Mission? Find(OwnedUnit unit, int id) => tables.Trees.GetMissionList(tables.Unit.dataMaster[unit.Kind].rare).GetData(id);

    private bool IsNext(int rarity, int line, int pos, Dictionary<int, int> states)
        => tables.Trees.GetMissionsPosInNotClear(rarity, line, pos,
            point => states.GetValueOrDefault(tables.Trees.GetMission(rarity, point.line, point.pos)!.id_mission) != Open).Count <= 1;

    private bool IsDone(Mission mission, Account account, OwnedUnit unit, bool hasItems) => mission.teams.All(team => team.type_teams switch
    {
        TeamsType.UnitLv => levels.LevelOf(unit) >= team.num,
        TeamsType.StageClear => account.Stages.Cleared.GetValueOrDefault(team.id).Stars >= team.num,
        TeamsType.FullScore => unit.FullScore >= team.num,
        TeamsType.Story => IsStoryThere(account, unit, team),
        TeamsType.SkillCount => unit.UsedSkills >= team.num,
        TeamsType.BubbleBreak => unit.BurstBubbles >= team.num,
        TeamsType.MissionClear => unit.Missions.Values.Count(state => state == Claimed) >= team.num,
        TeamsType.SkillLv => levels.SkillLevelOf(unit) >= team.num,
        TeamsType.StageClearCount => account.Stages.Cleared.Count >= team.num,

        // Items count when they are handed over, not while they lie in the stock.
        TeamsType.Item => hasItems,
        _ => true,
    });

    private bool IsStoryThere(Account account, OwnedUnit unit, Teams team) => team.key switch
    {
        "event" => true,
        "chara" => unit.Missions.Any(entry => entry.Value == Claimed
            && Find(unit, entry.Key)!.price.Any(prize => prize.type_price == PriceType.Story && prize.num == team.num)),
        _ => tables.Stage.dataChapter.TryGetValue(team.id, out var chapter)
            && chapter.storys.ElementAtOrDefault(team.num - 1) is > 0 and var stage && account.Stages.Cleared.ContainsKey(stage),
    };

    // Currency and items go to the present box, as the game tells the player.
    private static void Give(Account account, OwnedUnit unit, Teams prize, long now)
    {
        switch (prize.type_price)
        {
            case PriceType.Item:
                Send(KindOf(prize.key), prize.id);
                break;
            case PriceType.CoinMonetize:
                Send(PresentType.CurrencyPrime, 0);
                break;
            case PriceType.CoinFree:
                Send(PresentType.CurrencyGame, 0);
                break;
            case PriceType.GachaTicket:
                Send(PresentType.GachaTicket, prize.id);
                break;
            case PriceType.LevelcapRelease:
                unit.LevelMax = Math.Max(unit.LevelMax, prize.num);
                break;
            case PriceType.SkillLevelcapRelease:
                unit.SkillLevelMax = Math.Max(unit.SkillLevelMax, prize.num);
                break;
            case PriceType.ScoreUp:
                unit.MissionBonus += prize.num;
                break;
        }

        void Send(PresentType kind, int id) => account.Presents.Send(Place.MissionTree, new Reward(kind, id, prize.num), now);
    }

    private static PresentType KindOf(string key) => key.ToLowerInvariant() switch
    {
        "pazzle" => PresentType.ItemPazzle,
        "goldfish" => PresentType.ItemGoldfishBuild,
        "gokuraku" => PresentType.ItemMaterial,
        _ => PresentType.ItemUnit,
    };
}
