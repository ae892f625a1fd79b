using Vivevu.Assets.Sound;
using Vivevu.Stories;
using Vivevu.Tests.Play;

namespace Vivevu.Tests.Stories;

public sealed class StorySoundTests
{
    private const string Evening = "BGM32_ADV01", Merry = "BGM33_ADV02", Knock = "ADV_KNOCK";

    [Test]
    public void EffectIsAddedOnceAFrameAndItsPlayerGoesWithIt()
    {
        using var game = new TestGame();
        var sounds = Open(game, new StorySoundHost { MakeSource = SoundManager.MakeSource });
        void Play() => sounds.Play("Se", Knock, Data(sounds, Knock, SoundPlayMode.Add));

        Play();
        Play();
        game.Wait(0.05f);
        Play();
        Assert.That(game.Sound.Played, Has.Exactly(2).EqualTo(Knock));

        game.Wait(5);
        Assert.That(sounds.All<StorySoundPlayer>(), Is.Empty);
    }

    [Test]
    public void SameMusicGoesOnAndAnotherWaitsForItsFade()
    {
        using var game = new TestGame();
        var sounds = Open(game, new StorySoundHost { MakeSource = SoundManager.MakeSource, EnableFadeOnData = false });
        void Play(string cue) => sounds.Play("Bgm", "Bgm", Data(sounds, cue, SoundPlayMode.NotPlaySame), 0, fadeOutTime: 1);

        Play(Evening);
        game.Wait(0.5f);
        Play(Evening);
        Play(Merry);
        game.Wait(0.8f);
        Assert.That(game.Sound.Playing, Does.Contain(Evening).And.Not.Contain(Merry));

        game.Wait(0.6f);
        Assert.That(game.Sound.Playing, Does.Contain(Merry).And.Not.Contain(Evening));
        Assert.That(game.Sound.Played, Has.One.EqualTo(Evening));
    }

    [Test]
    public void NewLabelEndsTheOtherMusicAtOnceWhereCuesFadeThemselves()
    {
        using var game = new TestGame();
        var sounds = Open(game, new StorySoundHost { MakeSource = SoundManager.MakeSource });

        sounds.Play("Bgm", "a", Data(sounds, Evening, SoundPlayMode.Replay));
        sounds.Play("Bgm", "b", Data(sounds, Merry, SoundPlayMode.Replay), fadeOutTime: 5);
        game.Wait(0.3f);
        Assert.That(game.Sound.Playing, Does.Contain(Merry).And.Not.Contain(Evening));
    }

    [Test]
    public void VolumesMultiplyAndMusicStepsBackUnderAVoice()
    {
        using var game = new TestGame();
        var host = new StorySoundHost { MakeSource = SoundManager.MakeSource, IgnoreConfigMasterVolume = false, IgnoreDuckVolume = false };
        var sounds = Open(game, host);
        var music = sounds.GetGroupOrCreateIfMissing("Bgm");

        sounds.TaggedVolumes["far"] = 0.5f;
        sounds.SetGroupVolume("Bgm", 0.8f, fadeTime: 0.2f);
        sounds.Play("Voice", "long", Data(sounds, Evening, SoundPlayMode.Replay));
        game.Wait(2);
        Assert.That(music.GetVolume("far"), Is.EqualTo(0.2f).Within(0.001f));

        sounds.StopGroup("Voice", 0);
        game.Wait(2);
        Assert.That(music.GetVolume(""), Is.EqualTo(0.8f).Within(0.001f));
    }

    private static StorySoundManagerSystem Open(TestGame game, StorySoundHost host) => game.World.Root.Add(host).OnCreateSoundSystem();

    private static StorySoundData Data(StorySoundManagerSystem sounds, string cue, SoundPlayMode mode)
        => new(sounds.Host.FindAsset(StorySounds.FileOf(cue)), mode);
}
