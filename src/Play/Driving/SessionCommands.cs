/*
 * AddSession and AddWindow register commands whose handlers return the frames a drive plays. Those
 * that change the account do so on the local server as soon as they are called, and then return
 * RefreshPlayer, since the game holds its own copy of the player's data. The window, clock and
 * server commands are iterators instead: their change happens only once the drive starts to step
 * through them.
 */
using System.Collections;
using Vivevu.Api;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules;

namespace Vivevu.Play;

/// <summary>The commands of a drive that change what is around the game: the clock, the server and the player's account.</summary>
public static class SessionCommands
{
    public static void AddSession(this Drive drive, MovedClock clock, LocalServer server)
    {
        drive.Add("clock", words => MoveOn(clock, Drive.Word(words, 0)));
        drive.Add("server", words => Switch(server, words));
        drive.Add("give", words => Give(server, words));
        drive.Add("reach", words => Reach(server, Drive.Word(words, 0)));
        drive.Add("train", words => Train(server, (int)Drive.Number(words, 0, 1)));
        drive.Add("befriend", words => Befriend(server, Drive.Word(words, 0)));
    }

    /// <summary><c>window away</c> and <c>window back</c> tell the game that its window was minimised or restored.</summary>
    public static void AddWindow(this Drive drive) => drive.Add("window", words => PutAway(drive.Driver.World, Drive.Word(words, 0)));

    /// <summary>Lets the game fetch the player's data anew, as it does at every change of scene.</summary>
    public static IEnumerable RefreshPlayer()
    {
        // At the title there is nothing to refresh, and the login fetches everything.
        if (UnitResources.getUserUnitData().Count == 0 || API.instance is not { } api)
            return Array.Empty<object>();

        // The fetch runs as the API's own routine; the returned steps only wait for it to end.
        var refresh = api.Run(StaticAPI.IEMypageMaster(api));
        return DriverSteps.While(() => refresh.IsRunning, "The player's data didn't come");
    }

    /// <summary>
    /// A user_id of 0 means that no account exists yet, so each command that needs one stops here.
    /// </summary>
    private static long PlayerId => UserData.user_id != 0 ? UserData.user_id : throw new DriveException("There is no player yet.");

    private static IEnumerable PutAway(World world, string where)
    {
        // The word is checked before anything is assigned: "away" sets true, "back" sets false,
        // and any other leaves the window's state as it was.
        world.IsPutAway = where is "away" or "back" ? where == "away" : throw new DriveException("The window can be away or back.");
        yield break;
    }

    private static IEnumerable Give(LocalServer server, IReadOnlyList<string> words)
    {
        // The second word is the count, 1 if left out, and the reward is checked against the
        // server's own tables before the account is touched.
        var reward = RewardWords.Read(Drive.Word(words, 0), (int)Drive.Number(words, 1, 1), server.Accounts.Tables);
        server.Accounts.Give(PlayerId, reward);
        return RefreshPlayer();
    }

    private static IEnumerable Reach(LocalServer server, string number)
    {
        // One past the last stage is allowed: with 40 stages in the table, 1 to 41 pass, while 0
        // and 42 are refused.
        if (!int.TryParse(number, out var stage) || stage < 1 || stage > server.Accounts.Tables.Stage.dataStage.Count + 1)
            throw new DriveException($"\"{number}\" is no stage.");

        server.Accounts.Reach(PlayerId, stage);
        return RefreshPlayer();
    }

    private static IEnumerable Train(LocalServer server, int kind)
    {
        const int Bubbles = 1000;
        var table = server.Accounts.Tables.Unit;

        server.Accounts.Change(PlayerId, account =>
        {
            var unit = account.Units.List.Find(unit => unit.Kind == kind) ?? throw new DriveException($"The player has no unit {kind}.");
            // The unit's rarity picks the experience table and its own level limit the place in
            // it. This sets a total, so training again changes nothing here, whereas the bubbles
            // below grow by 1000 each time.
            unit.Exp = UnitLevels.MostExp(table.dataExp[table.dataMaster[kind].rare].lv_exp_total, unit.LevelMax);
            unit.BurstBubbles += Bubbles;
        });

        return RefreshPlayer();
    }

    private static IEnumerable Befriend(LocalServer server, string number)
    {
        // Only ids in the table of simulated players are accepted, so another real account can't
        // be befriended this way.
        if (!long.TryParse(number, out var player) || !server.Accounts.Tables.SimulatedPlayers.ContainsKey(player))
            throw new DriveException($"\"{number}\" is no simulated player.");

        server.Accounts.Befriend(PlayerId, player);
        return RefreshPlayer();
    }

    private static IEnumerable MoveOn(MovedClock clock, string time)
    {
        // The pattern takes off the plus sign and the last character: "+30m" leaves "30" as the
        // count and 'm' as the unit. Without the plus sign the word is refused.
        if (time is not ['+', .. var count, var unit] || !double.TryParse(count, out var number))
            throw new DriveException($"\"{time}\" is no time such as +8h, +30m or +2d.");

        clock.Pass(unit switch
        {
            's' => TimeSpan.FromSeconds(number),
            'm' => TimeSpan.FromMinutes(number),
            'h' => TimeSpan.FromHours(number),
            'd' => TimeSpan.FromDays(number),
            _ => throw new DriveException($"\"{unit}\" is none of s, m, h and d."),
        });

        yield break;
    }

    private static IEnumerable Switch(LocalServer server, IReadOnlyList<string> words)
    {
        // A call that is on its way gets its reply, however fast the machine is.
        PendingWork.WaitForAll();

        switch (words)
        {
            // Undoes all the other modes: it opens the server, drops the delay and calls off a
            // loss that is still pending.
            case ["on"]:
                server.Open();
                API.instance!.ReplyDelay = 0;
                API.instance.LosesNextReply = false;
                break;
            case ["off"]:
                server.Close();
                break;
            // Opens the server too, so it also works straight after "off". The delay is 0.7 unless
            // a number follows, and lasts until "on" or another "slow".
            case ["slow", ..]:
                server.Open();
                API.instance!.ReplyDelay = Drive.Number(words, 1, 0.7f);
                break;
            case ["lossy"]:
                API.instance!.LosesNextReply = true;
                break;
            default:
                throw new DriveException("The server can be on, off, slow or lossy.");
        }

        yield break;
    }
}
