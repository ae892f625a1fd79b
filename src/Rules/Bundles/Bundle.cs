using System.IO.Compression;
using System.IO.Hashing;

namespace Vivevu.Rules.Bundles;

/// <summary>
/// Typed assets in one archive, which any zip tool can list. All but atlases are compressed here, so they come in raw.
/// </summary>
public sealed class Bundle
{
    // A fixed time of day keeps equal content equal byte for byte, and its checksum with it.
    private static readonly DateTimeOffset packedAt = new(2000, 1, 1, 0, 0, 0, TimeSpan.Zero);

    // No entry gets larger than this many times its packed size.
    private const int MostUnpacked = 1032;

    private readonly ZipArchive archive;

    private Bundle(ZipArchive archive) => this.archive = archive;

    /// <summary>Opens a bundle from memory, or gives null for bytes that are none.</summary>
    public static Bundle? Open(byte[]? bytes)
    {
        if (bytes is null)
            return null;

        try
        {
            var archive = new ZipArchive(new MemoryStream(bytes, writable: false));

            // Only this reads the list of contents, and finds it cut off or damaged.
            _ = archive.Entries;
            return new Bundle(archive);
        }
        catch (InvalidDataException)
        {
            return null;
        }
    }

    public static byte[] Pack(IEnumerable<BundleAsset> assets, bool compress = true)
    {
        var stream = new MemoryStream();

        using (var archive = new ZipArchive(stream, ZipArchiveMode.Create, leaveOpen: true))
        {
            foreach (var asset in assets.OrderBy(asset => PathOf(asset.Type, asset.Name), StringComparer.Ordinal))
            {
                // The pages of an atlas are packed already, in a way that suits pictures.
                var level = compress && asset.Type != AssetType.Atlas ? CompressionLevel.Optimal : CompressionLevel.NoCompression;
                var entry = archive.CreateEntry(PathOf(asset.Type, asset.Name), level);
                entry.LastWriteTime = packedAt;
                using var target = entry.Open();
                target.Write(asset.Bytes);
            }
        }

        return stream.ToArray();
    }

    /// <summary>The names of all assets of a type.</summary>
    public IReadOnlyList<string> Names(AssetType type)
    {
        var folder = PathOf(type, "");
        return [.. archive.Entries.Where(entry => entry.FullName.StartsWith(folder, StringComparison.Ordinal))
            .Select(entry => entry.FullName[folder.Length..])];
    }

    /// <summary>An asset's bytes, or null when the bundle lacks it or holds it damaged.</summary>
    public byte[]? Read(AssetType type, string name)
    {
        // The archive has a single reading position, and pictures are read on several threads.
        lock (archive)
        {
            if (archive.GetEntry(PathOf(type, name)) is not { } entry)
                return null;

            try
            {
                using var source = entry.Open();

                // A damaged length could ask for any room.
                if (entry.Length > entry.CompressedLength * MostUnpacked)
                    return null;

                var bytes = new byte[entry.Length];
                source.ReadExactly(bytes);

                // The archive carries each entry's checksum, and leaves it to the reader to compare it.
                return Crc32.HashToUInt32(bytes) == entry.Crc32 ? bytes : null;
            }
            catch (Exception exception) when (exception is InvalidDataException or EndOfStreamException)
            {
                return null;
            }
        }
    }

    private static string PathOf(AssetType type, string name) => $"{type.ToString().ToLowerInvariant()}/{name}";
}
