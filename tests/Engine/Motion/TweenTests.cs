/*
 * Checks the easing functions and the tweens that nodes start with calls such as MoveTo, FadeTo
 * and Change. Tweens belong to the world and move only when it steps, so each test starts one,
 * steps for a known time and looks at the node.
 */
using System.Collections;
using System.Reflection;
using Vivevu.Engine;

namespace Vivevu.Tests.Engine.Motion;

public class TweenTests
{
    /// <summary>
    /// Found by reflection, so a new public easing is tested without being listed. One that returns
    /// float but doesn't fit the Easing delegate makes CreateDelegate throw.
    /// </summary>
    private static IEnumerable<MethodInfo> Easings => typeof(Ease)
        .GetMethods(BindingFlags.Public | BindingFlags.Static)
        .Where(method => method.ReturnType == typeof(float) && method.Name is not ("Punch" or "Wave"));

    [TestCaseSource(nameof(Easings))]
    public void EasingsStartAtZeroAndEndAtOne(MethodInfo method)
    {
        var ease = method.CreateDelegate<Easing>();

        Assert.That(ease(0), Is.EqualTo(0).Within(0.001f));
        Assert.That(ease(1), Is.EqualTo(1).Within(0.001f));
        Assert.That(Ease.Find(method.Name)!(0.3f), Is.EqualTo(ease(0.3f)));
    }

    [Test]
    public void ReachesItsGoalAndCallsBackOnce()
    {
        var world = new World();
        var node = world.Root.Add(new Node());
        var ends = 0;
        node.MoveTo(new(100, 50), 0.5f, Ease.OutBack).Delayed(0.5f).Then(() => ends++);

        // The delay has just passed, so the node must still stand at its start.
        world.Step(seconds: 0.5f);
        Assert.That(node.Position, Is.EqualTo(Vector2.Zero));

        world.Step(seconds: 1);
        // OutBack overshoots on its way, yet the end must be the goal exactly.
        Assert.That(node.Position, Is.EqualTo(new Vector2(100, 50)));
        Assert.That(ends, Is.EqualTo(1));
        Assert.That(world.Tweens.Count, Is.Zero);
    }

    [TestCase(0, 0f)]
    [TestCase(0.5f, 1f, Description = "Until it begins nothing changes.")]
    public void TakesItsStartBeforeTheNextFrameIsDrawn(float delay, float shown)
    {
        var world = new World();
        var node = world.Root.Add(new Node());
        node.Run(Steps());
        world.Step();
        Assert.That(node.Scale.X, Is.EqualTo(shown));

        IEnumerator Steps()
        {
            // Puts the start of the tween inside the next step. Without a delay its share of 0
            // must be applied in that same step, or the node would show one frame at full size.
            yield return null;
            node.Change(1, share => node.Scale = new Vector2(share)).Delayed(delay);
        }
    }

    /// <summary>
    /// An odd number of swings ends at the goal, an even one back at the start.
    /// </summary>
    [TestCase(1, 1f)]
    [TestCase(2, 0f)]
    [TestCase(3, 1f)]
    public void SwingsForthAndBack(int times, float end)
    {
        var world = new World();
        var node = world.Root.Add(new Node { Alpha = 0 });
        node.FadeTo(1, 0.1f).Swinging(times);
        world.Step(seconds: 1);

        Assert.That(node.Alpha, Is.EqualTo(end).Within(0.001f));
    }
}
