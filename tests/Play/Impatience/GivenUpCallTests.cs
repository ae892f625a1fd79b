/*
 * Gives up a guarded call that runs on UnitResources instead of on the scene, by going home, and
 * checks that the game still takes taps afterwards.
 */
using Vivevu.Api;
using Vivevu.App;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Tests.Play.Impatience;

public class GivenUpCallTests
{
    [Test]
    public void AGuardOnALastingManagerEndsWithTheScene()
    {
        using var game = new TestGame(SceneName.Unit).ServerOff();
        var store = UnitResources.instance!;
        store.RunGuarded(StaticAPI.IEGetUserData(store));

        game.Until("もう一度").ServerOn().Tap("ホームへ").UntilScene(SceneName.Home);

        // Reaching one more scene by a tap shows that the guard no longer blocks the screen.
        game.Wait(1).Tap("メニュー").UntilScene(SceneName.MenuList);
    }
}
