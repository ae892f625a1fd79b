using System.Collections;
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Puzzle.Board;

/// <summary>The jolt of a special bubble: the camera jumps once to each side, in any order.</summary>
public sealed class BoardShake(CameraDrawShift camera) : Node
{
    // Pixels, one value a frame.
    private static readonly float[] jolt = [35, 36, 1, 0];

    public void Begin()
    {
        StopRoutines();
        Run(IEShake());
    }

    private IEnumerator IEShake()
    {
        Vector2[] sides = [Vector2.UnitX, Vector2.UnitY, -Vector2.UnitX, -Vector2.UnitY];
        World!.LookRandom.Shuffle(sides);

        foreach (var side in sides)
        {
            foreach (var distance in jolt)
            {
                yield return null;
                camera.SetDistance(side * distance);
            }
        }
    }
}
