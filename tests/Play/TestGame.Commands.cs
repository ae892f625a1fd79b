using Vivevu.Engine;
using Vivevu.Play;

namespace Vivevu.Tests.Play;

internal sealed partial class TestGame
{
    private DriverSteps Steps => new(Driver);

    /// <summary>Plays any line of a drive: <c>Do("stage 12")</c>.</summary>
    public TestGame Do(string line) => Play(drive.Steps(line));

    /// <summary>Taps a text, a node's name or a place such as "375,300", as soon as a finger can reach it.</summary>
    public TestGame Tap(string what) => Play(Steps.Tap(what));

    /// <summary>Taps what shows now twice in a row, without waiting for the first tap's answer.</summary>
    public TestGame TapTwice(string what, float apart = 0)
    {
        var node = Driver.Sight.Find(what)[0];
        var place = node.ToWorld(node.Rect.Centre);
        Driver.Tap(place.X, place.Y).Wait(apart).Tap(place.X, place.Y);
        return this;
    }

    /// <summary>Ends the title's opening and taps the title.</summary>
    public TestGame TapTitle()
    {
        if (!Sees("はじめる"))
            Wait(0.5f).Tap("375,600").Until("はじめる").Wait(0.5f);

        return Tap("375,600");
    }

    public TestGame Hold(string what, float seconds) => Play(Steps.Hold(what, seconds));

    public TestGame Drag(string from, string to, float seconds = 0.3f) => Play(Steps.Drag(from, to, seconds));

    public TestGame Type(string text) => Play(Steps.Type(text));

    public TestGame Back() => Play(Steps.Back());

    public TestGame Wait(float seconds) => Play(Steps.Wait(seconds));

    public TestGame Until(string what, float seconds = 30) => Play(Steps.Until(what, seconds));

    public TestGame Until(Func<bool> isSo, float seconds = 30) => Play(DriverSteps.While(() => !isSo(), "It didn't happen", seconds));

    /// <summary>Plays on until a scene shows and nothing covers it any more.</summary>
    public TestGame UntilScene(string scene) => Play(new ScreenOpener(World).UntilScene(scene));

    public TestGame Expect(string what) => Play(Steps.Expect(what));

    public bool Sees(string what) => Driver.Sees(what);

    /// <summary>Opens a scene, a menu or a popup by its name.</summary>
    public TestGame Open(string name) => Do($"open {name}");

    /// <summary>Gives a reward as the tables write it: "prime", "money", "nakama:50", "pazzle:3".</summary>
    public TestGame Give(string reward, int count = 1) => Do($"give {reward} {count}");

    /// <summary>All stages before this one are cleared and their gates open. A map that is open doesn't change.</summary>
    public TestGame Reach(int stage) => Do($"reach {stage}");

    /// <summary>Moves the clock of game and server on: "+8h", "+30m", "+2d".</summary>
    public TestGame Clock(string time) => Do($"clock {time}");

    public TestGame ServerOff() => Do("server off");

    public TestGame ServerOn() => Do("server on");

    public TestGame ServerSlow(float seconds = 0.7f) => Do($"server slow {seconds}");

    /// <summary>The next call is carried out, but its reply never arrives.</summary>
    public TestGame ServerLossy() => Do("server lossy");

    /// <summary>Goes straight into a stage, without paying for it.</summary>
    public TestGame Stage(int stage) => Do($"stage {stage}");

    /// <summary>Taps through the stories and tutorial pages that show or are about to, giving this answer to each choice.</summary>
    public TestGame Read(int answer = 1) => Do($"read {answer}");

    public TestGame Shoot(int column, int row) => Do($"shoot {column},{row}");

    /// <summary>The automatic player plays the stage to its end.</summary>
    public TestGame Autoplay() => Do("autoplay");

    /// <summary>Uses up the stage's limit.</summary>
    public TestGame Lose() => Do("lose");
}
