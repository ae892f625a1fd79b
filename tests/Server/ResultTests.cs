using System.Text.Json.Nodes;
using Vivevu.Rules;
using Vivevu.Rules.Features;
using Vivevu.Rules.Tables;
using Vivevu.Rules.Wire;
using Vivevu.Server.Player;

namespace Vivevu.Tests.Server;

/// <summary>A play is paid for, and only a stage that the player can have played pays back.</summary>
public class ResultTests
{
    private const int MapEvent = 1;
    private const int DropExchange = 2;

    [Test]
    public void EveryStartCostsOneStaminaHoweverItIsPaid()
    {
        using var server = new TestServer();
        using var player = Caller.Begin(server);
        server.Change(player, account => Exhaust(server, account, points: 3));

        player.Ask(CallNames.StaminaRecover, new() { ["type"] = (int)StaminaRequest.SpendForPlay });
        var key = player.Start();
        Assert.That(server.Read(player).Stamina.Points, Is.EqualTo(2), "paid beforehand");

        var retry = player.Data(CallNames.StaminaRecover, new() { ["type"] = (int)StaminaRequest.SpendForRetry, ["ingame_key"] = key });
        var lost = Caller.Result((string)retry["ingame_key"]!, 1, 0, 0);
        lost["clear_flag"] = 1;
        Assert.That(player.Code(CallNames.InGameClear, lost), Is.Zero);
        player.Start();
        Assert.That(server.Read(player).Stamina.Points, Is.EqualTo(1), "a retry");

        player.Start();
        Assert.That(server.Read(player).Stamina.Points, Is.Zero, "not paid beforehand");
        Assert.That(player.Code(CallNames.InGameStart, new() { ["mode"] = 0 }), Is.EqualTo((int)PlayStartCode.TooLittleStamina));
    }

    [Test]
    public void GuidedStageStartsWithoutStaminaUntilItIsWon()
    {
        using var server = new TestServer();
        using var player = Caller.Begin(server);
        server.Change(player, account => Exhaust(server, account, points: 0, tutorial: 1));

        Assert.That((int)player.ClearStage(1)["returnCode"]!, Is.Zero);

        server.Change(player, account => Exhaust(server, account, points: 0, tutorial: 1));
        Assert.That(player.Code(CallNames.InGameStart, new() { ["mode"] = 0 }), Is.EqualTo((int)PlayStartCode.TooLittleStamina));
    }

    [Test]
    public void FreeStartsOfTheGuidedStageServeNoOtherPlay()
    {
        using var server = new TestServer();
        using var player = Caller.Begin(server);
        server.Change(player, account => Exhaust(server, account, points: 0, tutorial: 1));

        for (var i = 0; i < 3; i++)
            Assert.That(player.Code(CallNames.StaminaRecover, new() { ["type"] = (int)StaminaRequest.SpendForPlay }), Is.Zero);

        Assert.That(player.Code(CallNames.InGameStart, new() { ["mode"] = MapEvent }), Is.EqualTo((int)PlayStartCode.TooLittleStamina));
        Assert.That(server.Read(player).Play.PaidStarts, Is.Zero);
    }

    [Test]
    public void StartsCannotBeSavedUp()
    {
        using var server = new TestServer();
        using var player = Caller.Begin(server);
        server.Change(player, account => Exhaust(server, account, points: 3));

        for (var i = 0; i < 3; i++)
            Assert.That(player.Code(CallNames.StaminaRecover, new() { ["type"] = (int)StaminaRequest.SpendForPlay }), Is.Zero);

        Assert.That(server.Read(player).Stamina.Points, Is.EqualTo(2));
        player.Start();
        Assert.That(server.Read(player).Stamina.Points, Is.EqualTo(2));
        player.Start();
        Assert.That(server.Read(player).Stamina.Points, Is.EqualTo(1));
    }

    [Test]
    public void UnitsThatBeganAPlayEarnItsRewards()
    {
        const int ClearLoop = 3;
        using var server = new TestServer();
        using var player = Caller.Begin(server);
        var row = server.Running.Accounts.Tables.Events.Single(row => (int)row.Type == ClearLoop);
        server.Change(player, account => account.Units.Find(2)!.Kind = row.Units[0]);

        var plain = Earn(atStart: 1, atClear: 2);
        var raised = Earn(atStart: 2, atClear: 1);

        Assert.That(raised, Is.GreaterThan(plain));
        Assert.That(server.Read(player).Units.Find(1)!.BurstBubbles, Is.EqualTo(40));

        int Earn(long atStart, long atClear)
        {
            server.Change(player, account => account.Events.Records.Clear());
            Choose(atStart);
            var key = player.Start(ClearLoop);
            Choose(atClear);
            player.Ask(CallNames.InGameClear, Caller.Result(key, stage: 1, stars: 1, score: 10000));
            return server.Read(player).Events.Records[row.Id].NewPoints;
        }

        void Choose(long unit) => Assert.That(player.Code(CallNames.NakamaUnit, new() { ["target"] = 0, ["unit_id"] = unit }), Is.Zero);
    }

