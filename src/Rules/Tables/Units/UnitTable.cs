namespace Vivevu.Rules.Tables;

/// <summary>All units, the characters they show, the characters' skins, and what levels cost.</summary>
public sealed class UnitTable
{
    public IReadOnlyList<Master> listMaster { get; init; } = [];
    public IReadOnlyList<Character> listChara { get; init; } = [];
    public IReadOnlyList<SkinGroup> listSkin { get; init; } = [];
    public IReadOnlyList<Exp> expRaw { get; init; } = [];

    public IReadOnlyDictionary<int, Master> dataMaster => field ??= TableRows.By(listMaster, unit => unit.id_unit);
    public IReadOnlyDictionary<int, Character> dataChara => field ??= TableRows.By(listChara, character => character.id_chara);

    /// <summary>Skins by character, then by their number. A group belongs to the character of its first row.</summary>
    public IReadOnlyDictionary<int, IReadOnlyDictionary<int, Skin>> dataSkin
        => field ??= listSkin.Where(group => group.list.Count > 0)
            .GroupBy(group => group.list[0].id_chara, group => group.list)
            .ToDictionary(groups => groups.Key, groups => TableRows.By(groups.SelectMany(rows => rows), skin => skin.id_skin));

    public IReadOnlyDictionary<int, Exp> dataExp => field ??= TableRows.By(expRaw, exp => exp.rare);

    /// <param name="id_bubble">The colour of the unit's bubbles, 1 to 8.</param>
    /// <param name="score_first">The score bonus, to which each level adds <paramref name="score_add"/>.</param>
    /// <param name="id_voice_gacha">What the character says when a rare draw brings the unit; 0 for nothing.</param>
    public sealed record Master(
        int id_unit, int id_chara, string name, string name_read, int rare, int id_bubble, int score_first, int score_add,
        string key_skill, int id_skill, string key_passive_skill, int id_passive_skill, string key_mission_tree,
        int id_skin, int id_skin_shooter, int id_voice_gacha, string txt_reinforce,
        string effect_name, string effect_sub_name, string effect_bubble_change_name, string effect_break_name, string effect_change_name,
        int skill_cutin_type)
    {
        /// <summary>The skin of the figure that shoots: the unit's own unless the row names another.</summary>
        public int id_skin_shooter { get; init; } = id_skin_shooter < 1 ? id_skin : id_skin_shooter;
    }

    public sealed record Character(int id_chara, int id_skin, string name, string profile, string serif);

    public sealed record SkinGroup(IReadOnlyList<Skin> list);

    public sealed record Skin(int id_chara, int id_skin, int rare, string name);

    /// <summary>
    /// The curves of a rarity. In the first two an entry is the sum of experience at which its level ends,
    /// in the others what one material costs at that level.
    /// </summary>
    public sealed record Exp(
        int rare, IReadOnlyList<long> lv_exp_total, IReadOnlyList<long> slv_exp_total,
        IReadOnlyList<long> lv_pay, IReadOnlyList<long> slv_pay)
    {
        public enum Type
        {
            LevelExp,
            SkillLevelExp,
            LevelPay,
            SkillLevelPay,
        }

        /// <summary>A curve's entry for a level, counted from 1; past the end the last one holds.</summary>
        public long this[Type type, int level]
            => level < 1 || Curve(type) is not { Count: > 0 } curve ? 0 : curve[Math.Min(level, curve.Count) - 1];

        public int GetMaxLevel(Type type) => Curve(type)?.Count ?? 1;

        private IReadOnlyList<long>? Curve(Type type) => type switch
        {
            Type.LevelExp => lv_exp_total,
            Type.SkillLevelExp => slv_exp_total,
            Type.LevelPay => lv_pay,
            Type.SkillLevelPay => slv_pay,
            _ => null,
        };
    }
}
