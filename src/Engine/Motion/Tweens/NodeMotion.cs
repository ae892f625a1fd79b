/*
 * Starts tweens that move, scale, turn, fade or tint a node. Each method notes the present value
 * when it is called and passes Change a callback that blends from there to the goal; Change hands
 * the tween to the node's world, which advances it frame by frame. Starting one doesn't stop
 * another, so two on the same property both write to it.
 */
namespace Vivevu.Engine;

/// <summary>The motions of nodes. A routine can wait for each of them.</summary>
public static class NodeMotion
{
    /// <summary>Changes anything from 0 to 1 over time.</summary>
    public static Tween Change(this Node node, float seconds, Action<float> apply, Easing? ease = null)
    {
        if (node.World is not { } world)
            throw new InvalidOperationException($"{node.Name} has no world to move in.");

        return world.Tweens.Start(new Tween(node, seconds, ease ?? Ease.OutQuad, apply));
    }

    public static Tween MoveTo(this Node node, Vector2 place, float seconds, Easing? ease = null)
    {
        // Read now, not at the first frame, so a tween that is delayed still sets out from the
        // place the node had at this call.
        var start = node.Position;
        return node.Change(seconds, share => node.Position = Vector2.Lerp(start, place, share), ease);
    }

    public static Tween ScaleTo(this Node node, float scale, float seconds, Easing? ease = null)
        => node.ScaleTo(new Vector2(scale), seconds, ease);

    public static Tween ScaleTo(this Node node, Vector2 scale, float seconds, Easing? ease = null)
    {
        var start = node.Scale;
        return node.Change(seconds, share => node.Scale = Vector2.Lerp(start, scale, share), ease);
    }

    public static Tween TurnTo(this Node node, float degrees, float seconds, Easing? ease = null)
    {
        var start = node.Rotation;
        // Blends plain degrees and doesn't seek the shorter way: from 350 to 10 it passes 180.
        return node.Change(seconds, share => node.Rotation = MathHelper.Lerp(start, degrees, share), ease);
    }

    public static Tween FadeTo(this Node node, float alpha, float seconds, Easing? ease = null)
    {
        var start = node.Alpha;
        return node.Change(seconds, share => node.Alpha = MathHelper.Lerp(start, alpha, share), ease);
    }

    public static Tween TintTo(this Node node, Color tint, float seconds, Easing? ease = null)
    {
        var start = node.Tint;
        return node.Change(seconds, share => node.Tint = Color.Lerp(start, tint, share), ease);
    }

    /// <summary>
    /// Values stay as they are and Then callbacks don't run. Without a world this does nothing,
    /// whereas Change throws.
    /// </summary>
    public static void StopMotions(this Node node) => node.World?.Tweens.StopAll(node);
}
