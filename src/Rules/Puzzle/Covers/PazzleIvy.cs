namespace Vivevu.Rules.Puzzle;

/// <summary>A vine that grows out of one wall along a row, and hides bubbles behind its buds.</summary>
public sealed class PazzleIvy(int ivyId, int posY, IReadOnlyList<int> buds)
{
    /// <summary>Cells that a vine covers, some of them behind its wall.</summary>
    public const int Length = 7;

    private const int RightSide = 2;

    public int ivyId { get; } = ivyId;

    public int PosY { get; } = posY;

    public bool IsRight => ivyId == RightSide;

    /// <summary>The cells with a bud, counted from the tip.</summary>
    public IReadOnlyList<int> Buds { get; } = buds;

    /// <summary>How far it has drawn back into its wall, in the field's units.</summary>
    public float Back { get; internal set; }
}
