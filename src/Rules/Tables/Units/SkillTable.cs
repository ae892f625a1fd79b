namespace Vivevu.Rules.Tables;

/// <summary>Skills and passive skills, by key and id together.</summary>
public sealed class SkillTable
{
    public const string format = "{0}_{1}";

    public IReadOnlyList<Params> list { get; init; } = [];

    public IReadOnlyDictionary<string, Params> datas => field ??= TableRows.By(list, skill => KeyOf(skill.key, skill.skillId));

    public Params? GetData(string key, int index) => datas.GetValueOrDefault(KeyOf(key, index));

    private static string KeyOf(string key, int id) => string.Format(format, key, id);

    /// <summary>
    /// Numbers come in pairs: at skill level 1 and at the highest. In <paramref name="skillText"/> {0} and {1} stand for the parameters.
    /// </summary>
    public sealed record Params(
        string key, int skillId, string skillName, string skillText, int gauge_lv1, int gauge_lvM,
        int param0_lv1, int param0_lvM, int param1_lv1, int param1_lvM, string movieName);
}
