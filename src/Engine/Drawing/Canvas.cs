using System.Numerics;

namespace Vivevu.Engine;

/// <summary>What nodes draw on. <see cref="Place"/> and <see cref="Alpha"/> are those of the node being drawn.</summary>
public sealed class Canvas
{
    /// <summary>From the node's own units into those of the world.</summary>
    public Matrix3x2 Place { get; set; } = Matrix3x2.Identity;

    /// <summary>The opacity that the node and all above it add up to.</summary>
    public float Alpha { get; set; } = 1;
}
