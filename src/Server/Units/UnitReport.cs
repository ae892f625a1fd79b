/*
 * Builds the JSON record of a unit from its stored fields, the levels that UnitExp reads off its
 * experience, and the mission states that MissionTrees judges anew for each record. The overload
 * for several units calls the one for a single unit. The owner gives more than an id: the mission
 * conditions are judged against that account's stages and items.
 */
using System.Text.Json.Nodes;
using Vivevu.Rules.Tables;
using Vivevu.Rules.Wire;
using Vivevu.Server.Player;
using Vivevu.Server.Tables;

namespace Vivevu.Server.Units;

/// <summary>Writes units as the game wants them: with every key, since it only ever updates keys that it has seen.</summary>
public sealed class UnitReport(GameTables tables, MissionTrees trees, UnitExp levels)
{
    public JsonArray Write(Account owner, IEnumerable<OwnedUnit> units) => new([.. units.Select(unit => Write(owner, unit))]);

    public JsonObject Write(Account owner, OwnedUnit unit)
    {
        // The judged states are used and not unit.Missions, because a mission that is achieved but
        // not yet claimed may have no entry there.
        var missions = trees.Judge(owner, unit);
        // The map is chosen by the same rarity that Judge uses, so that nodes and states belong to
        // the same tree.
        var tree = tables.Trees.GetMissionTreeMap(tables.Unit.dataMaster[unit.Kind].rare).list;

        return new JsonObject
        {
            [UnitKey.UserId] = owner.Id,
            [UnitKey.UniqueId] = unit.Id,
            [UnitKey.UnitId] = unit.Kind,
            [UnitKey.Level] = levels.LevelOf(unit),
            [UnitKey.LevelMax] = unit.LevelMax,
            [UnitKey.Exp] = unit.Exp,
            [UnitKey.SkillLevel] = levels.SkillLevelOf(unit),
            [UnitKey.SkillLevelMax] = unit.SkillLevelMax,
            [UnitKey.SkillExp] = unit.SkillExp,
            [UnitKey.LevelCapFlag] = 0,
            [UnitKey.SkillLevelCapFlag] = 0,
            [UnitKey.MainSkin] = unit.MainSkin,
            [UnitKey.BubbleSkin] = unit.BubbleSkin,
            [UnitKey.CutinSkin] = unit.CutinSkin,
            [UnitKey.ShooterSkin] = unit.ShooterSkin,
            [UnitKey.IsNew] = unit.IsNew ? 1 : 0,
            [UnitKey.GetDate] = unit.GotAt,
            [UnitKey.MissionBonus] = unit.MissionBonus,
            [UnitKey.BurstBubbles] = unit.BurstBubbles,
            [UnitKey.UsedSkills] = unit.UsedSkills,
            [UnitKey.FullScore] = unit.FullScore,
            [UnitKey.IsProtected] = unit.IsProtected ? 1 : 0,
            [UnitKey.UpperTree] = States(tree[MissionTreeMap.UpperBranch]),
            [UnitKey.CentreTree] = States(tree[MissionTreeMap.Trunk]),
            [UnitKey.LowerTree] = States(tree[MissionTreeMap.LowerBranch]),
        };

        // Writes one state for each node, in the order of the line. A node without a judged
        // mission gets NoMission instead of being left out, so that the later states keep their
        // positions.
        JsonArray States(MissionTreeMap.Line line)
            => new([.. line.nodes.Select(node => (JsonNode)missions.GetValueOrDefault(node.index, MissionTreeFlag.NoMission))]);
    }
}
