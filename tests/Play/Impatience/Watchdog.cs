using Vivevu.Api;
using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Home.Presents;
using Vivevu.MixingShop;
using Vivevu.Player;
using Vivevu.Puzzle.Play;
using Vivevu.Server.Api;
using Vivevu.Server.Events;
using Vivevu.Stories;
using Vivevu.Ui;

namespace Vivevu.Tests.Play.Impatience;

/// <summary>What must hold whatever the player does: no error, time that runs, and the balances that the server has.</summary>
internal sealed class Watchdog(TestGame game)
{
    private const float LongestHalt = 3;

    // A skill's cut-in and movie stop the stage.
    private const float LongestStageHalt = 10;

    // A reply is handed to the routine that waits for it in the frame after it came.
    private const int FramesToTakeAReply = 2;

    private readonly Canvas canvas = new();
    private float halted;
    private float stageHalted;
    private float? stageTime;
    private int quietFrames;
    private bool staminaMayLag;

    // What a stage or a draw brings is fetched with the next scene; what a popup, a movie or the present box gives, when that closes.
    private bool FetchesLater => game.Scene is SceneName.Puzzle or SceneName.Gacha
        || TapGuard.IsScreenBusy
        || SequenceManager.instance!.fadeUI is { isPlay: true } or { Cover: > 0 }
        || game.Driver.Sight.Visible().Exists(node => node is GokurakuItemGetMovie or MypagePresentBox);

    /// <summary>A reply tells the time left until stamina is full, so one that a jump overtakes is behind until the next scene.</summary>
    public void NoteClockJump() => staminaMayLag |= API.IsReplyDue;

    public void CheckFrame()
    {
        CheckLog();
        staminaMayLag &= game.Scene != SceneName.Loading;
        quietFrames = API.IsReplyDue || SequenceManager.instance is null or { isLoading: true } ? 0 : quietFrames + 1;

        var mustRun = !TapGuard.IsScreenBusy && !StoryManager.isPlaying;
        halted = mustRun && game.World.Time.Scale == 0 ? halted + GameTime.Step : 0;

        if (halted > LongestHalt)
            throw new DriveException("Time stands still, and nothing shows why.");

        var time = mustRun && game.Scene == SceneName.Puzzle ? game.World.Root.Find<PazzleView>()?.Play.clock.Seconds : null;
        stageHalted = time is not null && time == stageTime ? stageHalted + GameTime.Step : 0;
        stageTime = time;

        if (stageHalted > LongestStageHalt)
            throw new DriveException("The stage stands still, and nothing shows why.");
    }

    public void CheckDrawing()
    {
        canvas.Begin(game.World.Root.Rect, 1);
        game.World.Draw(canvas);
        CheckLog();
    }

    /// <summary>Only for a server that is on. While a call runs or waits for another try, the game can't know its outcome.</summary>
    public void CheckBalances()
    {
        if (quietFrames < FramesToTakeAReply || game.Scene is SceneName.Splash or SceneName.Title)
            return;

        var account = game.Account;
        Balances.CompareCurrencies(account);
        Balances.CompareStamina(account, game.Now, staminaMayLag);

        if (FetchesLater)
            return;

        Balances.CompareItems(account);
        Balances.CompareUnits(account);
        Balances.CompareProgress(account);

        if (EventResources.Current is { } running && !EventResources.HasEnded && game.Scene is SceneName.Event or SceneName.Quest)
        {
            var row = game.Tables.Events.Single(row => row.Id == running.id);
            Balances.CompareEvent(running.type, EventCalendar.Look(row, account, new ServerTime(UnixDatetime.Clock.GetLocalNow())));
        }
    }

    private static void CheckLog()
    {
        if (LoggedErrors.Take() is [var error, ..])
            throw new DriveException($"Logged: {error}");
    }
}
