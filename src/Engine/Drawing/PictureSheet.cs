using Microsoft.Xna.Framework.Graphics;

namespace Vivevu.Engine;

/// <summary>
/// A page of pictures. Its pixels are unpacked on another thread once they are wanted, and go to the graphics card
/// in strips, so that no frame takes long for them. Thrown away, they come back when something shows them again.
/// </summary>
/// <param name="width">Pixels.</param>
/// <param name="height">Pixels.</param>
/// <param name="unpack">Gives the pixels: premultiplied RGBA, the upper row first. May run on any thread.</param>
public sealed class PictureSheet(int width, int height, Func<byte[]> unpack) : Sheet(width, height)
{
    private const int StripRows = 128;

    private Texture2D? texture;
    private Task<byte[]>? pixels;
    private int rowsDone;

    /// <summary>Whether it can be drawn now.</summary>
    public bool IsReady => rowsDone == Height && texture is { IsDisposed: false };

    /// <summary>The pixels could not be read; the sheet stays empty.</summary>
    public bool IsBroken => pixels is { IsFaulted: true };

    /// <summary>How many sets have pictures on it.</summary>
    internal int Owners { get; set; }

    /// <summary>The frame in which it was last to be drawn.</summary>
    internal long LastWanted { get; private set; }

    /// <summary>Its pixels lie ready for the graphics card.</summary>
    internal bool IsWaiting => !IsReady && pixels is { IsCompletedSuccessfully: true };

    /// <summary>Starts to unpack, unless that is done or under way.</summary>
    public void Prepare()
    {
        if (IsReady || pixels is not null)
            return;

        pixels = Task.Run(unpack);
        Pictures.Shared.Keep(this);
    }

    internal override Texture2D? TextureOn(GraphicsDevice device)
    {
        LastWanted = Pictures.Shared.Frame;

        if (texture is not null && (texture.IsDisposed || texture.GraphicsDevice != device))
            Free();

        if (IsReady)
            return texture;

        Prepare();
        return null;
    }

    /// <summary>Sends the next strip of pixels to the graphics card.</summary>
    internal void Upload(GraphicsDevice device)
    {
        texture ??= new Texture2D(device, Width, Height);
        var rows = Math.Min(StripRows, Height - rowsDone);
        texture.SetData(0, new(0, rowsDone, Width, rows), pixels!.Result, rowsDone * Width * 4, rows * Width * 4);
        rowsDone += rows;

        if (IsReady)
            pixels = null;
    }

    internal void Free()
    {
        texture?.Dispose();
        texture = null;
        pixels = null;
        rowsDone = 0;
    }
}
