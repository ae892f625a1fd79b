using System.Runtime.InteropServices;
using Microsoft.Xna.Framework.Graphics;

namespace Vivevu.Engine;

/// <summary>One corner of a quad, as the graphics card reads it.</summary>
[StructLayout(LayoutKind.Sequential)]
internal struct QuadCorner : IVertexType
{
    public Vector2 Place;
    public Vector2 Texel;
    public Color Tint;

    /// <summary>What black becomes; the alpha holds how grey the picture is.</summary>
    public Color Shade;

    public static readonly VertexDeclaration Declaration = new(
        new VertexElement(0, VertexElementFormat.Vector2, VertexElementUsage.Position, 0),
        new VertexElement(8, VertexElementFormat.Vector2, VertexElementUsage.TextureCoordinate, 0),
        new VertexElement(16, VertexElementFormat.Color, VertexElementUsage.Color, 0),
        new VertexElement(20, VertexElementFormat.Color, VertexElementUsage.Color, 1));

    readonly VertexDeclaration IVertexType.VertexDeclaration => Declaration;

    public void Set(Vector2 place, Vector2 texel, Color tint, Color shade) => (Place, Texel, Tint, Shade) = (place, texel, tint, shade);
}
