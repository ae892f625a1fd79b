using Vivevu.Assets;
using Vivevu.Stories;

namespace Vivevu.Tests.Stories;

public class StoryFileTests
{
    [TestCase("bg_0012.png", "bg_0012", AB_Category.Main)]
    [TestCase("stills/EV_0003.png", "EV_0003", AB_Category.Main)]
    [TestCase("a.b.png", "a.b", AB_Category.Chara)]
    public void PictureIsFoundByItsName(string name, string bundle, AB_Category category)
    {
        var file = (StoryFileManager.MySprite)StoryFileManager.FindAsset(new(name, StoryFileType.Texture))!;
        Assert.That((file.file, file.category), Is.EqualTo((bundle, category)));
    }

    [TestCase("x/adv_chara_x.prefab", AB_Category.Chara)]
    [TestCase("effect_x.prefab", AB_Category.Main)]
    [TestCase("effect_x", null)]
    public void OnlyTemplatesAreServedAsObjects(string name, AB_Category? category)
    {
        var file = StoryFileManager.FindAsset(new(name, StoryFileType.Object)) as StoryFileManager.MyTemplate;
        Assert.That(file?.category, Is.EqualTo(category));
    }

    [TestCase("コハゼ: before any story")]
    [TestCase("*Story1 t\n@dance コハゼ")]
    [TestCase("*Story1 t\nコハゼ angry: no such mood")]
    public void DamagedScriptIsRefused(string script) => Assert.Throws<FormatException>(() => ScenarioReader.Read(script));
}
