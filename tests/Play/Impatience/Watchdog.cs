using Vivevu.Api;
using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules;
using Vivevu.Stories;
using Vivevu.Ui;

namespace Vivevu.Tests.Play.Impatience;

/// <summary>What must hold whatever the player does: no error, time that runs, and the balances that the server has.</summary>
internal sealed class Watchdog(TestGame game)
{
    private const float LongestHalt = 3;

    // A reply is handed to the routine that waits for it in the frame after it came.
    private const int FramesToTakeAReply = 2;

    private float halted;
    private int quietFrames;

    public void CheckFrame()
    {
        if (LoggedErrors.Take() is [var error, ..])
            throw new DriveException($"Logged: {error}");

        quietFrames = API.IsReplyDue || SequenceManager.instance!.isLoading ? 0 : quietFrames + 1;

        var mayHalt = TapGuard.IsScreenBusy || StoryManager.isPlaying;
        halted = game.World.Time.Scale == 0 && !mayHalt ? halted + GameTime.Step : 0;

        if (halted > LongestHalt)
            throw new DriveException("Time stands still, and nothing shows why.");
    }

    /// <summary>Only for a server that is on. While a call runs or waits for another try, the game can't know its outcome.</summary>
    public void CheckBalances()
    {
        if (quietFrames < FramesToTakeAReply || game.Scene is SceneName.Splash or SceneName.Title)
            return;

        var account = game.Account;
        Compare("coins", UserData.currency_game, account.Purse.Coins);
        Compare("free premium currency", UserData.currency_prime_free, account.Purse.Free);
        Compare("bought premium currency", UserData.currency_prime_buy, account.Purse.Bought);
        UserData.StaminaUpdate();
        Compare("stamina", UserData.stamina, account.Stamina.PointsAt(game.Now, UserData.stamina_max));

        // What is won is often fetched only with the next scene, so units and items are compared where they are spent.
        if (TapGuard.IsScreenBusy || game.Scene is not (SceneName.Unit or SceneName.Quest or SceneName.Garden or SceneName.Library))
            return;

        Compare("units", UnitResources.getUserUnitData().Count, account.Units.List.Count);

        foreach (var (kind, stacks) in account.Items.Kinds)
        {
            var type = (ItemResources.Type)(kind - PresentType.ItemPazzle);

            foreach (var (id, stack) in stacks)
                Compare($"of {type} {id}", ItemResources.instance!.GetItemNum(type, id), stack.Count);
        }
    }

    private static void Compare(string what, long ofGame, long ofServer)
    {
        if (ofGame != ofServer)
            throw new DriveException($"The game has {ofGame} {what}, the server {ofServer}.");
    }
}
