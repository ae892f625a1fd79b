using Microsoft.Xna.Framework.Graphics;

namespace Vivevu.Engine;

/// <summary>
/// A page of pictures. Its pixels are unpacked on another thread once they are wanted, and go to the graphics card
/// in strips, so that no frame takes long for them. Thrown away, they come back when something shows them again.
/// </summary>
/// <param name="width">Pixels.</param>
/// <param name="height">Pixels.</param>
/// <param name="unpack">Writes all pixels: premultiplied RGBA, the upper row first. May run on any thread.</param>
public sealed class PictureSheet(int width, int height, Action<Span<byte>> unpack) : Sheet(width, height)
{
    // What goes to the graphics card in one go; it holds a row of the widest texture.
    private static readonly uint[] strip = new uint[1 << 18];

    private Texture2D? texture;
    private Task<SheetPixels>? levels;
    private int levelsDone;
    private int rowsDone;

    /// <summary>The pixels could not be read; the sheet stays empty.</summary>
    public bool IsBroken => levels is { IsFaulted: true };

    /// <summary>How many sets have pictures on it.</summary>
    internal int Owners { get; set; }

    /// <summary>The frame in which it was last to be drawn.</summary>
    internal long LastWanted { get; private set; }

    /// <summary>Its pixels lie ready for the graphics card.</summary>
    internal bool IsWaiting => !IsReady && levels is { IsCompletedSuccessfully: true };

    /// <summary>Whether it can be drawn now.</summary>
    private bool IsReady => levelsDone == SheetPixels.Levels && texture is { IsDisposed: false };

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

    /// <summary>Starts to unpack, unless that is done or under way.</summary>
    internal void Prepare()
    {
        if (IsReady || levels is not null)
            return;

        levels = Task.Run(() => SheetPixels.Unpack(Width, Height, unpack));
        Pictures.Shared.Keep(this);
    }

    /// <summary>Sends the next strip of pixels to the graphics card.</summary>
    internal void Upload(GraphicsDevice device)
    {
        texture ??= Pictures.Shared.Spare.Take(device, Width, Height);
        var (width, height) = levels!.Result.SizeOf(levelsDone);
        var rows = Math.Min(strip.Length / width, height - rowsDone);
        levels.Result.Of(levelsDone).Slice(rowsDone * width, rows * width).CopyTo(strip);
        texture.SetData(levelsDone, new(0, rowsDone, width, rows), strip, 0, rows * width);
        rowsDone += rows;

        if (rowsDone < height)
            return;

        rowsDone = 0;
        levelsDone++;

        if (levelsDone == SheetPixels.Levels)
            DropPixels();
    }

    internal void Free()
    {
        if (texture is not null)
            Pictures.Shared.Spare.Return(texture);

        texture = null;
        DropPixels();
        levelsDone = rowsDone = 0;
    }

    private void DropPixels()
    {
        // They may still be being unpacked.
        levels?.ContinueWith(static done => done.Result.Dispose(), TaskContinuationOptions.OnlyOnRanToCompletion);
        levels = null;
    }
}
