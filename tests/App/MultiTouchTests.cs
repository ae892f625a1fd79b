/*
 * Checks that a second finger is noticed on the mission tree but neither before nor after it. Each
 * check places the finger anew and looks 0.1 seconds later whether the input still holds it.
 */
using Vivevu.App;
using Vivevu.Tests.Play;

namespace Vivevu.Tests.App;

public class MultiTouchTests
{
    [Test]
    public void SecondFingerCountsOnlyOnTheMissionTree()
    {
        using var game = new TestGame(SceneName.Unit);
        Assert.That(Notices(), Is.False);

        game.Open("Unit_30_MissionTree");
        Assert.That(Notices());

        game.Open("Unit_00_Top");
        Assert.That(Notices(), Is.False);

        bool Notices()
        {
            game.World.Input.PlaceSecondFinger(new(10, 600));
            return game.Wait(0.1f).World.Input.SecondFinger is not null;
        }
    }
}
