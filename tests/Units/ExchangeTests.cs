using Vivevu.App;
using Vivevu.Player;
using Vivevu.Rules;
using Vivevu.Units;

namespace Vivevu.Tests.Units;

public class ExchangeTests
{
    private const string Caution = "★4以上";

    [Test]
    public void WhatWasShownArrivesOnce()
    {
        using var game = UnitScene.With(5, 10, 4, 9);
        var before = game.Account;

        game.Tap("交換").TapUnit(5).TapUnit(10).Tap("交換する").Until("よろしいですか");
        Assert.That(game.Sees(Caution), Is.False);

        game.Tap("やめる").TapUnit(4).Tap("交換する").Until(Caution).Wait(0.5f);
        var promised = game.Find<UnitExchangeEffectManager>().All<ItemCell>().Where(cell => cell.IsActive);
        Assert.That(promised.Select(cell => cell.Count), Is.EqualTo([2, 1]));

        game.ServerSlow().TapTwice("交換する");
        game.Back().Until("結果").Tap("閉じる").Until("0 / 10");

        int Gained(int item) => game.Account.Items.Count(PresentType.ItemUnit, item) - before.Items.Count(PresentType.ItemUnit, item);
        Assert.That((Gained(1), Gained(12)), Is.EqualTo((2, 1)));
        Assert.That(ItemResources.instance!.GetItemNum(ItemResources.Type.Unit, 12), Is.EqualTo(1));
        Assert.That(UnitScene.Listed(), Is.EquivalentTo([1, 2, 6, 11, 9]));
        Assert.That(game.Account.Units.List.Select(unit => unit.Kind), Is.EquivalentTo(UnitScene.Listed()));

        game.Tap("もどる").Until("いまの お供");
    }

    [Test]
    public void PartyProtectedUnitsAndAnEleventhCannotBePicked()
    {
        int[] kinds = [.. Enumerable.Range(12, 11)];
        using var game = UnitScene.With(kinds);

        game.Tap("いちらん").TapUnit(2).Tap("鍵を かける").Until("鍵を はずす").Restart(SceneName.Unit);
        game.Tap("交換").TapUnit(1).TapUnit(6).TapUnit(11).TapUnit(2);
        Assert.That(Picked(), Is.Empty);

        foreach (var kind in kinds)
            game.TapUnit(kind);

        Assert.That(Picked(), Is.EqualTo(kinds[..10]));

        game.TapUnit(12).TapUnit(22);
        Assert.That(Picked(), Is.EqualTo(kinds[1..]));

        game.Tap("リセット").Expect("0 / 10").Tap("もどる").Tap("いちらん").TapUnit(2).Tap("鍵を はずす").Until("鍵を かける");
        Assert.That(game.Owned(2).IsProtected, Is.False);
    }

    [Test]
    public void PicksFollowTheirUnitsThroughSortingAndFiltering()
    {
        using var game = UnitScene.With(5, 10, 7);

        game.Tap("交換").TapUnit(7).TapUnit(5).TapUnit(10).Tap("reverse");
        Assert.That(Picked(), Is.EqualTo([7, 5, 10]));

        game.Tap("colour_6").Expect("2 / 10");
        Assert.That(Picked(), Is.EqualTo([7, 10]));

        game.Tap("もどる").Tap("いちらん").Until("仲間いちらん");
        Assert.That(game.Find<ReuseScrollUnit>().All<UnitBubble>().Where(cell => cell.IsLive && cell.IsChosen), Is.Empty);
    }

    [Test]
    public void RefusedExchangeKeepsAllAndLeadsHome()
    {
        using var game = UnitScene.With(5, 10);
        game.Tap("交換").TapUnit(5).TapUnit(10).Settle();
        game.Server.Accounts.Change(UserData.user_id, account => account.Units.List[^1].IsProtected = true);

        game.Tap("交換する").Until("よろしいですか").Tap("交換する").Until("交換に失敗しました").Tap("確認").UntilScene(SceneName.Home);

        Assert.That(game.Account.Units.List, Has.Count.EqualTo(6));
    }

    private static int[] Picked() => [.. UnitListControl.instance!.GetSelectUnitBubbleDataLists()?.Select(unit => unit.getUnitID()) ?? []];
}
