/*
 * Throws a node with IEMoveToParabora, steps the world and checks its height half way and its end.
 */
using Vivevu.App;
using Vivevu.Engine;

namespace Vivevu.Tests.App;

public class TransHelperTests
{
    /// <summary>
    /// At 45 degrees over 100 the half-way height is 100 · tan 45° / 4 = 25; with 0 degrees and a
    /// goal 40 high it is 40 / 4 = 10.
    /// </summary>
    [TestCase(100, 0, 45, 25)]
    [TestCase(100, 40, 0, 10)]
    [TestCase(0, 80, 60, 40)]
    public void ThrowsEndAtTheirGoal(float x, float y, float degrees, float heightHalfWay)
    {
        var world = new World();
        var node = world.Root.Add(new Node { Anchor = Corner.BottomLeft });
        node.Run(TransHelper.IEMoveToParabora(node, new(x, y), 0.5f, degrees));

        for (var frame = 0; frame <= 15; frame++)
            world.Step();

        Assert.That(node.Position.Y, Is.EqualTo(heightHalfWay).Within(0.1f));

        world.Step(seconds: 1);
        Assert.That(node.Position, Is.EqualTo(new Vector2(x, y)));
    }
}
