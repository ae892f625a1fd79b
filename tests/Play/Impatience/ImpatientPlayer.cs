using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Puzzle.Play;
using Vivevu.Rules.Puzzle;
using Vivevu.Stories;
using Vivevu.Ui;

namespace Vivevu.Tests.Play.Impatience;

/// <summary>
/// Somebody who taps what they see without waiting for anything, on a bad line and with a clock that jumps.
/// They prefer what they have tried least, which takes them into every corner. The same seed gives the same diary.
/// </summary>
internal sealed class ImpatientPlayer(TestGame game, int seed)
{
    private const int MostStepsHome = 300;

    private static readonly string[] jumps = ["+3m", "+40m", "+5h", "+1d", "+4d", "+15d"];

    private readonly Random random = new(seed);
    private readonly Watchdog watchdog = new(game);
    private readonly Dictionary<string, int> tries = [];
    private bool isServerOff;
    private int frame;

    /// <summary>One line for each thing done, with its frame and scene.</summary>
    public List<string> Diary { get; } = [];

    public HashSet<string> ScenesSeen { get; } = [];

    private Input Input => game.World.Input;

    private bool IsChanging => Input.FindAt(new Vector2(375, 667))?.Above<PopupBase>() is { } popup
        ? popup.isAnimation
        : TapGuard.IsScreenBusy || SequenceManager.instance!.fadeUI.isPlay;

    private bool IsHome => game.Scene == SceneName.Home && !TapGuard.IsScreenBusy && !StoryManager.isPlaying
        && SequenceManager.instance is { fadeUI.isPlay: false } && Target.On(game).Exists(target => target.Words == "メニュー");

    public void Rampage(int steps)
    {
        for (var step = 0; step < steps; step++)
        {
            Misfortune();
            Act();
            Pause();
        }
    }

    /// <summary>The line is sound again.</summary>
    public void Rest()
    {
        Server("on");
        Look();
    }

    /// <summary>With a sound server, the back key and the buttons that show must lead home from anywhere.</summary>
    public void GoHome()
    {
        Rest();
        Dictionary<string, int> exits = [];

        for (var step = 0; !IsHome; step++)
        {
            if (step == MostStepsHome)
                throw new DriveException("There is no way out.");

            if (step % 4 == 0)
                Back();
            else if (step % 4 == 3 && step > MostStepsHome / 3)
                PlayBoard();
            else
                Tap(Choose(exits, target => target.Words is "ホーム" or "はい" or "閉じる" ? 30 : target.Leaves ? 5 : target.Answers ? 1 : 0.1));

            Wait(frames: 30);
            WaitOutChange();
            Look();
        }
    }

    private void Misfortune()
    {
        switch (random.Next(100))
        {
            case < 25 when isServerOff:
            case < 3:
                Server("on");
                break;
            case 30 or 31:
                Server("off");
                break;
            case 32 or 33 or 34:
                Server("slow 0.7");
                break;
            case 35 or 36 or 37:
                Do("server lossy");
                break;
            case 38 or 39:
                Do($"clock {jumps[random.Next(jumps.Length)]}");
                break;
        }
    }

    private void Act()
    {
        if (Input.Focus is not null && random.Next(2) == 0)
        {
            Note("type");
            Input.Type(random.Next(2) == 0 ? "こよい<b>" : "100216");
            return;
        }

        switch (random.Next(100))
        {
            case < 35 when game.Scene == SceneName.Puzzle && !TapGuard.IsScreenBusy:
                PlayBoard();
                break;
            case < 50:
                Tap(Choose());
                break;
            case < 70:
                var twice = Choose();
                TapBoth(twice, twice);
                break;
            case < 80:
                TapBoth(Choose(), Choose());
                break;
            case < 83:
                Tap(Choose());
                Wait(random.Next(3));
                Back();
                break;
            case < 88:
                Back();
                break;
            case < 93:
                Tap(Anywhere());
                break;
            case < 95:
                var held = Choose();
                Stroke(held, held.Place, frames: 40);
                break;
            default:
                Stroke(Anywhere(), Anywhere().Place, frames: random.Next(3, 20));
                break;
        }
    }

    private void Pause()
    {
        Wait(random.Next(4) == 0 ? random.Next(1, 12) : random.Next(20, 60));

        // Were every step spent on a change, little else would be seen.
        if (random.Next(4) > 0)
            WaitOutChange();

        Look();
    }

    private void Look()
    {
        if (game.HasQuit)
        {
            Server("on");
            Note("restart");
            game.Restart(SceneName.Title);
        }

        if (!isServerOff)
            watchdog.CheckBalances();
    }

    private Target Choose() => Choose(tries, target => !target.Answers ? 0.03 : target.Leaves ? 0.1 : 1);

    private Target Choose(Dictionary<string, int> tried, Func<Target, double> liking)
    {
        var targets = Target.On(game);

        if (targets.Count == 0)
            return Anywhere();

        // A long list counts as one thing, so that the buttons around it get their turn.
        var kind = targets.GroupBy(target => $"{game.Scene}/{target.Name}")
            .MaxBy(kind => random.NextDouble() * liking(kind.First()) / (1 + tried.GetValueOrDefault(kind.Key)))!;

        tried[kind.Key] = tried.GetValueOrDefault(kind.Key) + 1;
        return kind.ElementAt(random.Next(kind.Count()));
    }

    private Target Anywhere() => new("anywhere", "", new Vector2(random.Next(750), random.Next(1334)));

    private void Tap(Target target) => Stroke(target, target.Place, frames: 1);

    /// <summary>The second tap goes where the thing was before the first, whatever has come there since.</summary>
    private void TapBoth(Target first, Target second)
    {
        Tap(first);
        Wait(random.Next(12));
        Tap(second);
    }

    private void Stroke(Target from, Vector2 to, int frames)
    {
        Note($"{(frames == 1 ? "tap" : "stroke")} {from.Name} {from.Place.X:0},{from.Place.Y:0}");
        Input.PressPointer(from.Place);

        for (var moved = 1; moved <= frames; moved++)
        {
            Wait(1);
            Input.MovePointer(Vector2.Lerp(from.Place, to, (float)moved / frames));
        }

        Input.ReleasePointer(to);
        Wait(1);
    }

    private void Back()
    {
        Note("back");

        foreach (var _ in new DriverSteps(game.Driver).Back())
            Wait(1);
    }

    /// <summary>Taps alone would seldom see a stage's end, so now and then they play well, or on their last bubble.</summary>
    private void PlayBoard()
    {
        if (game.World.Root.Find<PazzleView>()?.Play is not { } play)
            return;

        var isLast = random.Next(6) == 0 && play.IsPlayersMove && play.rule.bubbleRest > 1;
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

    private void WaitOutChange()
    {
        for (var left = 300; left > 0 && !game.HasQuit && IsChanging; left--)
            Wait(1);
    }

    private void Wait(int frames)
    {
        for (; frames > 0 && !game.HasQuit; frames--, frame++)
        {
            game.Driver.Step();
            watchdog.CheckFrame();

            if (!SequenceManager.instance!.isLoading)
                ScenesSeen.Add(game.Scene);
        }
    }

    private void Server(string state)
    {
        isServerOff = state == "off";
        Do($"server {state}");
    }

    private void Do(string line)
    {
        Note(line);
        game.Do(line);
    }

    private void Note(string deed) => Diary.Add($"{frame} {game.Scene} [{UserData.currency_game}] {deed}");
}
