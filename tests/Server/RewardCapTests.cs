/*
 * Checks what happens to rewards when a player's purse or stock is full: the part that fits is
 * booked and the rest waits in the present box. Tests begin a player on their own TestServer, fill
 * the account through server.Change where needed, then give rewards by Accounts.Give or by game
 * calls. Waiting reads the box back from the server for the assertions.
 */
using System.Text.Json.Nodes;
using Vivevu.Rules;
using Vivevu.Rules.Features;
using Vivevu.Rules.Wire;
using Vivevu.Server.Player;
using Vivevu.Server.Tables;

namespace Vivevu.Tests.Server;

public class RewardCapTests
{
    /// <summary>
    /// The room is the limit less what a new player begins with: 3000 coins, 300 prime, none of
    /// material 2. Giving room + 7 therefore leaves exactly 7 over.
    /// </summary>
    [TestCase(PresentType.CurrencyGame, 0, Purse.MostCoins - 3000)]
    [TestCase(PresentType.CurrencyPrime, 0, Purse.MostPrime - 300)]
    [TestCase(PresentType.ItemMaterial, 2, 999)]
    public void WhatDoesNotFitGoesToThePresentBox(PresentType kind, int id, int room)
    {
        using var server = new TestServer();
        using var player = Caller.Begin(server);

        server.Running.Accounts.Give(player.Id, new Reward(kind, id, room + 7));

        Assert.That(Waiting(server, player), Is.EqualTo(new[] { new Reward(kind, id, 7) }));
    }

    /// <summary>
    /// The stock is filled to 999 first, so nothing given later fits. 1 + 2 + 3 join the present of
    /// 10 to make 16, while the one with a deadline stays at 20. Adding int.MaxValue to 16 would
    /// overflow, so that gift becomes a present of its own.
    /// </summary>
    [Test]
    public void WhatNeverFitsWaitsInOnePresent()
    {
        using var server = new TestServer();
        using var player = Caller.Begin(server);
        var food = new Reward(PresentType.ItemUnit, 1, 1);

        server.Change(player, account =>
        {
            account.Items.Add(food.ItemType, food.ItemId, 999, now: 1);
            account.Presents.Send(Place.Other, food with { ItemNum = 10 }, now: 1, info: "いねむり縁日");
            account.Presents.Send(Place.LoginBonus, food with { ItemNum = 20 }, now: 1, deadline: 2);
        });

        Give(1, 2, 3);
        Assert.That(Waiting(server, player).Select(present => present.ItemNum), Is.EqualTo(new[] { 20, 16 }));

        Give(int.MaxValue);
        Assert.That(Waiting(server, player).Select(present => present.ItemNum), Is.EqualTo(new[] { 20, 16, int.MaxValue }));

        void Give(params int[] counts)
            => Array.ForEach(counts, count => server.Running.Accounts.Give(player.Id, food with { ItemNum = count }));
    }

    /// <summary>
    /// The limit holds for free and bought prime together: 30 of the 100 fit, and the other 70 wait
    /// as present 2. Once the free part is emptied they fit as well, and Bought reaches 100, so the
    /// rest was still known as paid.
    /// </summary>
    [Test]
    public void PresentIsReceivedAsFarAsItFitsAndTheRestStays()
    {
        using var server = new TestServer();
        using var player = Caller.Begin(server);

        server.Change(player, account =>
        {
            account.Purse = new Purse { Free = Purse.MostPrime - 30 };
            account.Presents.Send(Place.Official, new Reward(PresentType.CurrencyPrime, 0, 100), now: 1, isPaid: true);
        });

        Assert.That(Receive(1), Is.EqualTo((false, 1)));
        Assert.That(Receive(2), Is.EqualTo((true, 1)), "nothing fits now");
        Assert.That(Waiting(server, player).Single().ItemNum, Is.EqualTo(70));

        server.Change(player, account => account.Purse.Free = 0);
        Assert.That(Receive(2), Is.EqualTo((false, 0)));
        Assert.That(server.Read(player).Purse.Bought, Is.EqualTo(100));

        (bool IsFull, int IsOver) Receive(int id)
        {
            var data = player.Data(CallNames.PresentGet, new() { ["list"] = new JsonArray(id) });
            return ((bool)data["list"]![0]!["is_num_max"]!, (int)data["is_item_over"]!);
        }
    }

    [Test]
    public void FullPurseAndStockLoseNothingOfAStageOrAnExchangedUnit()
    {
        using var server = new TestServer();
        using var player = Caller.Begin(server);

        server.Change(player, account =>
        {
            account.Purse.Coins = Purse.MostCoins;

            foreach (var item in server.Running.Accounts.Tables.Item.dataUnit.Keys)
                account.Items.Add(PresentType.ItemUnit, item, 999, now: 1);
        });

        // Nothing fits any more, so the whole coin drop must turn up as a present. Skipping the
        // presents counted before the exchange leaves just the one that it adds.
        var dropped = (int)player.ClearStage(1)["data"]!["drop_coin"]!;
        var before = Waiting(server, player);
        player.Ask(CallNames.CharaToItem, new() { ["unit_list"] = new JsonArray(new JsonObject { ["unit_id"] = 4 }) });

        Assert.That(before, Does.Contain(new Reward(PresentType.CurrencyGame, 0, dropped)));
        Assert.That(Waiting(server, player).Skip(before.Count).Single().ItemType, Is.EqualTo(PresentType.ItemUnit));
    }

    /// <summary>
    /// Time 0 lies before the deadline of 2 used above, so that present still counts.
    /// </summary>
    private static List<Reward> Waiting(TestServer server, Caller player)
        => [.. server.Read(player).Presents.Waiting(now: 0).Select(present => present.Reward)];
}
