using Vivevu.Engine;
using Vivevu.Puzzle.Board;

namespace Vivevu.Puzzle.Play;

/// <summary>Raises the ground that it is added to, where that has been stretched for a taller screen; then it leaves.</summary>
public sealed class PazzleBGBottomFitter : Node
{
    private const float Rise = 5 * FieldUnits.Pixels;

    public override void Update(float seconds)
    {
        if (Parent is { Scale.Y: > 1 and var stretch } ground)
            ground.Position += new Vector2(0, Rise * stretch * (stretch - 1));

        Destroy();
    }
}
