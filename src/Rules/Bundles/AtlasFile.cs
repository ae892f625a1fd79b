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

    /// <exception cref="InvalidDataException">The stream holds something else than an atlas, or only a part of one.</exception>
    public static AtlasFile Read(Stream stream)
    {
        using var reader = new BinaryReader(stream, Encoding.UTF8, leaveOpen: true);

        try
        {
            if (reader.ReadUInt32() != Mark)
                throw new InvalidDataException("This is not an atlas file.");

            // The lists grow with what is there, since a damaged count could ask for any room.
            var pictures = new List<AtlasPicture>();
            for (var left = reader.ReadInt32(); left > 0; left--)
                pictures.Add(AtlasPicture.Read(reader));

            var pages = new List<AtlasPage>();
            for (var left = reader.ReadInt32(); left > 0; left--)
                pages.Add(AtlasPage.Read(reader));

            return pictures.All(picture => picture.Page >= 0 && picture.Page < pages.Count)
                ? new AtlasFile(pages, pictures)
                : throw new InvalidDataException("A picture lies on a page that isn't there.");
        }
        catch (Exception exception) when (exception is IOException or ArgumentException or FormatException)
        {
            throw new InvalidDataException("The atlas ends too early.", exception);
        }
    }
}
