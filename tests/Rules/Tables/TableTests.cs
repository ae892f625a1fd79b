/*
 * Checks the lookups that the stage, unit and text tables derive from their raw lists: summed star
 * gates, story stages, experience curves, skins by character and filled-in texts. Each test builds
 * a tiny table in memory and reads the derived view. Several cases pin what comes back for unknown
 * keys, levels past the end and repeated entries.
 */
using Vivevu.Rules.Tables;

namespace Vivevu.Tests.Rules.Tables;

public class TableTests
{
    [Test]
    public void AGateAsksForTheStarsOfAllEarlierChapters()
    {
        StageTable.BarrierData Gate(int id, int chapter, int stars) => new(id, chapter, 8, stars, 0, 0);
        var table = new StageTable { listBarrier = [Gate(1, 1, 10), Gate(2, 2, 20), Gate(3, 2, 5), Gate(4, 3, 30)] };

        // A gate adds its own stars to those of all gates in earlier chapters, but not to others
        // in its own chapter: gate 3 needs 10 + 5 = 15, and gate 4 needs 10 + 20 + 5 + 30 = 65.
        Assert.That(table.dataBarrier.Values.Select(gate => gate.soul_num), Is.EqualTo(new[] { 10, 30, 15, 65 }));
    }

    [TestCase(3, true, 1, 1)]
    [TestCase(24, true, 2, 2)]
    [TestCase(4, false, 0, 0)]
    public void SomeStagesTellAStory(int stage, bool hasStory, int scenario, int story)
    {
        // The three story stages lie six apart, so chapter 2 has them at 18, 24 and 30, and stage
        // 24 is its second story.
        StageTable.ChapterData Chapter(int id, int first) => new(id, "", "", "", "", first, first + 6, first + 12, "");
        var table = new StageTable { listChapter = [Chapter(1, 3), Chapter(2, 18)] };

        Assert.That(table.FindStory(stage, out var foundScenario, out var foundStory), Is.EqualTo(hasStory));
        Assert.That((foundScenario, foundStory), Is.EqualTo((scenario, story)));
    }

    /// <summary>
    /// Levels count from 1, so level 2 reads the second entry. Level 0 and an unknown type give 0.
    /// </summary>
    [TestCase(UnitTable.Exp.Type.LevelExp, 0, 0)]
    [TestCase(UnitTable.Exp.Type.LevelExp, 2, 250)]
    [TestCase(UnitTable.Exp.Type.LevelExp, 9, 250)]
    [TestCase(UnitTable.Exp.Type.SkillLevelPay, 1, 7)]
    [TestCase((UnitTable.Exp.Type)7, 1, 0)]
    public void ACurveGoesOnWithItsLastEntry(UnitTable.Exp.Type type, int level, long value)
        => Assert.That(new UnitTable.Exp(1, [100, 250], [], [], [7])[type, level], Is.EqualTo(value));

    [Test]
    public void ASkinBelongsToTheCharacterOfItsGroup()
    {
        // The first skin names the character for its whole group, so "stray" lands under 5 and not
        // 9. "again" repeats the second value of "first" and is dropped, and the empty group adds
        // nothing.
        var table = new UnitTable { listSkin = [new([new(5, 1, 1, "first"), new(9, 2, 1, "stray"), new(5, 1, 1, "again")]), new([])] };

        Assert.That(table.dataSkin.Keys, Is.EqualTo(new[] { 5 }));
        Assert.That(table.dataSkin[5].Values.Select(skin => skin.name), Is.EqualTo(new[] { "first", "stray" }));
    }

    [TestCase("hello", "こんにちは")]
    [TestCase("", "")]
    [TestCase("nobody", "unknown key : nobody")]
    [TestCase("left", "あと {0}回")]
    public void ATextWithoutArgumentsStaysAsItIs(string key, string text) => Assert.That(texts.GetText(key), Is.EqualTo(text));

    /// <summary>
    /// "both" wants two arguments and gets one, so its text comes back unformatted.
    /// </summary>
    [TestCase("left", "あと 3回")]
    [TestCase("both", "{0}と {1}")]
    public void ArgumentsAreFilledInWhenThereAreEnough(string key, string text) => Assert.That(texts.GetText(key, 3), Is.EqualTo(text));

    private static readonly TextDictionaryFile texts = new()
    {
        dic = new Dictionary<string, string> { ["hello"] = "こんにちは", ["left"] = "あと {0}回", ["both"] = "{0}と {1}" },
    };
}
