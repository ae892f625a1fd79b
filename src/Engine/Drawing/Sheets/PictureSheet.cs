using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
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

    // The whole picture, and one of half its size, which keeps it smooth in a small window.
    private const int Levels = 2;

    private Texture2D? texture;
    private Task<byte[][]>? levels;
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
    private bool IsReady => levelsDone == Levels && texture is { IsDisposed: false };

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
        texture ??= Pictures.Shared.Spare.Take(device, Width, Height);
        var (width, height) = (Math.Max(Width >> levelsDone, 1), Math.Max(Height >> levelsDone, 1));
        var rows = Math.Min(StripRows, height - rowsDone);
        texture.SetData(levelsDone, new(0, rowsDone, width, rows), levels!.Result[levelsDone], rowsDone * width * 4, rows * width * 4);
        rowsDone += rows;

        if (rowsDone < height)
            return;

        rowsDone = 0;
        levelsDone++;

        if (levelsDone == Levels)
            levels = null;
    }

    internal void Free()
    {
        if (texture is not null)
            Pictures.Shared.Spare.Return(texture);

        texture = null;
        levels = null;
        levelsDone = rowsDone = 0;
    }

    /// <summary>Starts to unpack, unless that is done or under way.</summary>
    private void Prepare()
    {
        if (IsReady || levels is not null)
            return;

        levels = Task.Run(() =>
        {
            var pixels = unpack();
            return (byte[][])[pixels, Halve(pixels, Width, Height)];
        });
        Pictures.Shared.Keep(this);
    }

    /// <summary>The mean of each four pixels.</summary>
    // It runs a few times only, at the start, when slow code would be noticed most.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static byte[] Halve(byte[] pixels, int width, int height)
    {
        var (halfWidth, halfHeight) = (Math.Max(width / 2, 1), Math.Max(height / 2, 1));
        var half = new byte[halfWidth * halfHeight * 4];
        var from = MemoryMarshal.Cast<byte, uint>(pixels);
        var to = MemoryMarshal.Cast<byte, uint>(half.AsSpan());

        // A sheet that is one pixel wide or high has no neighbours to mix with.
        var right = width > 1 ? 1 : 0;
        var below = height > 1 ? width : 0;

        for (var y = 0; y < halfHeight; y++)
        {
            for (var x = 0; x < halfWidth; x++)
            {
                var at = (y * 2 * width) + (x * 2);
                to[(y * halfWidth) + x] = Mean(Mean(from[at], from[at + right]), Mean(from[at + below], from[at + below + right]));
            }
        }

        return half;

        // All four bytes at once.
        static uint Mean(uint a, uint b) => (a & b) + (((a ^ b) >> 1) & 0x7F7F7F7F);
    }
}
