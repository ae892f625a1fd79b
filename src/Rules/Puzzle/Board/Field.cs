using System.Numerics;

namespace Vivevu.Rules.Puzzle;

/// <summary>Places of the field, in its own units: y up, the middle of the screen at 0, a bubble 0.86 wide.</summary>
public static class Field
{
    /// <summary>Where the middle of the outer columns lies, and with it the turning point of whatever flies or falls.</summary>
    public const float InnerWall = 3.01f;

    /// <summary>Where the middle of a fallen piece comes to rest.</summary>
    public const float Floor = -3.6f;

    /// <summary>Units a second.</summary>
    public const float ShotSpeed = 15;

    /// <summary>The screen's upper right corner.</summary>
    public static readonly Vector2 Corner = new(3.75f, 7.41f);

    /// <summary>The height of the middle of a beam that crosses the whole field.</summary>
    public const float BeamMiddle = -0.25f;

    /// <summary>The middle of the rows in view.</summary>
    public static readonly Vector2 BoardMiddle = new(0, 1.9f);

    public static readonly Vector2 Current = new(0, -2.69f);
    public static readonly Vector2 Next = new(-2.3f, -3.28f);
    public static readonly Vector2 ChangeUp = new(-3.2f, -3.28f);
    public static readonly Vector2 Skill = new(2.5f, -2.6f);
}
