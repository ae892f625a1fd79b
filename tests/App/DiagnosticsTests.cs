/*
 * Exercises three debugging tools in a running game: the console that collects warnings, the
 * button that opens the command panel, and the sound test. Each test opens its tool as a scene of
 * its own name and then works it through taps, the back key and waiting.
 */
using Vivevu.App;
using Vivevu.Assets.Sound;
using Vivevu.Engine;
using Vivevu.Tests.Play;

namespace Vivevu.Tests.App;

public class DiagnosticsTests
{
    [Test]
    public void ConsoleKeepsTheNewestEntriesAcrossScenesAndTellsWhenTheyAreTooLong()
    {
        using var game = new TestGame();
        var console = game.Open("Debug_Console").Find<ScreenConsole>();

        // Of these 128 entries, [0] must be gone and [127] still there after the change of scene,
        // so the oldest gives way first.
        for (var i = 0; i < 128; i++)
            Faults.Warn($"[{i}]");

        game.Open(SceneName.Shop);
        Assert.That(console.Text, Does.StartWith("<color=#ffff00>[1]</color>\n\n").And.Contain("[127]"));
        Assert.That(console.Find<ScrollView>()!.VerticalPosition, Is.Zero.Within(0.01f));

        Faults.Warn(new string('x', 16000));
        game.Until("※文字列表示領域超過※").Tap("消去");
        Assert.That(console.Text, Is.Empty);
    }

    [Test]
    public void CommandButtonShowsForTwoSecondsAfterAReturn()
    {
        using var game = new TestGame();
        var command = game.Open("Debug_Command").Find<DebugCommand>();
        Assert.That(Return().Sees("rtBtn"), Is.False, "the panel is open already");

        game.Wait(0.3f).Back().Wait(0.3f);
        Assert.That(command.IsOpen, Is.False);
        // The button is still there 1.8 seconds after the return and gone at 2.1, which brackets
        // the two seconds.
        Assert.That(Return().Wait(1.8f).Expect("rtBtn").Wait(0.3f).Sees("rtBtn"), Is.False);

        Return().Tap("rtBtn");
        Assert.That(command.IsOpen);

        TestGame Return() => game.Do("window away").Do("window back");
    }

    [Test]
    public void SoundTestWrapsAroundItsListsAndGivesTheMusicBack()
    {
        using var game = new TestGame();
        var sound = SoundManager.instance!;
        var music = sound.currentBgmCurName;
        var popup = game.Open("Debug_SoundTest").Find<PopupSoundTest>();
        // The name of the music was read before the sound test opened. By now no music may be
        // current.
        Assert.That((music, sound.currentBgmCurName), Is.EqualTo((SceneInitializeBase.instance!.bgmCue.ToString(), (string?)null)));

        // One step back from the first sound lands on the last.
        game.Tap("previous1");
        Assert.That(game.Sound.Played[^1], Is.EqualTo(popup.dropSE.options[^1]));

        // Back and forth again ends at the first piece, by way of the last.
        game.Tap("previous0").Tap("next0");
        Assert.That(sound.currentBgmCurName, Is.EqualTo(popup.dropBGM.options[0]));

        game.Tap("play2").Back().Wait(2);
        Assert.That(game.Sound.Playing, Does.Contain(music).And.Not.Contain(popup.dropAmbient.options[0]));
    }
}
