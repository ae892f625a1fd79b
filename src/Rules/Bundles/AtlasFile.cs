using System.Text;

namespace Vivevu.Rules.Bundles;

/// <summary>
/// Pictures that share texture pages: written by the content program, read by the game.
/// Reading is cheap, because a page stays packed until <see cref="AtlasPage.Unpack"/> is called.
/// </summary>
public sealed record AtlasFile(IReadOnlyList<AtlasPage> Pages, IReadOnlyList<AtlasPicture> Pictures)
{
    /// <summary>The ending of an atlas file's name.</summary>
    public const string Extension = ".atlas";

    private const uint Mark = 0x314C5441; // "ATL1"

    public void Write(Stream stream)
    {
        using var writer = new BinaryWriter(stream, Encoding.UTF8, leaveOpen: true);
        writer.Write(Mark);
        writer.Write(Pictures.Count);
        foreach (var picture in Pictures)
            picture.Write(writer);

        writer.Write(Pages.Count);
        foreach (var page in Pages)
            page.Write(writer);
    }

    /// <exception cref="InvalidDataException">The stream holds something else than an atlas.</exception>
    public static AtlasFile Read(Stream stream)
    {
        using var reader = new BinaryReader(stream, Encoding.UTF8, leaveOpen: true);
        if (reader.ReadUInt32() != Mark)
            throw new InvalidDataException("This is not an atlas file.");

        var pictures = new AtlasPicture[reader.ReadInt32()];
        for (var i = 0; i < pictures.Length; i++)
            pictures[i] = AtlasPicture.Read(reader);

        var pages = new AtlasPage[reader.ReadInt32()];
        for (var i = 0; i < pages.Length; i++)
            pages[i] = AtlasPage.Read(reader);

        return new AtlasFile(pages, pictures);
    }
}
