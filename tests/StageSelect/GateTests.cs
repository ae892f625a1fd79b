/*
 * Checks the gates on the stage map, from the star count and the gate rows to the way through a
 * gate by taps. The last test needs no taps: it measures the loaded tables to see that the partner
 * stays on the map and off the gate keeper's count.
 */
using Vivevu.Api;
using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules;
using Vivevu.StageSelect;
using Vivevu.Tests.Play;

namespace Vivevu.Tests.StageSelect;

public class GateTests
{
    /// <summary>
    /// A 0 adds nothing but lets the count go on, while -1 ends it: 3, -1, 3 gives 3. Stages count
    /// from 1, and those after the array are -1 too.
    /// </summary>
    [TestCase(new[] { 3, 2, 0 }, 5)]
    [TestCase(new[] { 3, -1, 3 }, 3)]
    [TestCase(new int[0], 0)]
    public void StarsCountUpToTheFirstGap(int[] stars, int sum)
        => Assert.That(StarCount.Of(stage => stage <= stars.Length ? stars[stage - 1] : -1), Is.EqualTo(sum));

    [Test]
    public void LastWordOnAGateHolds()
    {
        // Gate 1 comes twice and its later row, with flag 2, wins. The empty row is skipped.
        object?[] rows = [Row(1, 0), null, Row(2, 0), Row(1, 2)];
        Assert.That(
            BarrierData.Read(rows).Values.Select(gate => (gate.Barrier_Id, gate.IsPassed)),
            Is.EquivalentTo(new[] { (1, true), (2, false) }));
    }

    [Test]
    public void StageBehindAGateLeadsThroughIt()
    {
        using var game = new TestGame();
        // Progress goes beyond the gate although no gate is open, so a tap on stage 9 has to lead
        // to the gate first.
        game.Reach(9).Change(account => account.Stages.OpenBarriers.Clear()).Open(SceneName.Quest);

        game.Tap("stage_10").Wait(1).Tap("stage_9").Until("通れます！").Tap("通る").Until(() => !game.Sees("通る"));
        game.Tap("stage_9").Until("あそぶ");
    }

    [Test]
    public void GateThatOpensEarlySkipsNoStage()
    {
        using var game = new TestGame();
        game.Reach(8).Open(SceneName.Quest).Tap("gate").Until("通れます！").Tap("通る").Until(() => !game.Sees("通る"));

        // An open gate doesn't replace the win on stage 8: the tap on 9 must not get in the way of
        // 8.
        game.Tap("stage_9").Wait(2).Tap("stage_8").Until("ステージ 8");
    }

    [Test]
    public void PartnerHidesNoGateKeeperAndStaysWholeOnTheMap()
    {
        const float Width = 750;
        using var game = new TestGame();

        foreach (var gate in LoadedTables.Stage.dataBarrier.Values)
        {
            var stages = LoadedTables.Stage.dataStage.Values.Where(stage => stage.id_chapter == gate.id_chapter)
                .OrderBy(stage => stage.id_data).Select(RoadCurve.PlaceOf).ToList();
            var place = new Vector2(gate.position_x, -gate.position_y);
            var keeper = place + KeeperPlace.Find(place, stages, gate.end_id_stage, Width);
            // 69 is half of 138, so the box is centred on the keeper.
            var count = new Box(keeper + new Vector2(-69, -45), new(138, 38));

            foreach (var (number, stage) in stages.Index())
            {
                var partner = MapMarker.Body with { Min = MapMarker.Body.Min + MapMarker.StandingPlace(stage, place, Width) };
                Assert.That(partner.Left >= 0 && partner.Right <= Width, $"chapter {gate.id_chapter}, stage {number + 1}");

                // The number starts at 0: with an end_id_stage of 8 this covers the first eight
                // stages. Boxes that only touch don't count as overlapping.
                if (number < gate.end_id_stage)
                    Assert.That(partner.Intersect(count).Size is { X: > 0, Y: > 0 }, Is.False, $"chapter {gate.id_chapter}, stage {number + 1}");
            }
        }
    }

    private static Dictionary<string, object?> Row(int id, int flag) => new()
    {
        ["id"] = id,
        ["chap"] = 1,
        ["now"] = 5,
        ["clear_flag"] = flag,
    };
}
