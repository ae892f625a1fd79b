/*
 * Finds mission trees and single missions by rarity, line and position in the loaded table, and
 * turns the points of missions not yet cleared into the missions themselves.
 */
using Vivevu.Rules.Tables;

namespace Vivevu.Assets.Tables;

/// <summary>The mission trees; a unit has the one of its rarity.</summary>
public sealed class MissionTreeTableManager : TableManager<MissionTreeTableManager, MissionTreeTable>
{
    protected override string assetName => "table_mission_tree";

    public MissionTreeMap GetTree(int rare) => Table.GetMissionTreeMap(rare);

    public MissionTreeDataList.Mission? GetMission(int rare, int line, int pos) => Table.GetMission(rare, line, pos);

    public List<MissionTreeMap.Point> GetMissionsPosInNotClear(int rare, int line, int pos, Func<MissionTreeMap.Point, bool> isCleared)
        => Table.GetMissionsPosInNotClear(rare, line, pos, isCleared);

    /// <summary>
    /// Each point from the table must have a mission at the same rarity: the null warning is
    /// silenced here, so a missing one would end up in the list as null.
    /// </summary>
    public List<MissionTreeDataList.Mission> GetMissionsInNotClear(int rare, int line, int pos, Func<MissionTreeMap.Point, bool> isCleared)
        => [.. GetMissionsPosInNotClear(rare, line, pos, isCleared).Select(point => GetMission(rare, point.line, point.pos)!)];
}
