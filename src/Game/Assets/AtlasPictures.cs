using System.Runtime.CompilerServices;
using Vivevu.Engine;
using Vivevu.Rules.Bundles;

namespace Vivevu.Assets;

/// <summary>Makes the pictures of an atlas known to the sprites.</summary>
public static class AtlasPictures
{
    [ProcessCache]
    private static readonly ConditionalWeakTable<PictureSheet, AtlasPage> pages = [];

    /// <summary>Adds all pictures of an atlas. Its pages are unpacked when they are first seen.</summary>
    public static PictureSet Add(this Pictures store, AtlasFile atlas)
    {
        PictureSheet[] sheets = [.. atlas.Pages.Select(SheetOf)];
        return store.Add(atlas.Pictures.Select(picture => Convert(picture, sheets[picture.Page])));
    }

    /// <summary>Adds every atlas file of a folder.</summary>
    public static IReadOnlyList<PictureSet> AddFolder(this Pictures store, string folder)
    {
        return [.. Directory.EnumerateFiles(folder, "*" + AtlasFile.Extension).Order(StringComparer.Ordinal).Select(Read)];

        PictureSet Read(string path)
        {
            using var file = File.OpenRead(path);
            return store.Add(AtlasFile.Read(file));
        }
    }

    // A file that is open twice, as a shipped one and as a scene's bundle, needs its textures only once.
    private static PictureSheet SheetOf(AtlasPage page)
    {
        foreach (var (known, other) in pages)
        {
            if (other.Width == page.Width && other.Height == page.Height && other.Packed.Span.SequenceEqual(page.Packed.Span))
                return known;
        }

        var sheet = new PictureSheet(page.Width, page.Height, page.Unpack);
        pages.Add(sheet, page);
        return sheet;
    }

    private static Picture Convert(AtlasPicture picture, PictureSheet sheet)
        => new(picture.Name, sheet, picture.X, picture.Y, picture.Width, picture.Height, picture.Density)
        {
            Size = new(picture.FullWidth, picture.FullHeight),
            Part = new(new(picture.Left, picture.Bottom), new Vector2(picture.Width, picture.Height) / picture.Density),
            Pivot = new(picture.PivotX, picture.PivotY),
            Borders = new(picture.Borders.Left, picture.Borders.Bottom, picture.Borders.Right, picture.Borders.Top),
        };
}
