/*
 * Plays a test game with seeded random taps, strokes, back keys, server troubles and clock jumps.
 * TapAround repeats Disturb, Act and Pause, and GoHome then works its way out by preferring what
 * looks like an exit. Choose picks what to tap from the targets that Target.On finds, and
 * PlayerActions carries it out, logs it and checks each frame. Both classes draw from one Random,
 * so an added, dropped or reordered draw in either changes all that follows for a seed.
 */
using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Stories;
using Vivevu.Ui;

namespace Vivevu.Tests.Play.Impatience;

/// <summary>
/// Somebody who taps what they see without waiting for anything, on a bad connection and with a clock that jumps.
/// They prefer what they have tried least, which takes them into every corner. The same seed gives the same log.
/// </summary>
internal sealed partial class ImpatientPlayer
{
    private const int MostStepsHome = 300;

    private static readonly string[] jumps = ["+3m", "+40m", "+5h", "+1d", "+4d", "+15d"];

    private readonly TestGame game;
    private readonly Random random;
    private readonly Dictionary<string, int> tries = [];

    public ImpatientPlayer(TestGame game, int seed, bool? tapsTwice = null)
    {
        (this.game, random) = (game, new Random(seed));
        Actions = new PlayerActions(game, random) { TapsTwice = tapsTwice };
    }

    public PlayerActions Actions { get; }

    /// <summary>
    /// The scene's name isn't enough: the fade must be over and the menu button reachable.
    /// Target.On lists only what a touch at its own centre would hit, so a popup lying over the
    /// button means that the player isn't home yet.
    /// </summary>
    private bool IsHome => game.Scene == SceneName.Home && !TapGuard.IsScreenBusy && !StoryManager.isPlaying
        && SequenceManager.instance is { fadeUI.isPlay: false } && Target.On(game).Exists(target => target.Words == "メニュー");

    public void TapAround(int steps)
    {
        for (var step = 0; step < steps; step++)
        {
            Disturb(percent: 11);
            Act();
            Pause();
        }
    }

    /// <summary>Taps something, waits for all that comes of it, and tells what it was.</summary>
    public string TapAndSee()
    {
        var target = Choose();
        Actions.Tap(target);
        Settle();
        return target.Name;
    }

    /// <summary>
    /// Look also restarts a game that has quit, and with the server on it compares the balances.
    /// </summary>
    public void MendConnection()
    {
        Actions.Server("on");
        Actions.Look();
    }

    /// <summary>With a sound server, the back key and the buttons that show must lead home from anywhere.</summary>
    public void GoHome()
    {
        // Exits get their own counts, so what TapAround wore out doesn't hold the player back
        // here.
        MendConnection();
        Dictionary<string, int> exits = [];

        // Steps go in fours: the back key, then three taps. From step 103 on, the last of each
        // four plays the board instead, for a stage that has to be played to its end.
        for (var step = 0; !IsHome; step++)
        {
            if (step == MostStepsHome)
                throw new DriveException("There is no way out.");

            if (step % 4 == 0)
                Actions.Back();
            else if (step % 4 == 3 && step > MostStepsHome / 3)
                Actions.PlayBoard(onLastBubble: random.Next(6) == 0);
            else
                Actions.Tap(Choose(exits, LikingAsExit));

            Actions.Wait(frames: 30);
            Actions.WaitOutChange();
            Actions.Look();
        }

        // The first match counts. A home button tried five times scores 30 / 6 = 5, as much as an
        // untried target that merely leaves.
        static double LikingAsExit(Target target)
            => target.Words is "ホーム" or "はい" or "閉じる" ? 30 : target.Leaves ? 5 : target.Answers ? 1 : 0.1;
    }

    private void Disturb(int percent)
    {
        // While the server is off, each step has a chance of one in four to bring it back, so an
        // outage lasts about four steps. The 3 percent ends slow and lossy spells, which
        // IsServerOff doesn't show.
        if (random.Next(100) < (Actions.IsServerOff ? 25 : 3))
            Actions.Server("on");

        if (random.Next(100) >= percent)
            return;

        // The bounds are shares of 44. At 11 percent, a step cuts the server off with a chance of
        // 2 in 100 and restarts the game with 1 in 400.
        switch (random.Next(44))
        {
            case < 8:
                Actions.Server("off");
                break;
            case < 20:
                Actions.Server("slow 0.7");
                break;
            case < 32:
                Actions.Do("server lossy");
                break;
            case < 40:
                Actions.JumpClock(jumps[random.Next(jumps.Length)]);
                break;
            case < 43:
                Actions.Do("window away");
                Actions.JumpClock(jumps[random.Next(jumps.Length)]);
                Actions.Do("window back");
                break;
            default:
                Actions.Restart();
                break;
        }
    }

    private void Act()
    {
        if (game.World.Input.Focus is not null && random.Next(2) == 0)
        {
            Actions.Type(random.Next(2) == 0 ? "こよい<b>" : "100216");
            return;
        }

        // Where the first case's condition fails, its numbers fall through to the next, so a
        // single tap has 50 in 100 away from a free board and 15 on it.
        switch (random.Next(100))
        {
            case < 35 when game.Scene == SceneName.Puzzle && !TapGuard.IsScreenBusy:
                Actions.PlayBoard(onLastBubble: random.Next(6) == 0);
                break;
            case < 50:
                Actions.Tap(Choose());
                break;
            case < 70:
                var twice = Choose();
                Actions.TapBoth(twice, twice);
                break;
            case < 80:
                Actions.TapBoth(Choose(), Choose());
                break;
            case < 83:
                Actions.Tap(Choose());
                Actions.Wait(random.Next(3));
                Actions.Back();
                break;
            case < 88:
                Actions.Back();
                break;
            case < 93:
                Actions.Tap(Anywhere());
                break;
            case < 95:
                // From and to are the same place, which makes this a long press.
                var held = Choose();
                Actions.Stroke(held, held.Place, frames: 40);
                break;
            default:
                Actions.Stroke(Anywhere(), Anywhere().Place, frames: random.Next(3, 20));
                break;
        }
    }

    private void Pause()
    {
        Actions.Wait(random.Next(4) == 0 ? random.Next(1, 12) : random.Next(20, 60));

        // Were every step spent on a change, little else would be seen.
        if (random.Next(4) > 0)
            Actions.WaitOutChange();

        Actions.Look();
    }

    /// <summary>
    /// Things that take no tap are still tried now and then, and exits seldom, or the player would
    /// leave each scene too soon.
    /// </summary>
    private Target Choose() => Choose(tries, target => !target.Answers ? 0.03 : target.Leaves ? 0.1 : 1);

    /// <summary>
    /// The score is a random share of liking / (1 + tries), so a target of liking 1 that was tried
    /// nine times stands level with an untried one of liking 0.1.
    /// </summary>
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

    /// <summary>
    /// It is built without Answers and skips the counts in Choose.
    /// </summary>
    private Target Anywhere() => new("anywhere", "", new Vector2(random.Next(750), random.Next(1334)));
}
