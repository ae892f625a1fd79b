using Vivevu.App;
using Vivevu.Rules;
using Vivevu.Rules.Features;
using Vivevu.Server.Player;
using Vivevu.Server.Tables;
using Vivevu.Tests.Play;
using Vivevu.Ui;

namespace Vivevu.Tests.Home;

public class PresentBoxTests
{
    private const int Coins = 1234;
    private const int Item = 1;

    [Test]
    public void ATabCountsBeyondNinetyNine()
    {
        using var game = new TestGame(
            SceneName.Home,
            account => Send(account, [.. Enumerable.Repeat(new Reward(PresentType.CurrencyGame, 0, Coins), 123)]));

        game.Tap("プレゼント").Until("うけとる");

        Assert.That(game.World.Root.All<Badge>().Select(badge => badge.Text), Has.Member("123"));
    }

    [Test]
    public void OnePresentIsReceivedOnceHoweverOftenItIsTapped()
    {
        using var game = new TestGame(SceneName.Home, account => Send(account, new Reward(PresentType.CurrencyGame, 0, Coins)));
        var coins = game.Account.Purse.Coins + Coins;

        game.Tap("プレゼント").Until("うけとる").Wait(1).ServerSlow().TapTwice("うけとる");
        game.Until("Menu_Present").Wait(1).Expect($"{Coins:N0}両を").Back().Until("いまは なにも");

        Assert.That(game.Account.Purse.Coins, Is.EqualTo(coins));
        game.Back().Until($"{coins:#,0}");
    }

    [Test]
    public void AllPresentsAreReceivedTogether()
    {
        using var game = new TestGame(
            SceneName.Home,
            account => Send(account, new Reward(PresentType.CurrencyPrime, 0, 70), new Reward(PresentType.ItemPazzle, Item, 3)));
        var before = game.Account;

        game.Tap("プレゼント").Tap("まとめて うけとる").Until("Menu_Present");

        var after = game.Account;
        Assert.That(after.Purse.Free, Is.EqualTo(before.Purse.Free + 70));
        Assert.That(after.Items.Count(PresentType.ItemPazzle, Item), Is.EqualTo(before.Items.Count(PresentType.ItemPazzle, Item) + 3));
        Assert.That(after.Presents.Waiting(game.Now), Is.Empty);
    }

    [Test]
    public void APresentThatRanOutMeanwhileSaysSo()
    {
        using var game = new TestGame(SceneName.Home, account => Send(account, new Reward(PresentType.CurrencyGame, 0, Coins)));

        game.Tap("プレゼント").Until("うけとる");
        game.Change(account => account.Presents.List[0].Deadline = game.Now - 1);
        game.Tap("うけとる").Until("期限が すぎていました");

        Assert.That(game.Driver.Sight.Find("へらしてから"), Is.Empty);
    }

    [Test]
    public void APresentThatFitsInPartTellsWhatWasReceived()
    {
        using var game = new TestGame(SceneName.Home, account =>
        {
            Send(account, new Reward(PresentType.ItemPazzle, Item, 300));
            account.Items.Add(PresentType.ItemPazzle, Item, 999, account.CreatedAt);
            account.Items.Take(PresentType.ItemPazzle, Item, 45);
        });

        game.Tap("プレゼント").Until("x300").Tap("うけとる").Until("x45を").Expect("へらしてから").Tap("閉じる").Until("x255");
    }

    [Test]
    public void WhatHasNoRoomSaysWhy()
    {
        using var game = new TestGame(SceneName.Home, account =>
        {
            Send(account, new Reward(PresentType.Unit, 5, 1), new Reward(PresentType.ItemPazzle, Item, 3), new Reward(PresentType.CurrencyGame, 0, Coins));
            account.Items.Add(PresentType.ItemPazzle, Item, 999, account.CreatedAt);
            account.Units.MoreCapacity = account.Units.List.Count - account.Units.Capacity;
        });

        game.Tap("プレゼント").Until("仲間の 枠が").Expect("もう\n持てません").Tap("noRoom").Until("満杯です。商店で").Tap("確認").Wait(1);
        game.Tap("まとめて うけとる").Until("仲間の 枠が 満杯です。").Expect("は もう 持てません。").Expect($"{Coins:N0}両を").Tap("閉じる").Wait(1);
        game.Tap("まとめて うけとる").Until("受け取れるプレゼントがありません。\n仲間の 枠が 満杯です。");
    }

    [Test]
    public void AFilterThatHidesEverythingSaysSoAndCanBeUndone()
    {
        using var game = new TestGame(SceneName.Home, account => Send(account, new Reward(PresentType.CurrencyGame, 0, Coins)));

        game.Tap("プレゼント").Tap("並びかえ・しぼりこみ").Tap("filterItem").Wait(0.3f).Tap("パズル").Wait(0.3f).Tap("決定").Until("しぼりこみに あう");
        game.Tap("並びかえ・しぼりこみ").Tap("もとに もどす").Tap("決定").Until("うけとる");
    }

    private static void Send(Account account, params Reward[] rewards)
    {
        account.Presents.List.Clear();

        foreach (var reward in rewards)
            account.Presents.Send(Place.Official, reward, account.CreatedAt);
    }
}
