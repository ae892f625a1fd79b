using Vivevu.Api;
using Vivevu.Rules.Wire;
using static Vivevu.Player.UnitResources;

namespace Vivevu.Player;

/// <summary>What a reply tells of one unit, whole or in parts.</summary>
public sealed record UnitRecord(
    long UniqueId, Dictionary<UNIT_INFO, long> Values, List<int>? UpperTree, List<int>? CentreTree, List<int>? LowerTree)
{
    private const int ShortestTree = 2;

    private static readonly Dictionary<string, UNIT_INFO> intKeys = new()
    {
        [UnitKey.UnitId] = UNIT_INFO.UNIT_ID,
        [UnitKey.Level] = UNIT_INFO.UNIT_LV,
        [UnitKey.LevelShort] = UNIT_INFO.UNIT_LV,
        [UnitKey.LevelMax] = UNIT_INFO.UNIT_LV_MAX,
        [UnitKey.SkillLevel] = UNIT_INFO.SKILL_LV,
        [UnitKey.SkillLevelMax] = UNIT_INFO.SKILL_LV_MAX,
        [UnitKey.LevelCapFlag] = UNIT_INFO.LEVEL_CAP_FLG,
        [UnitKey.SkillLevelCapFlag] = UNIT_INFO.SKILL_LEVEL_CAP_FLG,
        [UnitKey.MainSkin] = UNIT_INFO.SKIN_ID_MAIN,
        [UnitKey.BubbleSkin] = UNIT_INFO.SKIN_ID_BUBBLE,
        [UnitKey.CutinSkin] = UNIT_INFO.SKIN_ID_CUTIN,
        [UnitKey.ShooterSkin] = UNIT_INFO.SKIN_ID_SD,
        [UnitKey.IsNew] = UNIT_INFO.NEW_FLAG,
        [UnitKey.MissionBonus] = UNIT_INFO.SCORE_MISSION_BONUS,
        [UnitKey.IsProtected] = UNIT_INFO.PROTECTION,
    };

    private static readonly Dictionary<string, UNIT_INFO> longKeys = new()
    {
        [UnitKey.UserId] = UNIT_INFO.USER_ID,
        [UnitKey.UniqueId] = UNIT_INFO.UNIQUE_ID,
        [UnitKey.Exp] = UNIT_INFO.UNIT_EXP,
        [UnitKey.ExpShort] = UNIT_INFO.UNIT_EXP,
        [UnitKey.SkillExp] = UNIT_INFO.SKILL_EXP,
        [UnitKey.GetDate] = UNIT_INFO.DATE,
        [UnitKey.BurstBubbles] = UNIT_INFO.SCORE_BUBBLE_BREAK,
        [UnitKey.UsedSkills] = UNIT_INFO.SCORE_SKILL_COUNT,
        [UnitKey.FullScore] = UNIT_INFO.SCORE_POINT_FULL,
    };

    /// <exception cref="FormatException">A value has the wrong form or is there under two names, or the unit has no id.</exception>
    public static UnitRecord Read(IReadOnlyDictionary<string, object?> datas)
    {
        var values = new Dictionary<UNIT_INFO, long>();

        foreach (var (key, value) in datas)
        {
            if (intKeys.TryGetValue(key, out var info))
                Add(info, ReplyValues.ToInt(value, key), key);
            else if (longKeys.TryGetValue(key, out info))
                Add(info, ReplyValues.ToLong(value, key), key);
        }

        if (!values.TryGetValue(UNIT_INFO.UNIQUE_ID, out var id))
            throw new FormatException("A unit has no unique id.");

        return new UnitRecord(id, values, Tree(UnitKey.UpperTree), Tree(UnitKey.CentreTree), Tree(UnitKey.LowerTree));

        void Add(UNIT_INFO info, long value, string key)
        {
            if (!values.TryAdd(info, value))
                throw new FormatException($"{key} tells a value that another key told already.");
        }

        List<int>? Tree(string key)
            => datas.GetValueOrDefault(key) is List<object?> { Count: >= ShortestTree } flags ? ReplyValues.ToInts(flags, key) : null;
    }
}
