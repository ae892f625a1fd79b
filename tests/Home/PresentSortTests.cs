using Vivevu.App;
using Vivevu.Home.Presents;
using Vivevu.Tests.Play;

namespace Vivevu.Tests.Home;

public class PresentSortTests
{
    [Test]
    public void OnlyAConfirmedFilterHidesPresentsAndItIsKept()
    {
        using var game = new TestGame(SceneName.Home);
        game.Tap("プレゼント").Until("フェンディア 5個");
        var all = Rows();

        game.Tap("並びかえ・しぼりこみ").Tap("filterItem").Wait(0.3f).Tap("パズル").Wait(0.3f).Back().Wait(1);
        Assert.That(Rows(), Is.EqualTo(all), "cancelled");

        game.Tap("並びかえ・しぼりこみ").Tap("filterMoney").Wait(0.3f).Back().Wait(0.5f);
        Assert.That((game.Sees("両"), game.Sees("決定")), Is.EqualTo((false, true)), "the back key closes only the drop-down");

        game.Tap("filterItem").Wait(0.3f).Tap("パズル").Wait(0.3f).Tap("決定").Wait(1);
        Assert.That(Rows(), Is.LessThan(all));

        game.Restart().Tap("プレゼント").Until("並びかえ・しぼりこみ").Wait(1);
        Assert.That(Rows(), Is.LessThan(all), "after a restart");

        int Rows() => game.Find<ReuseScrollPresentBox>().CellData.Count;
    }
}
