using System.Collections;
using System.Diagnostics;
using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Stories;

namespace Vivevu.Play.Bench;

/// <summary>Goes through all scenes again and again, and notes how long the changes take and what the process holds.</summary>
internal sealed class RoundsMeasure(MeasuredGame game, MeasureWindow window)
{
    private static readonly string[] scenes =
    [
        SceneName.Quest, SceneName.Puzzle, SceneName.Story, SceneName.Unit, SceneName.Gacha, SceneName.Shop, SceneName.Garden,
        SceneName.MixingShop, SceneName.Friend, SceneName.Profile, SceneName.Library, SceneName.Quiz, SceneName.MenuList,
        SceneName.Event, SceneName.Home,
    ];

    private readonly ScreenOpener opener = new(game.World);

    /// <summary>Seconds of the slowest change so far, first visits and the login included.</summary>
    public double SlowestChange => Math.Max(SlowestLogin, SlowestAfterLogin);

    /// <summary>The same for the way from the title to the home page alone.</summary>
    public double SlowestLogin { get; private set; }

    /// <summary>The same for all other changes.</summary>
    public double SlowestAfterLogin { get; private set; }

    /// <summary>Milliseconds of the longest frame during a change.</summary>
    public double LongestFrame { get; private set; }

    /// <summary>Logs in at the title, visits each scene, and tells the megabytes that the process then has in memory.</summary>
    public double GoRound()
    {
        if (game.World.Scenes.Current != SceneName.Title)
            Visit(SceneName.Title);

        game.World.Scenes.Lasting.Run(DirectLogin.Enter(game.World, SceneName.Home));
        SlowestLogin = Math.Max(SlowestLogin, Follow(SceneName.Home, opener.UntilScene(SceneName.Home)));

        foreach (var scene in scenes)
            Visit(scene);

        return Environment.WorkingSet / (1024.0 * 1024);
    }

    private void Visit(string scene) => SlowestAfterLogin = Math.Max(SlowestAfterLogin, Follow(scene, opener.Open(scene)));

    private double Follow(string scene, IEnumerable steps)
    {
        var seconds = 0.0;
        var frames = game.Record(() => seconds = Change(scene, steps) - PausesOf(scene));
        LongestFrame = Math.Max(LongestFrame, frames.Max(frame => frame.Milliseconds));
        window.Show(game.World);
        game.Play("wait 0.5");
        return seconds;
    }

    /// <summary>
    /// The seconds that a player waits beside the animations: a frame in which the cover stands still counts whole, one in which it
    /// moves counts with what it is late, and pictures count with what they would be late at sixty frames a second.
    /// </summary>
    private double Change(string scene, IEnumerable steps)
    {
        var sequence = SequenceManager.instance!;
        var (seconds, spare) = (0.0, 0.0);

        foreach (var _ in steps)
        {
            var isAnimation = sequence.fadeUI.isPlay || sequence.isPlayUX;
            var late = Time(game.Driver.Step) - GameTime.Step;
            seconds += Math.Max(late, 0) + (isAnimation ? 0 : GameTime.Step);

            // Frames follow each other without a rest here, which takes time from the threads that unpack the new scene's pictures.
            if (game.World.Scenes.Current == scene && SceneInitializeBase.instance is { isFinished: true })
                spare += Math.Max(-late, 0);
        }

        return seconds + Math.Max(Time(() => window.PaintWhole(game.World)) - spare, 0);
    }

    /// <summary>The fixed pauses of a change. They wait for nothing, and belong to its animation.</summary>
    private static double PausesOf(string scene)
        => SequenceManager.UnloadPause + (scene == SceneName.Story ? SceneInitializeStory.OpeningPause : 0);

    private static double Time(Action work)
    {
        var start = Stopwatch.GetTimestamp();
        work();
        return Stopwatch.GetElapsedTime(start).TotalSeconds;
    }
}
