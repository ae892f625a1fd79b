/*
 * Checks that the pause popup holds the game while it is open, and that only one of its choices
 * lets go. The hold is the static isPause, which outlives the popup and the world.
 */
using Vivevu.Engine;
using Vivevu.Puzzle.Popups;
using Vivevu.Ui;

namespace Vivevu.Tests.Puzzle;

public class PausePopupTests
{
    [TestCase("つづける", false)]
    [TestCase("やめる", true)]
    [TestCase("もういちど", true)]
    public void OnlyGoingOnLetsTheGameRun(string choice, bool isHeld)
    {
        using var world = new World();
        var driver = new Driver(world);
        var popups = world.Root.Add(new PopupManager());

        popups.Open("Pazzle_Pause", out _);
        driver.Wait(0.5f);
        Assert.That(PopupPazzlePause.isPause);

        driver.Tap(choice);
        driver.Wait(0.5f);
        Assert.That(popups.IsOpen(), Is.False);
        // The popup is closed in all three cases, but leaving or starting again keeps the game
        // held.
        Assert.That(PopupPazzlePause.isPause, Is.EqualTo(isHeld));
        // The flag is shared by the whole process, so it is cleared for the tests that follow.
        PopupPazzlePause.SetPauseOff();
    }
}
