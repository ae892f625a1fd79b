using System.Buffers.Binary;
using System.IO.Compression;
using System.Text;

namespace Vivevu.Engine;

/// <summary>Writes opaque pictures as PNG files, fast rather than small.</summary>
public static class Png
{
    private static readonly uint[] checks = [.. Enumerable.Range(0, 256).Select(CheckOf)];

    /// <param name="path">The file; its folder is made if need be.</param>
    /// <param name="width">Pixels in a row.</param>
    /// <param name="height">Rows.</param>
    /// <param name="pixels">The upper row first. Their alpha is left out.</param>
    public static void Save(string path, int width, int height, ReadOnlySpan<Color> pixels)
    {
        var rows = new byte[height * (1 + (width * 3))];
        var at = 0;

        for (var i = 0; i < width * height; i++)
        {
            // Each row opens with the number of its filter: none.
            if (i % width == 0)
                at++;

            rows[at++] = pixels[i].R;
            rows[at++] = pixels[i].G;
            rows[at++] = pixels[i].B;
        }

        var packed = new MemoryStream();
        using (var zip = new ZLibStream(packed, CompressionLevel.Fastest, leaveOpen: true))
            zip.Write(rows);

        var header = new byte[13];
        BinaryPrimitives.WriteInt32BigEndian(header, width);
        BinaryPrimitives.WriteInt32BigEndian(header.AsSpan(4), height);
        header[8] = 8;
        header[9] = 2;

        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        using var file = File.Create(path);
        file.Write([0x89, (byte)'P', (byte)'N', (byte)'G', 13, 10, 26, 10]);
        Write(file, "IHDR", header);
        Write(file, "IDAT", packed.ToArray());
        Write(file, "IEND", []);
    }

    private static void Write(Stream file, string name, byte[] content)
    {
        byte[] chunk = [.. Encoding.ASCII.GetBytes(name), .. content];
        Span<byte> number = stackalloc byte[4];
        BinaryPrimitives.WriteInt32BigEndian(number, content.Length);
        file.Write(number);
        file.Write(chunk);

        var check = uint.MaxValue;
        foreach (var one in chunk)
            check = checks[(byte)(check ^ one)] ^ (check >> 8);

        BinaryPrimitives.WriteUInt32BigEndian(number, ~check);
        file.Write(number);
    }

    private static uint CheckOf(int value)
    {
        var check = (uint)value;

        for (var i = 0; i < 8; i++)
            check = (check >> 1) ^ ((check & 1) * 0xEDB88320);

        return check;
    }
}
