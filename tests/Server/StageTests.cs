/*
 * Plays stages through the calls that the game makes and checks what they cost and pay: coins,
 * items, rank, stamina, stars and the key of a play. Caller.Start begins a play and gives its key,
 * which a result or a continue then spends. The test of passives needs no server and asks
 * StageRewards directly.
 */
using System.Text.Json.Nodes;
using Vivevu.Rules;
using Vivevu.Rules.Puzzle;
using Vivevu.Rules.Wire;
using Vivevu.Server.Player;
using Vivevu.Server.Puzzle;
using Vivevu.Server.Tables;
using Vivevu.Server.Units;

namespace Vivevu.Tests.Server;

public class StageTests
{
    [Test]
    public void ClearedStagePaysAndReachesTheMapWithTheNextRefresh()
    {
        using var server = new TestServer();
        using var player = Caller.Begin(server);
        // Asked before the play, as the drop must lie within the range promised here.
        var promised = player.Data(CallNames.InGameItemCheck, new() { ["mode"] = 0, ["ivent_id"] = 0, ["stage_id"] = 1 });

        // The two eights are used items. A new player has three of them, so one is left on the
        // page below.
        var data = player.ClearStage(1, stars: 3, score: 999_999, 8, 8)["data"]!;

        Assert.That((int)data["drop_coin"]!, Is.InRange((int)promised["min_coin"]!, (int)promised["max_coin"]!));
        Assert.That(data["item_list"]!.AsArray(), Is.Not.Empty);
        Assert.That(data["player_data"]!["stage_progress"], Is.Null, "the game still wants to know that this was the first clear");
        Assert.That((int)data["otomo_data"]!["unit_exp"]!, Is.GreaterThan(0));

        var page = player.Data(CallNames.NewMyPage, new() { ["unique_id"] = 1 });
        Assert.That(
            page["user_data"]!["stage_progress"]!.ToJsonString(), Is.EqualTo("""[{"stage_id":1,"clear_level":3,"high_score":999999}]"""));
        Assert.That(Count(page["UserItem"]!["list_pazzle"]!, 8), Is.EqualTo(1), "two of three were used");
    }

    [Test]
    public void PassivesOfBothSubUnitsAddUp()
    {
        var tables = new GameTables(Path.Combine(BuiltContent.Folder, "tables"));
        var coinFinders = tables.Unit.listMaster.Where(unit => unit.key_passive_skill == "Passive_C").Take(2);
        var account = new Account();
        // The units get the ids 1 and 2 so that Party can name them. No unit has id 0, so 0 leaves
        // a place empty.
        account.Units.List = [.. coinFinders.Select((unit, index) => new OwnedUnit { Id = index + 1, Kind = unit.id_unit })];

        // First the second place must count at all, then two units must bring more than either
        // alone.
        Assert.That(Coins(0, 2), Is.GreaterThan(Coins(0, 0)));
        Assert.That(Coins(1, 2), Is.GreaterThan(Coins(0, 2)).And.GreaterThan(Coins(1, 0)));

        int Coins(long firstSub, long secondSub)
        {
            var rewards = new StageRewards(tables);
            return rewards.CoinsOf(rewards.TableOf(EventType.None, 0, stage: 1), account, new Party(0, firstSub, secondSub)).Most;
        }
    }

    [Test]
    public void RankUpBringsAllStaminaBack()
    {
        using var server = new TestServer();
        using var player = Caller.Begin(server);

        // Stamina is spent first, otherwise a full bar after the rank-up would prove nothing.
        for (var i = 0; i < 3; i++)
            player.Start();

        var result = player.ClearStage(1)["data"]!["player_data"]!;

        Assert.That((int)result["level_up_flag"]!, Is.EqualTo(1));
        Assert.That((int)result["rank"]!, Is.EqualTo(2));
        Assert.That((int)result["stamina"]!, Is.EqualTo((int)result["stamina_max"]!));
        Assert.That((int)result["stamina_time"]!, Is.Zero);
    }

    [Test]
    public void ResultCountsOnceForEachPlay()
    {
        using var server = new TestServer();
        using var player = Caller.Begin(server);
        var key = player.Start();
        var result = Caller.Result(key, 1, 1, 100);

        // A JsonNode can have only one parent, so the first request gets a clone and the second
        // can send the same result again. Its key is spent by then, hence code 1.
        Assert.That(player.Code(CallNames.InGameClear, result.DeepClone().AsObject()), Is.Zero);
        Assert.That(player.Code(CallNames.InGameClear, result), Is.EqualTo(1));
    }

    [Test]
    public void ContinueCostsTenAndChangesTheKey()
    {
        using var server = new TestServer();
        using var player = Caller.Begin(server);
        var key = player.Start();

        var data = player.Data(CallNames.InGameContinue, new() { ["ingame_key"] = key });

        // A new player's 300 prime less 10 make 290.
        Assert.That((int)data["currency_prime"]!, Is.EqualTo(290));
        Assert.That((string)data["ingame_key"]!, Is.Not.EqualTo(key));
        Assert.That(player.Code(CallNames.InGameContinue, new() { ["ingame_key"] = key }), Is.EqualTo(1), "the old key is spent");
    }

    [Test]
    public void GateOpensForEnoughStars()
    {
        using var server = new TestServer();
        using var player = Caller.Begin(server);

        // Each clear brings three stars: four stages make 12, too few for the gate's 14, and the
        // fifth makes 15.
        for (var stage = 1; stage <= 4; stage++)
            player.ClearStage(stage, score: 999_999);

        Assert.That(player.Code(CallNames.NextStageOpen, new() { ["clear_id"] = 1 }), Is.EqualTo(1), "12 of 14");
        player.ClearStage(5, score: 999_999);
        Assert.That(player.Code(CallNames.NextStageOpen, new() { ["clear_id"] = 1 }), Is.Zero);

        var gate = player.Data(CallNames.NextStageCheck)["list"]![0]!;
        Assert.That(gate.ToJsonString(), Is.EqualTo("""{"id":1,"chap":1,"now":15,"clear_flag":2}"""));
    }

    [Test]
    public void StaminaGrowsByOneAnHour()
    {
        using var server = new TestServer();
        using var player = Caller.Begin(server);

        for (var i = 0; i < 3; i++)
            player.Start();

        // Three plays leave 7 of 10. Ninety minutes bring one point and half of the next, so 8 are
        // there, and the two missing ones take 120 - 30 = 90 minutes more, given in seconds.
        server.Clock.Pass(TimeSpan.FromMinutes(90));
        var data = player.Data(CallNames.UserData)["user_data"]!;

        Assert.That((int)data["stamina"]!, Is.EqualTo(8));
        Assert.That((int)data["stamina_time"]!, Is.EqualTo(90 * 60));
    }

    /// <summary>
    /// Single throws if the item has no row or more than one, so a missing item fails the test
    /// rather than counting as 0.
    /// </summary>
    private static int Count(JsonNode list, int item) => (int)list.AsArray().Single(row => (int)row!["item_id"]! == item)!["num"]!;
}
