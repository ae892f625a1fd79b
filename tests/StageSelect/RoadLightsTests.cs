/*
 * Steps the lanterns on the road through 600 frames and compares each frame with the one before.
 * Lanterns are matched by place, turn and brightness instead of index, because one may take over
 * the place of the next.
 */
using Vivevu.Engine;
using Vivevu.Rules.Tables;
using Vivevu.StageSelect;

namespace Vivevu.Tests.StageSelect;

public class RoadLightsTests
{
    // Several rounds, in which each lantern takes the place of the next one.
    [TestCase(6)]
    [TestCase(15, Description = "The newest stage is in the next chapter.")]
    public void LanternsFloatOnWithoutAJump(int length)
    {
        var lights = new RoadLights();
        // A zigzag road of fifteen stages, 120 apart in height and 90 to the side.
        lights.Show(new RoadCurve(Enumerable.Range(0, 15).Select(at => new StageTable.StagePosition(at, 1, at, at % 2 * 90, at * 120))), length);
        lights.Step(1);

        for (var (frame, before) = (0, Lanterns()); frame < 600; frame++)
        {
            lights.Step(GameTime.Step);
            var now = Lanterns();
            // A move of 2 finds its match, one of 4 doesn't. The check runs both ways, since a
            // lantern may appear or vanish.
            Assert.That(Missing(now, before), Is.Empty, "came from nowhere");
            Assert.That(Missing(before, now), Is.Empty, "went nowhere");
            before = now;
        }

        (Vector2 Place, float Turn, float Alpha)[] Lanterns()
            => [.. lights.Children.Select(light => (light.Position, light.Rotation, light.Alpha))];

        // What can hardly be seen may come and go.
        static IEnumerable<Vector2> Missing((Vector2 Place, float Turn, float Alpha)[] here, (Vector2 Place, float Turn, float Alpha)[] there)
            => here.Where(one => one.Alpha > 0.05f && !there.Any(other => Vector2.Distance(one.Place, other.Place) < 3
                && Math.Abs(one.Turn - other.Turn) < 1 && Math.Abs(one.Alpha - other.Alpha) < 0.05f)).Select(one => one.Place);
    }
}
