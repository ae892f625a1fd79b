using Microsoft.Xna.Framework.Graphics;

namespace Vivevu.Engine;

/// <summary>
/// Textures that no sheet needs any more, kept for a moment. Making a large one can take longer than a frame, and the next
/// scene's background mostly has the size of the last one.
/// </summary>
internal sealed class SpareTextures
{
    // Enough for a scene to load.
    private const int FramesToKeep = 60;

    private readonly List<(Texture2D Texture, long Since)> spare = [];
    private long frame;

    /// <summary>A texture with levels; it may still hold the pixels of another sheet.</summary>
    public Texture2D Take(GraphicsDevice device, int width, int height)
    {
        for (var i = 0; i < spare.Count; i++)
        {
            var texture = spare[i].Texture;

            if (texture.Width != width || texture.Height != height || texture.IsDisposed || texture.GraphicsDevice != device)
                continue;

            spare.RemoveAt(i);
            return texture;
        }

        return new Texture2D(device, width, height, mipmap: true, SurfaceFormat.Color);
    }

    public void Return(Texture2D texture) => spare.Add((texture, frame));

    /// <summary>Once a frame: frees the oldest texture if nobody has taken it. Only one, since that takes time too.</summary>
    public void Update()
    {
        frame++;

        if (spare.Count == 0 || spare[0].Since > frame - FramesToKeep)
            return;

        spare[0].Texture.Dispose();
        spare.RemoveAt(0);
    }
}
