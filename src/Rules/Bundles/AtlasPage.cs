using System.IO.Compression;
using System.Numerics;

namespace Vivevu.Rules.Bundles;

/// <summary>One texture of an atlas: premultiplied RGBA, four bytes a pixel, the upper row first.</summary>
public sealed record AtlasPage(int Width, int Height, ReadOnlyMemory<byte> Packed)
{
    private const int PixelBytes = 4;

    public static AtlasPage Pack(int width, int height, byte[] pixels)
    {
        ArgumentOutOfRangeException.ThrowIfNotEqual(pixels.Length, width * height * PixelBytes);

        // Each row as its difference from the one above: soft gradients become long runs of equal bytes.
        var rows = new byte[pixels.Length];
        var stride = width * PixelBytes;
        pixels.AsSpan(0, Math.Min(stride, pixels.Length)).CopyTo(rows);
        for (var i = stride; i < pixels.Length; i++)
            rows[i] = (byte)(pixels[i] - pixels[i - stride]);

        var packed = new MemoryStream();
        using (var deflate = new DeflateStream(packed, CompressionLevel.Optimal, leaveOpen: true))
            deflate.Write(rows);

        return new AtlasPage(width, height, packed.ToArray());
    }

    /// <summary>Writes the pixels. Takes some 10 ms for a large page, and may run on any thread.</summary>
    public void Unpack(Span<byte> pixels)
    {
        ArgumentOutOfRangeException.ThrowIfNotEqual(pixels.Length, Width * Height * PixelBytes);

        using var deflate = new DeflateStream(new MemoryStream(Packed.ToArray()), CompressionMode.Decompress);
        deflate.ReadExactly(pixels);

        var stride = Width * PixelBytes;
        for (var row = stride; row < pixels.Length; row += stride)
            Add(pixels.Slice(row - stride, stride), pixels.Slice(row, stride));
    }

    private static void Add(ReadOnlySpan<byte> above, Span<byte> row)
    {
        // Many bytes at once: this runs for every pixel that the game ever shows.
        var done = 0;
        for (; done + Vector<byte>.Count <= row.Length; done += Vector<byte>.Count)
            (new Vector<byte>(row[done..]) + new Vector<byte>(above[done..])).CopyTo(row[done..]);

        for (; done < row.Length; done++)
            row[done] += above[done];
    }

    internal void Write(BinaryWriter writer)
    {
        writer.Write(Width);
        writer.Write(Height);
        writer.Write(Packed.Length);
        writer.Write(Packed.Span);
    }

    internal static AtlasPage Read(BinaryReader reader)
    {
        var (width, height, length) = (reader.ReadInt32(), reader.ReadInt32(), reader.ReadInt32());
        return length <= reader.BaseStream.Length - reader.BaseStream.Position
            ? new AtlasPage(width, height, reader.ReadBytes(length))
            : throw new EndOfStreamException("The atlas ends in the middle of a page.");
    }
}
