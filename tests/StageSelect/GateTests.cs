using Vivevu.Api;
using Vivevu.App;
using Vivevu.Rules;
using Vivevu.Tests.Play;

namespace Vivevu.Tests.StageSelect;

public class GateTests
{
    [TestCase(new[] { 3, 2, 0 }, 5)]
    [TestCase(new[] { 3, -1, 3 }, 3)]
    [TestCase(new int[0], 0)]
    public void StarsCountUpToTheFirstGap(int[] stars, int sum)
        => Assert.That(StarCount.Of(stage => stage <= stars.Length ? stars[stage - 1] : -1), Is.EqualTo(sum));

    [Test]
    public void LastWordOnAGateHolds()
    {
        object?[] rows = [Row(1, 0), null, Row(2, 0), Row(1, 2)];
        Assert.That(
            BarrierData.Read(rows).Values.Select(gate => (gate.Barrier_Id, gate.IsPassed)),
            Is.EquivalentTo(new[] { (1, true), (2, false) }));
    }

    [Test]
    public void StageBehindAGateLeadsThroughIt()
    {
        using var game = new TestGame();
        game.Reach(9).Change(account => account.Stages.OpenBarriers.Clear()).Open(SceneName.Quest);

        game.Tap("stage_10").Wait(1).Tap("stage_9").Until("通れます！").Tap("通る").Until(() => !game.Sees("通る"));
        game.Tap("stage_9").Until("あそぶ");
    }

    private static Dictionary<string, object?> Row(int id, int flag) => new()
    {
        ["id"] = id,
        ["chap"] = 1,
        ["now"] = 5,
        ["clear_flag"] = flag,
    };
}
