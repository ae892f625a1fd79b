using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Vivevu.Engine;

/// <summary>
/// A sheet's pixels on their way to the graphics card: the whole picture, and one of half its size, which keeps it smooth in a
/// small window. They lie outside the managed heap, where their megabytes would set off full collections and linger until the next.
/// </summary>
internal sealed unsafe class SheetPixels : IDisposable
{
    public const int Levels = 2;

    private readonly int width;
    private readonly int height;
    private uint* pixels;

    private SheetPixels(int width, int height)
    {
        (this.width, this.height) = (width, height);
        pixels = (uint*)NativeMemory.Alloc((nuint)(Count(0) + Count(1)), sizeof(uint));
    }

    public static SheetPixels Unpack(int width, int height, Action<Span<byte>> unpack)
    {
        var sheet = new SheetPixels(width, height);

        try
        {
            unpack(MemoryMarshal.AsBytes(sheet.Of(0)));
            Halve(sheet.Of(0), sheet.Of(1), width, height);
            return sheet;
        }
        catch
        {
            sheet.Dispose();
            throw;
        }
    }

    public (int Width, int Height) SizeOf(int level) => (Math.Max(width >> level, 1), Math.Max(height >> level, 1));

    public Span<uint> Of(int level)
    {
        ObjectDisposedException.ThrowIf(pixels is null, this);
        return new(level == 0 ? pixels : pixels + Count(0), Count(level));
    }

    public void Dispose()
    {
        NativeMemory.Free(pixels);
        pixels = null;
    }

    /// <summary>The mean of each four pixels.</summary>
    // It runs a few times only, at the start, when slow code would be noticed most.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static void Halve(ReadOnlySpan<uint> from, Span<uint> to, int width, int height)
    {
        var (halfWidth, halfHeight) = (Math.Max(width / 2, 1), Math.Max(height / 2, 1));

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

        // All four bytes at once.
        static uint Mean(uint a, uint b) => (a & b) + (((a ^ b) >> 1) & 0x7F7F7F7F);
    }

    private int Count(int level) => SizeOf(level).Width * SizeOf(level).Height;
}
