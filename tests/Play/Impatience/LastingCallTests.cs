/*
 * Checks that a call run by UnitResources, which outlasts its scene, neither keeps the screen
 * guarded after the way home nor loses its retry in a scene change.
 */
using Vivevu.Api;
using Vivevu.App;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Tests.Play.Impatience;

public class LastingCallTests
{
    [Test]
    public void AGuardOnALastingManagerEndsWithTheScene()
    {
        using var game = new TestGame(SceneName.Unit).ServerOff();
        var store = UnitResources.instance!;
        store.RunGuarded(StaticAPI.IEGetUserData(store));

        game.Until("もう一度").ServerOn().Tap("ホームへ").UntilScene(SceneName.Home);

        // The menu opens only if no guard is left on the screen.
        game.Wait(1).Tap("メニュー").UntilScene(SceneName.MenuList);
    }

    [Test]
    public void ALastingManagersCallCanBeTriedAgainDuringASceneChange()
    {
        using var game = new TestGame(SceneName.Unit).ServerOff();
        var store = UnitResources.instance!;
        var unit = UnitResources.getUserUnitData().Values.Last();
        store.Run(StaticAPI.IESetLikeUnit(store, unit, subId: 0));
        StaticFunctions.NextScene(SceneName.Profile);

        game.Wait(3).ServerOn().Tap("もう一度").UntilScene(SceneName.Profile);

        // The new id shows that the retried call went through.
        Assert.That(UserData.my_unit_id, Is.EqualTo(unit.getUnitBubbleID()));
    }
}
