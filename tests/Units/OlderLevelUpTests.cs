using Vivevu.Rules;
using Vivevu.Tests.Play;
using Vivevu.Units;

namespace Vivevu.Tests.Units;

public class OlderLevelUpTests
{
    [TestCase(false)]
    [TestCase(true)]
    public void TheChosenMaterialsAreSpentOnceOnTheServer(bool inPopups)
    {
        using var game = Screen(coins: 1000, (2, 5), (8, 4));

        game.Tap("kind_2").Tap("more").Tap("more").Tap("more").Tap("fewer")
            .Expect("2/5").Tap("閉じる").Tap("kind_8").Tap("more").Expect("880");

        if (inPopups)
            game.Open("Unit_ReinforceExec");
        else
            game.Tap("決定").Until("消費通貨：120両").Expect("x002").Tap("OK").Until("go_on").Settle();

        game.Tap("go_on").Expect("力が わいてきた").Expect("4 / 5");
        Assert.That(game.Owned(2).Exp, Is.Zero, "the first tap only skips");

        game.ServerSlow().Tap("375,600").Tap("375,600").Back().Until("強化 完了").Wait(1).Expect("4 / 5").Tap("OK").Until("素を えらんでください");
        Assert.That((game.Owned(2).Exp, game.Owned(2).SkillExp, game.Account.Purse.Coins), Is.EqualTo((300, 60, 880)));

        game.Settle().Wait(0.3f).Open("Unit_Reinforce").Expect("0/3");
        Assert.That((game.Account.Items.Count(PresentType.ItemUnit, 2), UnitReinforce.Chosen.Count), Is.EqualTo((3, 0)));
    }

    [Test]
    public void ARefusedLevelUpShowsNoResultAndSpendsNothing()
    {
        using var game = Screen(coins: 1000, (2, 5));

        game.Tap("kind_2").Tap("more").Tap("決定").Tap("OK").Until("力が わいてきた");
        game.Change(account => account.Purse.Coins = 0).Tap("go_on").Until("エラー").Wait(1);

        Assert.That(game.Sees("強化 完了"), Is.False);
        Assert.That((game.Owned(2).Exp, game.Account.Items.Count(PresentType.ItemUnit, 2)), Is.EqualTo((0, 5)));
    }

    // With two stars, the level's cap takes 500 experience, and a level material costs 30.
    [TestCase(9999, 20, 3, "1x7 2x1")]
    [TestCase(9999, 3, 0, "1x3")]
    [TestCase(9999, 20, 0, "1x8")]
    [TestCase(60, 20, 3, "2x2")]
    [TestCase(29, 20, 3, "")]
    public void AutoSelectKeepsToSlotsCoinsAndTheCap(int coins, int weak, int strong, string chosen)
    {
        using var game = Screen(coins, (1, weak), (2, strong));

        game.Tap("いちらん").Tap("おまかせ");
        Assert.That(string.Join(' ', UnitReinforce.Chosen.Select(kind => $"{kind.Item}x{kind.Count}")), Is.EqualTo(chosen));
    }

    [Test]
    public void ThePanelStopsAtTheCapAndDeselectingEmptiesTheScreenToo()
    {
        using var game = Screen(coins: 9999, (3, 5), (4, 5), (8, 5));

        game.Tap("おまかせ").Wait(0.1f).Expect("2/5");
        Assert.That(UnitReinforce.Chosen, Is.EqualTo([(3, 2)]));

        game.Tap("はずす");
        Assert.That(UnitReinforce.Chosen, Is.Empty);
    }

    [Test]
    public void TheGridFollowsOrderAndFilterAndLeavesOutWeakSkillMaterials()
    {
        using var game = Screen(coins: 9999, (1, 1), (3, 1), (7, 1), (8, 1));

        game.Tap("いちらん").Tap("入手順:昇").Tap("レア順").Tap("order").Tap("決定").Until("レア順:降");
        Assert.That(Shown(), Is.EqualTo([3, 8, 1]));

        game.Wait(0.3f).Tap("レア順:降").Tap("レベルの素").Tap("決定").Wait(0.3f);
        Assert.That(Shown(), Is.EqualTo([8]));

        game.Tap("stack_8");
        Assert.That(UnitReinforce.Chosen, Is.EqualTo([(8, 1)]));
        game.Tap("stack_8");
        Assert.That(UnitReinforce.Chosen, Is.Empty);

        int[] Shown()
            => [.. game.Find<UnitReinforce>().All<UnitReinforceItemData>().Where(cell => cell.IsLive).Select(cell => cell.getItemNumber())];
    }

    [Test]
    public void AHeldCounterWaitsOnceAndThenRunsToTheStock()
    {
        using var game = LevelUpTests.Stocked(coins: 0, (2, 3));

        game.Open("Unit_ItemCounters").Hold("more", 0.4f).Expect("001").Hold("more", 1).Expect("003").Hold("fewer", 1).Expect("000");
        game.Tap("counter_2").Until("まちきれずに");
    }

    private static TestGame Screen(int coins, params (int Item, int Count)[] stock)
        => LevelUpTests.Stocked(coins, stock).Open("Unit_BubbleList").TapUnit(2).Tap("強化する").Until("種類べつ");
}
