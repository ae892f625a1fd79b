using Vivevu.Rules.Features;
using Vivevu.Rules.Tables;
using Vivevu.Server.Player;
using Vivevu.Server.Tables;

using static Vivevu.Rules.Tables.MissionTreeDataList;
using static Vivevu.Rules.Tables.MissionTreeFlag;

namespace Vivevu.Server.Units;

/// <summary>Judges the mission trees: which missions a unit has achieved, and what they give.</summary>
public sealed class MissionTrees(GameTables tables, UnitExp levels)
{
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

        var items = mission.MergedTeams().FindAll(team => team.type_teams == TeamsType.Item);
        var progress = new OwnedUnitProgress(tables, levels, account, unit);

        if (items.Count == 0 || !items.TrueForAll(team => team.IsJudge(progress)))
            return;

        foreach (var team in items)
            account.Items.Take(team.ConvertItemTypeFromKey(), team.id, team.num);

        unit.Missions[id] = Achieved;
    }

    private Dictionary<int, int> Judge(Account account, OwnedUnit unit, int? handedOver)
    {
        var rarity = tables.Unit.dataMaster[unit.Kind].rare;
        var map = tables.Trees.GetMissionTreeMap(rarity);
        var states = new Dictionary<int, int>();
        var progress = new OwnedUnitProgress(tables, levels, account, unit);

        // The branches hang from the trunk, so it is judged first.
        foreach (var line in (int[])[MissionTreeMap.Trunk, MissionTreeMap.UpperBranch, MissionTreeMap.LowerBranch])
        {
            for (var pos = 0; pos < map.GetLineLength(line); pos++)
            {
                if (tables.Trees.GetMission(rarity, line, pos) is not { } mission)
                    continue;

                var state = unit.Missions.GetValueOrDefault(mission.id_mission);

                if (state == Open && IsNext(rarity, line, pos, states) && IsDone(mission, progress, mission.id_mission == handedOver))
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

    // Items count when they are handed over, not while they lie in the stock.
    private static bool IsDone(Mission mission, OwnedUnitProgress progress, bool hasItems)
        => mission.teams.All(team => team.type_teams == TeamsType.Item ? hasItems : team.IsJudge(progress));

    // Currency and items go to the present box, as the game tells the player.
    private void Give(Account account, OwnedUnit unit, Teams prize, long now)
    {
        if (PresentPushData.Of(prize) is { } present)
            account.Presents.Send(Place.MissionTree, new Reward(present.present_type, present.table_id, present.num), now);

        switch (prize.type_price)
        {
            case PriceType.LevelcapRelease:
                unit.LevelMax = Math.Max(unit.LevelMax, prize.num);
                break;
            case PriceType.SkillLevelcapRelease:
                unit.SkillLevelMax = Math.Max(unit.SkillLevelMax, prize.num);
                break;
            case PriceType.ScoreUp:
                unit.MissionBonus += prize.num;
                break;

            // The game plays a tale as soon as it is won, and no call reports that it was read.
            case PriceType.Story when tables.Story.GetStory(StoryType.Chara, unit.Kind, prize.num) is { } tale:
                account.Counters.Add(MissionGoal.ReadTale, target: tale.table_id);
                break;
        }
    }
}
