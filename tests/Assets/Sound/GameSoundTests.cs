using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Tests.Play;
using Vivevu.Ui;

namespace Vivevu.Tests.Assets.Sound;

/// <summary>What a player hears on the way through the game.</summary>
public class GameSoundTests
{
    private const string HomeMusic = "BGM02_UI_HOME";

    [Test]
    public void EveryMenuSceneHasOnePieceOfMusic()
    {
        using var game = new TestGame();

        string[] scenes =
        [
            SceneName.Garden, SceneName.Unit, SceneName.MixingShop, SceneName.Friend, SceneName.Gacha, SceneName.MenuList,
            SceneName.Library, SceneName.Profile, SceneName.Shop, SceneName.Event, SceneName.Quiz, SceneName.Quest, SceneName.Title,
        ];

        foreach (var scene in scenes)
        {
            var before = MusicOf(game);
            game.Open(scene);
            Assert.That(MusicOf(game), Is.Not.EqualTo(before), scene);
        }
    }

    [Test]
    public void TheHomeMusicPlaysOnThroughTheScenesThatShareIt()
    {
        using var game = new TestGame();

        game.Tap("仲間").UntilScene(SceneName.Unit).Tap("メニュー").UntilScene(SceneName.MenuList).Back().UntilScene(SceneName.Home);
        game.Tap("プロフィール").UntilScene(SceneName.Profile).Tap("お供を かえる").UntilScene(SceneName.Unit).Wait(1);
        game.Back().UntilScene(SceneName.Profile);

        Assert.That(game.Sound.Played.Count(cue => cue == HomeMusic), Is.EqualTo(1));
        Assert.That(MusicOf(game), Is.EqualTo(HomeMusic));
    }

    [Test]
    public void AMinimisedGameIsSilentAndItsMusicGoesOnAfterwards()
    {
        using var game = new TestGame();

        Assert.That(PeakAfter(game.Do("window away")), Is.Zero);
        Assert.That(PeakAfter(game.Do("window back")), Is.GreaterThan(0.05));
        Assert.That(game.Sound.Played.Count(cue => cue == HomeMusic), Is.EqualTo(1));
    }

    [Test]
    public void VolumeSlidersPlayASampleAndTheBackKeyClicks()
    {
        using var game = new TestGame(SceneName.MenuList);
        game.Tap("設定").Until("ボイス").Wait(1);
        var sliders = game.World.Scenes.Stage.All<GameSlider>().ToArray();
        (sliders[1].Name, sliders[2].Name) = ("effects", "voices");

        Assert.That(Heard(game, () => game.Tap("effects")), Is.EqualTo(["ALL_BUTTON"]));
        Assert.That(Heard(game, () => game.Tap("voices")), Is.EqualTo(["VOICE_001_0002"]));
        game.Back().Wait(1);
        Assert.That(Heard(game, () => game.Back()), Is.EqualTo(["ALL_BUTTON"]));
    }

    private static string MusicOf(TestGame game) => game.Sound.Playing.Single(cue => cue.StartsWith("BGM", StringComparison.Ordinal));

    private static string[] Heard(TestGame game, Action act)
    {
        var before = game.Sound.Played.Count;
        act();
        return [.. game.Sound.Played.Skip(before)];
    }

    // The first stretch holds the short fade.
    private static float PeakAfter(TestGame game)
    {
        var samples = new float[Mixer.Rate];
        game.Sound.Mix(samples);
        game.Sound.Mix(samples);
        return samples.Max(Math.Abs);
    }
}
