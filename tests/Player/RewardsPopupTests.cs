/*
 * Shows one rewards popup with 2, 40, 3 and again 2 rewards, and compares the height its paper
 * takes each time.
 */
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules;
using Vivevu.Tests.Play;
using Vivevu.Ui;

namespace Vivevu.Tests.Player;

public class RewardsPopupTests
{
    [Test]
    public void ThePaperFollowsTheRewardsAndStaysOnTheScreen()
    {
        using var game = new TestGame();

        // The same popup is shown again and again, so it must shrink as well as grow.
        float[] heights = [HeightFor(2), HeightFor(40), HeightFor(3), HeightFor(2)];

        Assert.That(heights[2], Is.GreaterThan(heights[0]));
        Assert.That(heights[1], Is.InRange(heights[2], 1200));
        Assert.That(heights[3], Is.EqualTo(heights[0]));

        // Amounts run from 1 to count, so "2両" is on show for each count used here. The popup must
        // be gone before the next call, or that call would not start from a closed one.
        float HeightFor(int count)
        {
            var popup = PopupManager.Show<RewardsPopup>();
            popup.Show("ごほうび", [.. Enumerable.Range(1, count).Select(amount => new RewardItem(PresentType.CurrencyGame, 0, amount))]);
            game.Wait(1).Expect("2両");
            Assert.That(popup.Find<ScrollColumn>()!.All<Label>().Count(), Is.EqualTo(count));

            var height = popup.Paper.Size.Y;
            game.Back().Until(() => !popup.IsLive, seconds: 1);
            return height;
        }
    }
}
