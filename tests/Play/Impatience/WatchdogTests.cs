/*
 * Plants one fault or one difference at a time in a game and expects the DriveException that names
 * it. Each dictionary's key is both the test case's name and the words that the message must
 * contain, so a reworded complaint needs its key changed too. Differences are found by
 * PlayerActions.Look, faults by waiting and then going home.
 */
using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Puzzle.Play;
using Vivevu.Rules;
using Vivevu.Rules.Puzzle;
using Vivevu.Server.Player;
using Vivevu.Ui;

namespace Vivevu.Tests.Play.Impatience;

/// <summary>A clean run means something only if each kind of fault would have been noticed.</summary>
public class WatchdogTests
{
    private const int ClearLoop = 3;

    // Changes on the server that the game doesn't hear of, by the words of the complaint.
    private static readonly Dictionary<string, Action<Account>> differences = new()
    {
        ["coins"] = account => account.Purse.Coins++,
        ["free premium"] = account => account.Purse.Free++,
        ["bought premium"] = account => account.Purse.Bought++,
        ["stamina"] = account => account.Stamina.Points++,
        ["of Material 1"] = account => account.Items.Add(PresentType.ItemMaterial, 1, 1, now: 1),
        ["of Event 1"] = account => account.Items.Kinds.Remove(PresentType.Event),
        ["units"] = account => account.Units.List.RemoveAt(account.Units.List.Count - 1),
        ["experience of unit"] = account => account.Units.List[0].Exp++,
        ["level cap"] = account => account.Units.List[0].LevelMax++,
        ["partner"] = account => account.Units.Party = account.Units.Party with { Partner = account.Units.List[^1].Id },
        ["rank experience"] = account => account.RankExp++,
        ["stars"] = account => account.Stages.Record(1, stars: 2, score: 0),
        ["points in ClearLoop"] = account => account.Events.For(ClearLoop, run: 0).NewPoints++,
    };

    /// <summary>
    /// The first three are caught by the checks of Watchdog. The last is a guard whose wait never
    /// ends, which only GoHome's limit of steps can tell.
    /// </summary>
    private static readonly Dictionary<string, Action<TestGame>> faults = new()
    {
        ["Logged: There is no picture"] = game => game.World.Scenes.Stage.Add(new Sprite("buton")),
        ["Time stands still"] = game => game.World.Time.Scale = 0,
        ["The stage stands still"] = game => game.Stage(2).Do("turn").Find<PazzleView>().IsStopped = true,
        ["no way out"] = game => game.World.Root.RunGuarded(Enumerable.Repeat(Wait.Until(() => false), 1).GetEnumerator()),
    };

    private static IEnumerable<string> Differences => differences.Keys;

    private static IEnumerable<string> Complaints => faults.Keys;

    [TestCaseSource(nameof(Differences))]
    public void NoticesADifferenceFromTheServer(string words)
    {
        // The account needs an event item and another unit, or taking them away would make no
        // difference.
        using var game = new TestGame().Give("event:1").Give("nakama:44");
        StaticFunctions.SetEventType((int)EventType.ClearLoop);
        var actions = new PlayerActions(game.Open(SceneName.Event), new Random(1));
        actions.Wait(frames: 30);
        // This look must pass, which shows that game and server agreed before the change. The wait
        // before it gives replies time to be taken in, since balances are compared only after some
        // quiet frames.
        actions.Look();

        game.Server.Accounts.Change(UserData.user_id, differences[words]);

        Assert.That(actions.Look, Throws.TypeOf<DriveException>().With.Message.Contains(words));
    }

    [TestCaseSource(nameof(Complaints))]
    public void NoticesAFault(string words)
    {
        using var game = new TestGame(SceneName.MenuList);
        var player = new ImpatientPlayer(game, seed: 1);
        faults[words](game);

        Assert.That(WaitAndGoHome, Throws.TypeOf<DriveException>().With.Message.Contains(words));

        void WaitAndGoHome()
        {
            // These 900 frames are 15 seconds, longer than the 10 that Watchdog allows a stage to
            // stand still.
            player.Actions.Wait(frames: 15 * 60);
            player.GoHome();
        }
    }
}
