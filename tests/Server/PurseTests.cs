using Vivevu.Server.Player;

namespace Vivevu.Tests.Server;

public class PurseTests
{
    // The purse holds 30 free and 50 bought フェンディア.
    [TestCase(20, true, 10, 50)]
    [TestCase(45, true, 0, 35)]
    [TestCase(80, true, 0, 0)]
    [TestCase(81, false, 30, 50)]
    [TestCase(-1, false, 30, 50)]
    public void FreePartIsSpentFirst(int price, bool isPaid, int free, int bought)
    {
        var purse = new Purse { Free = 30, Bought = 50 };
        Assert.That((purse.Pay(price), purse.Free, purse.Bought), Is.EqualTo((isPaid, free, bought)));
    }

    [TestCase(50, true, 0)]
    [TestCase(51, false, 50)]
    public void PriceInBoughtCurrencyLeavesTheFreePart(int price, bool isPaid, int bought)
    {
        var purse = new Purse { Free = 30, Bought = 50 };
        Assert.That((purse.PayBought(price), purse.Free, purse.Bought), Is.EqualTo((isPaid, 30, bought)));
    }
}
