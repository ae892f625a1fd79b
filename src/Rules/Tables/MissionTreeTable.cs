namespace Vivevu.Rules.Tables;

/// <summary>The mission trees, one for each rarity: how they look and what their missions ask and give.</summary>
public sealed class MissionTreeTable
{
    public IReadOnlyList<MissionTreeMap> maps { get; init; } = [];
    public IReadOnlyList<MissionTreeDataList> datas { get; init; } = [];

    public MissionTreeMap GetMissionTreeMap(int rare) => maps[rare - 1];

    public MissionTreeDataList GetMissionList(int rare) => datas[rare - 1];
}
