using Vivevu.Api;
using Vivevu.Rules.Tables;
using Vivevu.Rules.Wire;

using static Vivevu.Rules.Tables.MissionTreeFlag;

namespace Vivevu.Player;

/// <summary>The unit's mission tree: three lines of flags, and the stories that come with them.</summary>
public sealed partial class UnitBubbleData
{
    private const int Lines = 3;
    private const int Trunk = MissionTreeMap.Trunk;
    private const int Stories = 5;

    private bool[]? readed_story;

    public List<List<int>>? missionTreeFrags { get; private set; }

    private MissionTreeMap Tree => LoadedTables.Trees.GetMissionTreeMap(getUnitRare());

    private MissionTreeDataList Missions => LoadedTables.Trees.GetMissionList(getUnitRare());

    public bool IsInitedMission() => missionTreeFrags is not null;

    /// <summary>Makes the lines from the tree, with nothing achieved, unless the server told of them.</summary>
    public void LoadMissionFrag() => missionTreeFrags ??= [.. Enumerable.Range(0, Lines).Select(FreshLine)];

    /// <summary>Takes the lines as the server told them; all three or none.</summary>
    public void InitMissionTree(List<int>? listU, List<int>? listC, List<int>? listD)
    {
        if (listU is null || listC is null || listD is null)
            return;

        if (missionTreeFrags is null)
        {
            missionTreeFrags = [[.. listU], [.. listC], [.. listD]];
        }
        else
        {
            foreach (var (line, flags) in missionTreeFrags.Zip([listU, listC, listD]))
            {
                for (var pos = 0; pos < Math.Min(line.Count, flags.Count); pos++)
                    line[pos] = flags[pos];
            }
        }

        readed_story = null;
    }

    /// <summary>Takes the states of missions as the mission call gives them.</summary>
    public void JudgeMission(List<object?>? list)
    {
        if (list is null || missionTreeFrags is null)
            return;

        var states = new Dictionary<int, int>();

        foreach (var row in list.OfType<Dictionary<string, object?>>())
            states.TryAdd(row.Int(GrowthKey.Mission), row.Int(GrowthKey.State));

        foreach (var (line, pos, node) in Nodes())
        {
            if (states.TryGetValue(node.index, out var state))
                missionTreeFrags[line][pos] = state;
        }

        readed_story = null;
    }

    /// <summary>Where the player stands in the tree: missions whose prizes wait, and the first open one on each way.</summary>
    public void GetCurrentMission(out List<MissionTreeDataList.Mission>? missions, out List<MissionTreeMap.Point>? points)
    {
        (missions, points) = (null, null);

        if (missionTreeFrags is null)
            return;

        missions = [];
        points = [];
        Walk(Trunk, 0, missions, points);
    }

    public int GetMissionTreeFrag(int line, int pos) => HasFlag(line, pos) ? missionTreeFrags![line][pos] : NoMission;

    public void SetMissionTreeFrag(int line, int pos, int value)
    {
        if (!HasFlag(line, pos))
            return;

        missionTreeFrags![line][pos] = value;
        readed_story = null;
    }

    public int GetMissionClearCount() => missionTreeFrags?.Sum(line => line.Count(flag => flag == Claimed)) ?? 0;

    /// <summary>A prize waits to be claimed.</summary>
    public bool IsMissionNoGetPrice() => missionTreeFrags?.Exists(line => line.Contains(Achieved)) ?? false;

    public List<int>? ToMissionTreeFragArray(int line)
        => missionTreeFrags is { } lines && line >= 0 && line < lines.Count && lines[line].Count > 0 ? [.. lines[line]] : null;

    /// <summary>Which of the character's five stories were won.</summary>
    public bool[] GetReadedStorys() => readed_story ?? ResetReadedStorys();

    public bool[] ResetReadedStorys()
    {
        var won = Nodes()
            .Where(place => GetMissionTreeFrag(place.Line, place.Pos) == Claimed)
            .SelectMany(place => Missions.GetData(place.Node.index)?.price ?? [])
            .Where(prize => prize.type_price == MissionTreeDataList.PriceType.Story)
            .Select(prize => prize.num)
            .ToHashSet();

        return readed_story = [.. Enumerable.Range(1, Stories).Select(won.Contains)];
    }

    private List<int> FreshLine(int line)
        => [.. Enumerable.Range(0, Tree.GetLineLength(line)).Select(pos => Tree.GetData(line, pos)!.index < 1 ? NoMission : Open)];

    private void Walk(int line, int from, List<MissionTreeDataList.Mission> missions, List<MissionTreeMap.Point> points)
    {
        for (var pos = from; pos < missionTreeFrags![line].Count; pos++)
        {
            if (Tree.GetData(line, pos) is not { } node || Missions.GetData(node.index) is not { } mission)
                return;

            var flag = missionTreeFrags[line][pos];

            if (flag is Open or Achieved)
            {
                missions.Add(mission);
                points.Add(new MissionTreeMap.Point(line, pos));
            }

            if (flag == Open || !node.isNodeNext)
                return;

            if (line != Trunk || flag is not (Achieved or Claimed))
                continue;

            if (node.isNodeUp)
                Walk(MissionTreeMap.UpperBranch, pos, missions, points);

            if (node.isNodeDown)
                Walk(MissionTreeMap.LowerBranch, pos, missions, points);
        }
    }

    private bool HasFlag(int line, int pos)
        => line >= 0 && pos >= 0 && missionTreeFrags is { } lines && line < lines.Count && pos < lines[line].Count;

    private IEnumerable<(int Line, int Pos, MissionTreeMap.Node Node)> Nodes()
    {
        for (var line = 0; line < missionTreeFrags?.Count; line++)
        {
            for (var pos = 0; pos < missionTreeFrags[line].Count; pos++)
            {
                if (Tree.GetData(line, pos) is { } node)
                    yield return (line, pos, node);
            }
        }
    }
}
