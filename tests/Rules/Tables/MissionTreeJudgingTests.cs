/*
 * Checks how the conditions of the mission tree are judged against a player's progress, and how
 * several conditions are merged into fewer. Veteran supplies fixed progress, and Level and Item
 * build the two kinds of demand the merging tests use. Merging treats them differently: levels
 * keep one value, while counts of the same item add up.
 */
using Vivevu.Rules;
using Vivevu.Rules.Tables;

using static Vivevu.Rules.Tables.MissionTreeDataList;

namespace Vivevu.Tests.Rules.Tables;

public class MissionTreeJudgingTests
{
    /// <summary>
    /// The last argument is the highest num that still holds, and one more must fail. Stage 4 was
    /// never cleared, so even a demand for 0 stars fails there. An item without a key counts as 0
    /// owned, and a story is looked up by num, not id.
    /// </summary>
    [TestCase(TeamsType.UnitLv, "", 0, 11)]
    [TestCase(TeamsType.SkillLv, "", 0, 12)]
    [TestCase(TeamsType.FullScore, "", 0, 13)]
    [TestCase(TeamsType.SkillCount, "", 0, 14)]
    [TestCase(TeamsType.BubbleBreak, "", 0, 15)]
    [TestCase(TeamsType.MissionClear, "", 0, 16)]
    [TestCase(TeamsType.StageClearCount, "", 0, 17)]
    [TestCase(TeamsType.StageClear, "", 3, 2)]
    [TestCase(TeamsType.StageClear, "", 4, -1)]
    [TestCase(TeamsType.Item, "Pazzle", 3, 5)]
    [TestCase(TeamsType.Item, "", 3, 0)]
    [TestCase(TeamsType.Story, "chara", 0, 1)]
    public void ConditionHoldsUpToWhatTheUnitHas(TeamsType type, string key, int id, int most)
    {
        var condition = new Teams((int)type, key, id, most);
        Assert.That(
            (condition.IsJudge(new Veteran()), (condition with { num = most + 1 }).IsJudge(new Veteran())), Is.EqualTo((true, false)));
    }

    [Test]
    public void DemandsMergeAndTheMostImportantComesFirst()
    {
        // Level 20 covers level 10, and the counts of item 3 add up to 3 + 4 = 7. The last demand
        // has the same id but another key, so it stays apart.
        var mission = new Mission(1, [Item(3, 3), Level(10), Item(4, 1), Level(20), Item(3, 4), Item(3, 1) with { key = "gokuraku" }], []);
        Assert.That(mission.MergedTeams(), Is.EqualTo([Level(20), Item(4, 1), Item(3, 7), Item(3, 1) with { key = "gokuraku" }]));
    }

    [Test]
    public void ItemsMustBeEnoughForAllMissionsTogether()
    {
        var mission = new Mission(1, [Item(3, 3), Level(11)], []);
        // The unit owns 5 of item 3. One mission needs 3 and passes; with the list given, the
        // demands come to 6 and fail.
        Assert.That((mission.IsJudge(new Veteran()), mission.IsJudge(new Veteran(), [mission])), Is.EqualTo((true, false)));
    }

    [Test]
    public void MergingAbsorbsHigherDemandsAndTheFirstDecides()
    {
        List<Teams> others = [Level(5), Level(20), Level(30), Item(3, 5), Item(4, 1)];

        // Both calls take what they absorb out of the same list. Level 10 absorbs 20 and 30 and
        // becomes 20, the first of them; the lower level 5 stays. Item 3 becomes 2 + 5 = 7.
        Assert.That((Teams.Blushup(Level(10), others), Teams.Blushup(Item(3, 2), others)), Is.EqualTo((Level(20), Item(3, 7))));
        Assert.That(others, Is.EqualTo([Level(5), Item(4, 1)]));
    }

    private static Teams Level(int level) => new((int)TeamsType.UnitLv, "", 0, level);

    private static Teams Item(int id, int count) => new((int)TeamsType.Item, "pazzle", id, count);

    /// <summary>
    /// The plain numbers all differ, so a condition that reads the wrong one fails its case.
    /// </summary>
    private sealed class Veteran : IMissionTreeProgress
    {
        public StageTable Stages { get; } = new();
        public int Level => 11;
        public int SkillLevel => 12;
        public long FullScore => 13;
        public long UsedSkills => 14;
        public long BurstBubbles => 15;
        public int ClaimedMissions => 16;
        public int ClearedStages => 17;

        public int StarsOf(int stage) => stage == 3 ? 2 : IMissionTreeProgress.NeverCleared;

        public int CountOf(PresentType kind, int id) => (kind, id) == (PresentType.ItemPazzle, 3) ? 5 : 0;

        public bool HasTale(int number) => number == 1;
    }
}
