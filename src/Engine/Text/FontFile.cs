using System.Buffers.Binary;

namespace Vivevu.Engine;

/// <summary>What can be told of a font file without reading all of it.</summary>
internal static class FontFile
{
    /// <summary>Whether the file is there and holds all that its head lists. Behind a cut end, the rasterizer would crash the program.</summary>
    public static bool IsWhole(string path)
    {
        if (!File.Exists(path))
            return false;

        try
        {
            using var file = new BinaryReader(File.OpenRead(path));
            file.ReadUInt32();
            int tables = BinaryPrimitives.ReverseEndianness(file.ReadUInt16());
            file.ReadBytes(6);
            var end = 0L;

            for (var table = 0; table < tables; table++)
            {
                file.ReadUInt64();
                end = Math.Max(end, (long)ReadNumber(file) + ReadNumber(file));
            }

            return tables > 0 && end <= file.BaseStream.Length;
        }
        catch (EndOfStreamException)
        {
            return false;
        }
    }

    private static uint ReadNumber(BinaryReader file) => BinaryPrimitives.ReverseEndianness(file.ReadUInt32());
}
