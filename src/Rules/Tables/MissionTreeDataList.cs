namespace Vivevu.Rules.Tables;

/// <summary>The missions of a tree.</summary>
public sealed class MissionTreeDataList
{
    public IReadOnlyList<Mission> list { get; init; } = [];

    public IReadOnlyList<Mission> datas => list;

    public Mission? GetData(int index) => list.FirstOrDefault(mission => mission.id_mission == index);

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

    /// <param name="teams">What must hold, all of it.</param>
    /// <param name="price">What the player gets.</param>
    public sealed record Mission(int id_mission, IReadOnlyList<Teams> teams, IReadOnlyList<Teams> price);

    /// <summary>A condition or a prize.</summary>
    /// <param name="key">The kind of an item or of a story.</param>
    public sealed record Teams(int type, string key, int id, int num)
    {
        public TeamsType type_teams => (TeamsType)type;

        public PriceType type_price => (PriceType)type;
    }
}
