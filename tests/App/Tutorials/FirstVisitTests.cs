/*
 * Opens each place with its first visit still to come, reads what it tells, then restarts the game
 * and goes there again.
 */
using Vivevu.App;
using Vivevu.Stories;
using Vivevu.Tests.Play;
using static Vivevu.App.Tutorial.MenuID;

namespace Vivevu.Tests.App;

public class FirstVisitTests
{
    [TestCase(UnitTop, SceneName.Unit)]
    [TestCase(UnitReinforce, SceneName.Unit, "open Unit_01_Reinforce_new")]
    [TestCase(UnitChangeItem, SceneName.Unit, "tap 交換")]
    [TestCase(MissionTree, SceneName.Unit, "open Unit_30_MissionTree")]
    [TestCase(Tutorial.MenuID.Gacha, SceneName.Gacha)]
    [TestCase(Tutorial.MenuID.Shop, SceneName.Shop)]
    [TestCase(GoldFishTop, SceneName.Garden)]
    [TestCase(Gokuraku, SceneName.MixingShop)]
    [TestCase(Tutorial.MenuID.Library, SceneName.Library)]
    [TestCase(Hanafuda, SceneName.Library, "open Library_07_Hanafuda")]
    public void PlaceExplainsItselfAtTheFirstVisitAndNeverAgain(Tutorial.MenuID place, string scene, string? wayOn = null)
    {
        // One bit per place, set once it has explained itself: for value 3, ~(1 << 3) is -9 and
        // leaves only that one open, and reading it makes -1, all bits set.
        using var game = new TestGame(SceneName.Home, account => account.Tutorials.Menu = ~(1 << (int)place));
        Visit();
        Assert.That(StoryManager.isPlaying);

        game.Read().Wait(1);
        Assert.That(game.Account.Tutorials.Menu, Is.EqualTo(-1));

        game.Restart();
        Visit();
        Assert.That((StoryManager.isPlaying, game.Sees("あそびかた")), Is.EqualTo((false, false)));

        void Visit()
        {
            game.Open(scene).Wait(1);

            if (wayOn is not null)
                game.Do(wayOn);

            // An explanation may start late, so the second visit counts as quiet only after three
            // seconds without one.
            game.Wait(3);
        }
    }
}
