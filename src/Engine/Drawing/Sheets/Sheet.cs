using Microsoft.Xna.Framework.Graphics;

namespace Vivevu.Engine;

/// <summary>A texture from which quads are cut. It exists without a graphics card; its pixels arrive when they can.</summary>
public abstract class Sheet(int width, int height)
{
    public int Width => width;

    public int Height => height;

    /// <summary>The texture as it is now, or none if there is nothing to show yet.</summary>
    internal abstract Texture2D? TextureOn(GraphicsDevice device);
}
