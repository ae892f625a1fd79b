namespace Vivevu.Rules.Tables;

/// <summary>The mission trees, one for each rarity: how they look and what their missions ask and give.</summary>
public sealed class MissionTreeTable
{
    private const int Trunk = MissionTreeMap.Trunk;

    public IReadOnlyList<MissionTreeMap> maps { get; init; } = [];
    public IReadOnlyList<MissionTreeDataList> datas { get; init; } = [];

    public MissionTreeMap GetMissionTreeMap(int rare) => maps[rare - 1];

    public MissionTreeDataList GetMissionList(int rare) => datas[rare - 1];

    /// <summary>The mission at a node; none where there is no node.</summary>
    public MissionTreeDataList.Mission? GetMission(int rare, int line, int pos)
        => GetMissionTreeMap(rare).GetData(line, pos) is { } node ? GetMissionList(rare).GetData(node.index) : null;

    /// <summary>
    /// What is cleared together with a node: the node itself, then the open ones before it, back to the trunk's beginning
    /// or to the first that is cleared already.
    /// </summary>
    public List<MissionTreeMap.Point> GetMissionsPosInNotClear(int rare, int line, int pos, Func<MissionTreeMap.Point, bool> isCleared)
    {
        var map = GetMissionTreeMap(rare);
        var way = new List<MissionTreeMap.Point>();

        if (GetMission(rare, line, pos) is null)
            return way;

        way.Add(new(line, pos));

        if (isCleared(way[0]))
            return way;

        while (line != Trunk)
        {
            // A branch node without a linked one before it hangs from the trunk.
            var goesOn = map.GetData(line, pos - 1) is { isNodeNext: true };

            if (!goesOn && map.GetData(Trunk, pos) is not ({ isNodeUp: true } or { isNodeDown: true }))
                return way;

            (line, pos) = goesOn ? (line, pos - 1) : (Trunk, pos);

            if (!Add(line, pos))
                return way;
        }

        while (--pos >= 0 && Add(line, pos))
        {
        }

        return way;

        bool Add(int line, int pos)
        {
            if (GetMission(rare, line, pos) is null || isCleared(new(line, pos)))
                return false;

            way.Add(new(line, pos));
            return true;
        }
    }
}
