using Vivevu.Home.Presents;
using Vivevu.Rules;
using Vivevu.Rules.Features;
using Vivevu.Server.Home;

namespace Vivevu.Tests.Home;

public class PresentListTests
{
    private const long Now = 1_000_000;
    private const long TwoDays = 172_800;

    [TestCase(TwoDays, 1, true)]
    [TestCase(TwoDays + 1, 1, false)]
    [TestCase(0, 1, true)]
    [TestCase(-1, 0, false)]
    public void APresentThatSoonRunsOutRaisesAnAlarm(long left, int count, bool isAlarm)
    {
        var lists = new PresentLists([Present(1, deadline: Now + left)], Now, PresentFilter.Nothing);
        Assert.That((lists.GetItemCount(TabId.ListLimited, isShown: false), lists.isLimitAlart), Is.EqualTo((count, isAlarm)));
    }

    [Test]
    public void TheHistoryKeepsTheLastHundred()
    {
        var lists = new PresentLists(Enumerable.Range(1, 101).Select(id => Present(id, received: id)), Now, PresentFilter.Nothing);
        Assert.That((lists[TabId.ListHistory].Count, lists[TabId.ListHistory][0].present_id, lists[TabId.ListHistory][^1].present_id),
            Is.EqualTo((100, 101, 2)));
    }

    [Test]
    public void TheServerKeepsTheLastHundredToo()
    {
        var box = new PresentBox { List = [.. Enumerable.Range(1, 101).Select(id => new Present { Id = id, TakenAt = id })] };
        box.RemoveOld(Now);
        Assert.That(box.List.Select(present => present.Id), Is.EqualTo(Enumerable.Range(2, 100)));
    }

    [Test]
    public void TheNewestTwentyThatHaveRoomAreReceivedAtOnce()
    {
        var rows = Enumerable.Range(1, 25).Select(id => Present(id, pushed: id, isFull: id > 22));
        Assert.That(PresentLists.GetPresentIds(rows, TabId.ListEternal, Now), Is.EqualTo(Enumerable.Range(3, 20).Reverse()));
    }

    [Test]
    public void OneUnwantedThingHidesItsPresentButItStillCounts()
    {
        ReuseScrollPresentBoxData[] rows =
        [
            Present(1, items: [Item(PresentType.ItemPazzle)]),
            Present(2, items: [Item(PresentType.ItemPazzle), Item(PresentType.CurrencyGame)]),
        ];
        var onlyPuzzle = PresentFilter.Nothing with { filter_item = [true, false, false, false] };
        var lists = new PresentLists(rows, Now, onlyPuzzle);

        Assert.That(lists[TabId.ListEternal].Select(row => row.present_id), Is.EqualTo(new[] { 1 }));
        Assert.That(lists.GetItemCount(TabId.ListEternal, isShown: false), Is.EqualTo(2));
    }

    [TestCase(true, new[] { 3, 2, 1 })]
    [TestCase(false, new[] { 2, 1, 3 })]
    public void PresentsOfOneDayKeepTheirOrder(bool isNewestFirst, int[] order)
    {
        var rows = new[] { Present(1, pushed: 5), Present(2, pushed: 5), Present(3, pushed: 6) };
        var shown = (PresentFilter.Nothing with { isNewestFirst = isNewestFirst }).FilterAndSort(rows);
        Assert.That(shown.Select(row => row.present_id), Is.EqualTo(order));
    }

    [Test]
    public void EqualThingsBecomeOneLine()
    {
        var rows = new[]
        {
            Present(1, items: [Item(PresentType.CurrencyGame, 100)]),
            Present(2, items: [Item(PresentType.CurrencyGame, 100), Item(PresentType.ItemPazzle)]),
        };
        Assert.That(PresentLists.Merge(rows).Select(item => (item.present_type, item.num)),
            Is.EqualTo(new[] { (PresentType.CurrencyGame, 200), (PresentType.ItemPazzle, 1) }));
    }

    private static ReuseScrollPresentBoxData.Item Item(PresentType type, int num = 1) => new(type, 1, num, "");

    private static ReuseScrollPresentBoxData Present(
        int id, long pushed = 0, long deadline = 0, long received = 0, bool isFull = false, ReuseScrollPresentBoxData.Item[]? items = null)
        => new(id, Place.Other, pushed, deadline, received, items ?? [], isFull, "", "");
}
