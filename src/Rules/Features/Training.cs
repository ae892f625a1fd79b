using Vivevu.Rules.Tables;

namespace Vivevu.Rules.Features;

/// <summary>What a choice of materials makes of a unit, and what it costs. The preview and the server both ask here.</summary>
public readonly record struct Training(UnitTable.Exp Curves, LevelTrack LevelBefore, LevelTrack SkillBefore)
{
    /// <summary>What the materials hold, also where a cap cuts it.</summary>
    public long Exp { get; private init; }

    /// <inheritdoc cref="Exp"/>
    public long SkillExp { get; private init; }

    public long Price { get; private init; }

    public LevelTrack Level => LevelBefore.With(Exp);

    public LevelTrack Skill => SkillBefore.With(SkillExp);

    /// <summary>A unit as it is, without any material yet.</summary>
    public static Training Of(UnitTable.Exp curves, long exp, int cap, long skillExp, int skillCap)
        => new(curves, new LevelTrack(curves.lv_exp_total, exp, cap), new LevelTrack(curves.slv_exp_total, skillExp, skillCap));

    public static bool IsMaterial(ItemTable.UnitItem item) => item.exp > 1 || item.exp_skill > 1;

    public static bool IsSkill(ItemTable.UnitItem item) => item.exp < item.exp_skill;

    public long GetPay(int count, bool isSkill) => count * UnitRules.FeedPrice(Curves, LevelBefore.Level, isSkill);

    public Training With(ItemTable.UnitItem item, int count) => this with
    {
        Exp = Exp + (count * item.exp),
        SkillExp = SkillExp + (count * item.exp_skill),
        Price = Price + GetPay(count, IsSkill(item)),
    };

    /// <summary>What the material is for has reached its cap.</summary>
    public bool HasEnoughOf(ItemTable.UnitItem item) => (IsSkill(item) ? Skill : Level).IsCapped;

    /// <summary>
    /// How many more of each material fill the level and then the skill, the rarest first, as far as stock and coins go.
    /// Of two that are equally rare the weaker comes first, since it wastes less at the cap.
    /// </summary>
    public Dictionary<int, int> AutoSelect(IEnumerable<(ItemTable.UnitItem Item, int Left)> stock, long coins)
    {
        var (plan, more) = (this, new Dictionary<int, int>());
        var ordered = stock.OrderBy(row => IsSkill(row.Item))
            .ThenByDescending(row => row.Item.rare)
            .ThenBy(row => row.Item.exp + row.Item.exp_skill);

        foreach (var (item, left) in ordered)
        {
            for (var count = 1; count <= left && !plan.HasEnoughOf(item) && plan.With(item, 1).Price <= coins; count++)
                (plan, more[item.id_item]) = (plan.With(item, 1), count);
        }

        return more;
    }
}
