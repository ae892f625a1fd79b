/*
 * Compares the cue enums with the sources in the sheet maker's folder, score files and effect
 * recipes, so that a cue without a source or a source without a cue fails.
 */
using Vivevu.Content;
using Vivevu.Content.Sound;
using Vivevu.Content.Sound.Effects;

namespace Vivevu.Tests.Content.Sound;

public class CueNameTests
{
    private static readonly string folder = Path.Combine(Project.FindRoot(TestContext.CurrentContext.TestDirectory), SheetMaker.Folder);

    [Test]
    public void EveryPieceOfMusicIsWritten()
    {
        var scores = Directory.GetFiles(Path.Combine(folder, "scores")).Select(Path.GetFileNameWithoutExtension).ToArray();

        Assert.That(scores, Is.EquivalentTo(Enum.GetNames<BGM_PACK00.Cue>()));
        // A subset is enough here, as the check above already ties the full list of scores to
        // BGM_PACK00.
        Assert.That(Enum.GetNames<BGM_PACK01.Cue>(), Is.SubsetOf(scores));
    }

    [TestCase("SE_PACK00", typeof(SE_PACK00.Cue))]
    [TestCase("SE_PACK01", typeof(SE_PACK01.Cue))]
    [TestCase("SE_AMBIENT_PACK00", typeof(SE_AMBIENT_PACK00.Cue))]
    public void EveryEffectHasItsRecipe(string sheet, Type cues)
    {
        var recipes = Recipe.Read(Path.Combine(folder, "effects.txt")).Where(recipe => recipe.Sheet == sheet).Select(recipe => recipe.Name);

        Assert.That(recipes, Is.EquivalentTo(Enum.GetNames(cues)));
    }
}
