/*
 * Checks how experience turns into levels, what training materials cost, and which materials are
 * picked automatically. LevelTrack works on one curve; Training takes both unit and skill
 * experience with their caps. All tests share the small curves and three items below, so changing
 * one number there shifts several expected results.
 */
using Vivevu.Rules;
using Vivevu.Rules.Features;
using Vivevu.Rules.Tables;

namespace Vivevu.Tests.Rules;

public class TrainingTests
{
    /// <summary>
    /// Each entry is the total experience at which a level ends: 99 is still level 1, and 100 is
    /// level 2 with 200 missing to 300.
    /// </summary>
    private static readonly long[] ends = [100, 300, 600, 1000];
    private static readonly UnitTable.Exp curves = new(1, ends, ends, lv_pay: [10, 20, 30, 40], slv_pay: [4, 5, 6, 7]);
    private static readonly ItemTable.UnitItem sweet = new(1, "", "", exp: 50, exp_skill: 0, 0, rare: 1);
    private static readonly ItemTable.UnitItem feast = new(2, "", "", exp: 200, exp_skill: 0, 0, rare: 3);
    private static readonly ItemTable.UnitItem scroll = new(3, "", "", exp: 0, exp_skill: 100, 0, rare: 5);

    [TestCase(0, 99, 4, 1, 99, 1, TestName = "WithinALevel")]
    [TestCase(0, 100, 4, 2, 100, 200, TestName = "RightAtALevelsEnd")]
    [TestCase(50, 400, 4, 3, 450, 150, TestName = "AcrossLevels")]
    [TestCase(50, 5000, 3, 3, 300, 0, TestName = "PastTheCap")]
    [TestCase(350, 10, 3, 3, 350, 0, TestName = "AtTheCapNothingIsTakenAway")]
    [TestCase(0, 5000, 9, 4, 600, 400, TestName = "ShortCurve")]
    public void ExperienceBecomesLevels(long exp, long more, int cap, int level, long kept, long missing)
    {
        var after = new LevelTrack(ends, exp, cap).With(more);
        Assert.That((after.Level, after.Exp, after.Missing), Is.EqualTo((level, kept, missing)));
    }

    [Test]
    public void AllMaterialsArePricedByTheLevelBefore()
    {
        var plan = Training.Of(curves, exp: 100, cap: 4, skillExp: 300, skillCap: 4).With(feast, 3).With(scroll, 2);
        // Experience 100 means level 2, which prices both kinds of material: 20 for a feast and 5
        // for a scroll, although skill experience 300 is already skill level 3. The 600 gained
        // lead to 700, level 4, without raising the price.
        Assert.That((plan.Price, plan.Level.Level), Is.EqualTo(((3 * 20) + (2 * 5), 4)));
    }

    /// <summary>
    /// Cap 3 is reached at 300: one feast gives 200 and two sweets the rest. With 29 coins at level
    /// 1, a feast and a sweet cost 20, and the 9 left buy two scrolls at 4.
    /// </summary>
    [TestCase(0, 1000, 2, 1, 3, TestName = "RarestFirstUpToBothCaps")]
    [TestCase(300, 1000, 0, 0, 3, TestName = "CappedLevelTakesNothing")]
    [TestCase(0, 29, 1, 1, 2, TestName = "CheaperSkillMaterialsTakeTheLastCoins")]
    [TestCase(0, 3, 0, 0, 0, TestName = "TooPoorForAny")]
    public void AutoSelectStaysWithinCapsAndCoins(long exp, long coins, int sweets, int feasts, int scrolls)
    {
        var more = Training.Of(curves, exp, cap: 3, skillExp: 0, skillCap: 3).AutoSelect([(scroll, 999), (sweet, 999), (feast, 1)], coins);
        Assert.That(
            new[] { sweet, feast, scroll }.Select(item => more.GetValueOrDefault(item.id_item)), Is.EqualTo([sweets, feasts, scrolls]));
    }
}
