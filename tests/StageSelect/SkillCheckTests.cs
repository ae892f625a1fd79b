/*
 * Checks when SkillCheck calls a skill useless: more time where shots are counted, more bubbles
 * where time is, or a change to a character that the stage lacks.
 */
using Vivevu.Rules.Puzzle;
using Vivevu.StageSelect;

namespace Vivevu.Tests.StageSelect;

public class SkillCheckTests
{
    [TestCase("AddTime", true, 1, SkillCheck.Result.Rule)]
    [TestCase("AddTime", false, 1, SkillCheck.Result.Fine)]
    [TestCase("AddBubble", true, 1, SkillCheck.Result.Fine)]
    [TestCase("AddBubble", false, 1, SkillCheck.Result.Rule)]
    [TestCase("ChangeBubble_Up", true, 1, SkillCheck.Result.Fine)]
    [TestCase("ChangeBubble_Up", true, 9, SkillCheck.Result.Character)]
    [TestCase("Bomb", true, 9, SkillCheck.Result.Fine)]
    public void UselessSkillIsNoticed(string skill, bool countsShots, int character, SkillCheck.Result result)
    {
        var stage = new PazzleStageData
        {
            isRest = countsShots,
            isTime = !countsShots,
            unitId = 10,
            unitIdRand1 = 20,
            unitIdRand2 = -1,
            unitIdRand3 = 40,
        };
        // Dividing by 10 turns the units into characters 1, 2 and 4, so 9 is missing.
        Assert.That(SkillCheck.Check(skill, character, stage, unit => unit / 10), Is.EqualTo(result));
    }
}
