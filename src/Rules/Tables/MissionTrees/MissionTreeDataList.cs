/*
 * Finds a tree's missions by their id and names the kinds that a Teams entry's type number can
 * mean.
 */
namespace Vivevu.Rules.Tables;

/// <summary>The missions of a tree.</summary>
public sealed partial class MissionTreeDataList
{
    public IReadOnlyList<Mission> list { get; init; } = [];

    public IReadOnlyList<Mission> datas => list;

    public Mission? GetData(int index) => list.FirstOrDefault(mission => mission.id_mission == index);

    /// <summary>
    /// Teams casts its number by position: type 2 is Item here, but CoinMonetize in PriceType.
    /// </summary>
    public enum TeamsType
    {
        None,
        UnitLv,
        Item,
        StageClear,
        FullScore,
        Story,
        SkillCount,
        BubbleBreak,
        MissionClear,
        SkillLv,
        StageClearCount,
    }

    public enum PriceType
    {
        None,
        Item,
        CoinMonetize,
        CoinFree,
        LevelcapRelease,
        ScoreUp,
        SkillLevelcapRelease,
        Story,
        GachaTicket,
    }
}
