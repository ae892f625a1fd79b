/*
 * Checks that, once the event is entered, the exchange table gives that event's offers by ids
 * counted from 1.
 */
using Vivevu.Assets.Tables;
using Vivevu.Rules.Puzzle;
using Vivevu.Tests.Play;

namespace Vivevu.Tests.Events;

public class DropExchangeTableTests
{
    [Test]
    public void TheTableHoldsTheOffersOfTheRunningEventByTheirIds()
    {
        using var game = new TestGame();
        game.Enter(EventType.DropExchange);
        var table = EventDropExchangeTableManager.instance!;
        var offers = Enumerable.Range(1, table.GetDataCount()).Select(table.GetData).ToList();

        Assert.That(offers, Is.Not.Empty.And.All.Property("event_id").EqualTo(game.Event(EventType.DropExchange).Id));
        // The id after the last gives null, which shows that the ids have no further entry there.
        Assert.That(table.GetData(offers.Count + 1), Is.Null);
    }
}
