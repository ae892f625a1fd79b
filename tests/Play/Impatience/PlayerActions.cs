using System.Reflection;
using Vivevu.Api;
using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Puzzle.Play;
using Vivevu.Rules.Puzzle;
using Vivevu.Stories;
using Vivevu.Ui;

namespace Vivevu.Tests.Play.Impatience;

/// <summary>All that a player can do, or have done to them. Each action is logged, and each frame is checked.</summary>
internal sealed class PlayerActions(TestGame game, Random random)
{
    // What the shortest stroke takes.
    private const int StrokeFrames = 2;

    private readonly Watchdog watchdog = new(game);
    private int frame;

    /// <summary>One line for each action, with its frame and scene.</summary>
    public List<string> Log { get; } = [];

    /// <summary>The scenes in which the player has tapped.</summary>
    public HashSet<string> ScenesSeen { get; } = [];

    public HashSet<string> TemplatesSeen { get; } = new(StringComparer.OrdinalIgnoreCase);

    public bool IsServerOff { get; private set; }

    public PazzleManager? Play => game.World.Root.Find<PazzleView>()?.Play;

    private Input Input => game.World.Input;

    private bool IsChanging => Input.FindAt(new Vector2(375, 667))?.Above<PopupBase>() is { } popup
        ? popup.isAnimation
        : TapGuard.IsScreenBusy || SequenceManager.instance is { fadeUI.isPlay: true };

    /// <summary>
    /// Each tap comes twice, 0.2 to 0.4 seconds apart. If false, the player only waits as long, so that both ways of tapping can be
    /// compared; if not set, they don't wait.
    /// </summary>
    public bool? TapsTwice { get; init; }

    public void Tap(Target target)
    {
        Stroke(target, target.Place, frames: 1);

        if (TapsTwice is not { } isTwice)
            return;

        Wait(random.Next(12, 25));

        if (isTwice)
            Stroke(target, target.Place, frames: 1);
        else
            Wait(StrokeFrames);
    }

    /// <summary>The second tap goes where the thing was before the first, whatever has come there since.</summary>
    public void TapBoth(Target first, Target second)
    {
        Tap(first);
        Wait(random.Next(12));
        Tap(second);
    }

    public void Stroke(Target from, Vector2 to, int frames)
    {
        Note($"{(frames == 1 ? "tap" : "stroke")} {from.Name} {from.Place.X:0},{from.Place.Y:0}");

        if (SequenceManager.instance is not { isLoading: true })
            ScenesSeen.Add(game.Scene);

        Input.PressPointer(from.Place);

        for (var moved = 1; moved <= frames; moved++)
        {
            Wait(1);
            Input.MovePointer(Vector2.Lerp(from.Place, to, (float)moved / frames));
        }

        Input.ReleasePointer(to);
        Wait(1);
    }

    public void Back()
    {
        Note("back");

        foreach (var _ in new DriverSteps(game.Driver).Back())
            Wait(1);
    }

    public void Type(string text)
    {
        Note($"type {text}");
        Input.Type(text);
    }

    /// <summary>Taps alone would seldom see a stage's end, so the automatic player helps for some seconds.</summary>
    public void PlayBoard(bool onLastBubble = false)
    {
        if (Play is not { } play)
            return;

        var isLast = onLastBubble && play.IsPlayersMove && play.rule.bubbleRest > 1;
        Note(isLast ? "play the last bubble" : "play");

        if (isLast)
            play.rule.AddBubbleRest(1 - play.rule.bubbleRest, reload: false);

        var expert = new AutoPlayer(play);

        for (var left = 400; left > 0 && !TapGuard.IsScreenBusy && !StoryManager.isPlaying && play.phase < Phase.Continue; left--)
        {
            expert.Move();
            Wait(1);
        }
    }

    public void Server(string state)
    {
        IsServerOff = state == "off";
        Do($"server {state}");
    }

    public void JumpClock(string time)
    {
        watchdog.NoteClockJump();
        Do($"clock {time}");
    }

    /// <summary>Plays a line of a drive.</summary>
    public void Do(string line)
    {
        Note(line);
        game.Do(line);
    }

    /// <summary>The program ends, whatever it is doing, and starts again.</summary>
    public void Restart()
    {
        Server("on");
        Note("restart");
        game.Restart(SceneName.Splash);
        Tap(new Target("splash", "", new Vector2(375, 667)));
        game.Until(() => API.instance is not null);
    }

    public void WaitOutChange()
    {
        for (var left = 300; left > 0 && !game.HasQuit && IsChanging; left--)
            Wait(1);
    }

    public void Wait(int frames)
    {
        for (; frames > 0 && !game.HasQuit; frames--, frame++)
        {
            game.Driver.Step();
            watchdog.CheckFrame();
        }
    }

    /// <summary>The checks that cost too much for every frame.</summary>
    public void Look()
    {
        if (game.HasQuit)
            Restart();

        watchdog.CheckDrawing();

        if (!IsServerOff)
            watchdog.CheckBalances();

        foreach (var node in game.Driver.Sight.Visible())
        {
            var templates = node.GetType().GetCustomAttributes<TemplateAttribute>().Select(template => template.Name);
            TemplatesSeen.UnionWith(node is PopupBase ? [node.Name] : templates);
        }
    }

    public void Note(string action) => Log.Add($"{frame} {game.Scene} [{UserData.currency_game}] {action}");
}
