using Vivevu.Engine;
using Vivevu.Puzzle.Popups;

namespace Vivevu.Tests.Puzzle;

public class GrowthRowTests
{
    [TestCase(5, 9, 5, 0.3f, TestName = "Rises to the new level, and into it")]
    [TestCase(5, 4, 4, 1, TestName = "Stops full at its cap")]
    [TestCase(2, 9, 2, 0.3f, TestName = "Without a new level only the gauge rises")]
    public void Climbs(int goal, int cap, int level, float progress)
    {
        using var world = new World();
        var row = world.Root.Add(new Row(goal, cap));
        row.Run(row.Climb(() => false));
        world.Step(2);
        Assert.That((row.Level, row.Progress), Is.EqualTo((level, progress)));
    }

    [Test]
    public void HurriedItIsThereAtOnce()
    {
        using var world = new World();
        var row = world.Root.Add(new Row(goal: 30, cap: 99));
        row.Run(row.Climb(() => true));
        Assert.That(row.Level, Is.EqualTo(30));
    }

    private sealed class Row : GrowthRow
    {
        public Row(int goal, int cap)
            : base("gold", "")
        {
            (Goal, Cap) = (goal, cap);
            Restart(2);
        }

        protected override string LevelFormat => "{0}";

        protected override int Goal { get; }

        protected override int Cap { get; }

        protected override float FillOf(int level) => level >= Cap ? 1 : 0.3f;
    }
}
