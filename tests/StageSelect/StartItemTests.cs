using Vivevu.StageSelect;

namespace Vivevu.Tests.StageSelect;

public class StartItemTests
{
    // Four places with what the player owns; then what lands in the stage when everything is tapped once.
    [TestCase("5 6 7 8", "5 6 7 8", 0, new[] { 5, 6, 7, 8 }, TestName = "Owned items come along")]
    [TestCase("5 6 0 8", "5 8", 0, new[] { 5, 8 }, TestName = "Empty places and items that nobody owns can't be taken")]
    [TestCase("5 6 7 8", "6", 100, new[] { 5, 6 }, TestName = "The first item can be rented for its exact price")]
    [TestCase("5 6 7 8", "6", 99, new[] { 6 }, TestName = "A player who can't pay rents nothing")]
    [TestCase("5 5 7 8", "5 8", 0, new[] { 5, 0, 8 }, TestName = "One item in two places is taken once")]
    public void PlayerTakesWhatTheyHave(string places, string owned, long coins, int[] taken)
    {
        var items = new StartItems(Numbers(places), id => Numbers(owned).Count(one => one == id), rental: 100, coins);

        for (var place = 0; place < 4; place++)
            items.Toggle(place);

        Assert.That(items.Chosen, Is.EqualTo(taken));
    }

    [Test]
    public void SecondTapLeavesAnItemBehind()
    {
        var items = new StartItems([5, 6], _ => 3, 0, 0);
        items.Toggle(0);
        items.Toggle(1);
        items.Toggle(0);
        Assert.That(items.Chosen, Is.EqualTo(new[] { 0, 6 }));
    }

    private static int[] Numbers(string text) => [.. text.Split(' ').Select(int.Parse)];
}