    // The player stands before the first gate, behind stage 8.
    [TestCase(0, 8, true)]
    [TestCase(0, 9, false)]
    [TestCase(0, 90, false)]
    [TestCase(0, 0, false)]
    [TestCase(0, -1, false)]
    [TestCase(0, 200_000_000, false)]
    [TestCase(MapEvent, 1, true)]
    [TestCase(MapEvent, 8, false)]
    [TestCase(DropExchange, 30, true)]
    [TestCase(DropExchange, 2_000_000, false)]
    public void OnlyAStageThatExistsAndIsReachedPays(int mode, int stage, bool pays)
    {
        using var server = new TestServer();
        using var player = Caller.Begin(server);
        server.Running.Accounts.Reach(player.Id, 9);
        server.Change(player, account => account.Stages.OpenBarriers.Clear());
        var key = player.Start(mode);
        var before = AccountFormat.Write(server.Read(player));

        var code = (PlayEndCode)player.Code(CallNames.InGameClear, Caller.Result(key, stage, 3, 50000, 8));

        Assert.That(code, Is.EqualTo(pays ? PlayEndCode.Done : PlayEndCode.StageNotOpen));
        Assert.That(AccountFormat.Write(server.Read(player)), pays ? Is.Not.EqualTo(before) : Is.EqualTo(before));

        var start = (PlayStartCode)player.Code(CallNames.InGameStart, new() { ["mode"] = mode, ["stage_id"] = stage });
        Assert.That(start, Is.EqualTo(pays ? PlayStartCode.Done : PlayStartCode.StageNotOpen), "nobody plays in vain");
    }

    [TestCase(9)]
    [TestCase(26)]
    [TestCase(86)]
    public void GateOfEveryChapterClosesTheStageBehindIt(int stage)
    {
        using var server = new TestServer();
        using var player = Caller.Begin(server);
        server.Running.Accounts.Reach(player.Id, stage);
        server.Change(player, account => account.Stages.OpenBarriers.Remove(StageRules.ChapterOf(stage)));
        Assert.That(Clear(), Is.EqualTo(PlayEndCode.StageNotOpen));

        player.Ask(CallNames.NextStageOpen, new() { ["clear_id"] = StageRules.ChapterOf(stage) });
        Assert.That(Clear(), Is.EqualTo(PlayEndCode.Done));

        PlayEndCode Clear() => (PlayEndCode)(int)player.ClearStage(stage)["returnCode"]!;
    }

    [Test]
    public void StarsFollowFromTheScoreAndTheBestStay()
    {
        using var server = new TestServer();
        using var player = Caller.Begin(server);
        var stage = server.Running.Accounts.Tables.Boards.Find(0, 1)!;
        int[] scores = [stage.scoreS2 - 1, stage.scoreS2, stage.scoreS3 - 1, stage.scoreS3, 0];

        Assert.That(scores.Select(StarsAfter).ToList(), Is.EqualTo(new[] { 1, 2, 2, 3, 3 }));

        int StarsAfter(int score)
        {
            player.ClearStage(1, stars: 3, score);
            return server.Read(player).Stages.Cleared[1].Stars;
        }
    }

    [TestCase(CallNames.InGameContinue, """{ "ingame_key": "" }""")]
    [TestCase(CallNames.StaminaRecover, """{ "ingame_key": "", "type": 3 }""")]
    [TestCase(CallNames.InGameStart, """{ "mode": 77 }""")]
    [TestCase(CallNames.UnitEnhancement, """{ "unit_id": 1, "item_list": [] }""")]
    [TestCase(CallNames.UnitEnhancement,
        """{ "unit_id": 1, "item_list": [{ "item_id": 1, "item_num": 2147483647 }, { "item_id": 1, "item_num": 2 }] }""")]
    public void CallThatHasNoGroundIsRefusedAndChangesNothing(string call, string values)
    {
        using var server = new TestServer();
        using var player = Caller.Begin(server);
        var before = AccountFormat.Write(server.Read(player));

        Assert.That(player.Code(call, JsonNode.Parse(values)!.AsObject()), Is.Positive);
        Assert.That(AccountFormat.Write(server.Read(player)), Is.EqualTo(before));
    }

    [Test]
    public void ItemMissionOfATreeTakesNothingOutOfTurn()
    {
        using var server = new TestServer();
        using var player = Caller.Begin(server);
        var tables = server.Running.Accounts.Tables;
        var rarity = tables.Unit.dataMaster[server.Read(player).Units.Find(1)!.Kind].rare;
        var missions = Enumerable.Range(0, 3)
            .SelectMany(line => Enumerable.Range(0, tables.Trees.GetMissionTreeMap(rarity).GetLineLength(line))
                .Select(pos => tables.Trees.GetMission(rarity, line, pos)))
            .OfType<MissionTreeDataList.Mission>().ToList();
        var wanted = missions.Last(mission => mission.teams.All(team => team.type_teams == MissionTreeDataList.TeamsType.Item)).id_mission;

        server.Change(player, account =>
        {
            foreach (var (kind, id) in Enum.GetValues<PresentType>().SelectMany(_ => Enumerable.Range(1, 40), ValueTuple.Create))
                account.Items.Add(kind, id, 999, now: 1);
        });

        Assert.That(HandOver(), Is.False);

        server.Change(player, account => account.Units.Find(1)!.Missions = missions
            .Where(mission => mission.id_mission != wanted).ToDictionary(mission => mission.id_mission, _ => MissionTreeFlag.Claimed));
        Assert.That(HandOver(), Is.True);

        bool HandOver()
        {
            var before = AccountFormat.Write(server.Read(player));
            player.Ask(CallNames.MissionTreeItemUse, new() { [UnitKey.UnitId] = 1, [GrowthKey.ItemMission] = wanted });
            return AccountFormat.Write(server.Read(player)) != before;
        }
    }

    private static void Exhaust(TestServer server, Account account, int points, int tutorial = Tutorials.LastStep)
    {
        account.Stamina = new Stamina { Points = points, CountedAt = server.Clock.GetUtcNow().ToUnixTimeSeconds() };
        account.Tutorials.Step = tutorial;
    }
}
