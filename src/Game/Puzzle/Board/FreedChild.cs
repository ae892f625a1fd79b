using System.Collections;
using Vivevu.Engine;

namespace Vivevu.Puzzle.Board;

/// <summary>A lost child that jumps out of its cage, dances for joy, and flies to the count of those who are left.</summary>
public sealed class FreedChild(Func<Vector2> goal, Action arrived) : Sprite("piece_stray")
{
    private const float Reach = 270;

    protected override void OnCreated() => Run(IELeave());

    private IEnumerator IELeave()
    {
        Scale = new(0.5f);
        this.ScaleTo(1.35f, 0.3f, Ease.OutBack);

        // From a cage at the wall it jumps inwards, or the screen's edge would cut it.
        yield return this.MoveTo(new Vector2(Math.Clamp(Position.X, -Reach, Reach), Position.Y + 46), 0.3f, Ease.OutBack);
        yield return this.Change(0.4f, share => Rotation = 16 * MathF.Sin(share * 2 * MathF.Tau), Ease.Linear);

        var start = Position;
        this.ScaleTo(0.5f, 0.45f, Ease.InQuad);
        yield return this.Change(0.45f, share => Position = Vector2.Lerp(start, goal(), share), Ease.InBack);

        arrived();
        Destroy();
    }
}
