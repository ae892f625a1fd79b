/*
 * Serves one shared white pixel, whose texture is made when first asked for and then reused.
 */
using Microsoft.Xna.Framework.Graphics;

namespace Vivevu.Engine;

/// <summary>A sheet of one white pixel, for rectangles and lines.</summary>
internal sealed class PlainSheet : Sheet
{
    public static readonly PlainSheet White = new();

    private Texture2D? texture;

    private PlainSheet()
        : base(1, 1)
    {
    }

    internal override Texture2D TextureOn(GraphicsDevice device)
    {
        // A texture works only on the device that made it, so another device gets a new one.
        if (texture is null || texture.IsDisposed || texture.GraphicsDevice != device)
        {
            texture = new Texture2D(device, 1, 1);
            texture.SetData([Color.White]);
        }

        return texture;
    }
}
