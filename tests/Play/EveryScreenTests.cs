using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Play;
using Vivevu.Ui;

namespace Vivevu.Tests.Play;

/// <summary>Each scene and template opens by its name alone, with nothing prepared for it. New ones join by their attribute.</summary>
public class EveryScreenTests
{
    private static IEnumerable<string> Scenes => ScreenOpener.Scenes.Keys.Order();

    private static IEnumerable<string> Templates => ScreenOpener.Templates.Keys.Order();

    [TestCaseSource(nameof(Scenes))]
    public void SceneOpens(string name)
    {
        using var game = new TestGame(name);
        Watch(game);
    }

    [TestCase(SceneName.Quest, 1, "BGM03_UI_QUEST01")]
    [TestCase(SceneName.Quest, 31, "BGM07_UI_QUEST03")]
    [TestCase(SceneName.Puzzle, 1, "BGM10_ST_INGAME01")]
    public void SceneThatChoosesItsMusicHasItAtOnce(string scene, int stage, string music)
    {
        using var game = new TestGame(scene, account =>
        {
            for (var cleared = 1; cleared < stage; cleared++)
                account.Stages.Record(cleared, 1, score: 0);
        });
        game.Until(() => game.Sound.IsPlaying(music));
    }

    [TestCaseSource(nameof(Templates))]
    public void TemplateOpens(string name)
    {
        var type = ScreenOpener.Templates[name];
        using var game = new TestGame(SceneOfFeature(type));

        if (ScreenOpener.NeedsSetup(name))
        {
            Assert.That(PopupManager.instance!.Templates.Make(name), Is.TypeOf(type));
            return;
        }

        if (type.IsAssignableTo(typeof(PopupBase)) || type.IsAssignableTo(typeof(SceneSubMenuBase)))
            game.Open(name);
        else
            game.World.Scenes.Stage.Add(PopupManager.instance!.Templates.Make(name)!).IsActive = true;

        Assert.That(game.Driver.Sight.Visible(), Has.Some.TypeOf(type));
        Watch(game);
    }

    /// <summary>A template may count on what its feature's scene has loaded; those of no scene open at home.</summary>
    private static string SceneOfFeature(Type template)
        => Scenes.FirstOrDefault(scene => ScreenOpener.NeedsPlayer(scene) && Feature(ScreenOpener.Scenes[scene]) == Feature(template))
            ?? SceneName.Home;

    private static string Feature(Type type) => type.Namespace!.Split('.')[1];

    /// <summary>Lets the screen run and draws it now and then. Whatever goes wrong is logged, which fails the test.</summary>
    private static void Watch(TestGame game)
    {
        var canvas = new Canvas();

        for (var look = 0; look < 3; look++)
        {
            game.Wait(0.5f);
            canvas.Begin(game.World.Root.Rect, 1);
            game.World.Draw(canvas);
        }
    }
}
