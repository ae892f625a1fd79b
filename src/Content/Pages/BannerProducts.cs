/*
 * Offers each atlas whose name begins with the banner prefix as a PNG of its first picture, drawn
 * by Rasterizer.
 */
using SkiaSharp;
using Vivevu.Content.Pictures;
using Vivevu.Rules.Bundles;

namespace Vivevu.Content.Pages;

/// <summary>The banners of notices, as plain pictures beside the pages.</summary>
public sealed class BannerProducts : IProductSource
{
    private const string Banner = "notice_banner_";

    /// <summary>
    /// The inputs are empty because the atlas's own key goes into the fingerprint and so decides
    /// when a banner is painted anew.
    /// </summary>
    public IEnumerable<Product> List(Project project)
        => AllPictures.Read(project.FullPath("content"))
            .Where(static atlas => atlas.Name.StartsWith(Banner, StringComparison.Ordinal))
            .Select(static atlas =>
                Product.File(ContentKind.Banner, atlas.Name, [], () => Paint(atlas.Pictures[0])) with { Key = atlas.Key() });

    private static byte[] Paint(PictureSource picture)
    {
        using var bitmap = Rasterizer.Draw(picture);
        using var png = bitmap.Encode(SKEncodedImageFormat.Png, 100);
        // Copies the bytes out before the image data is disposed.
        return png.ToArray();
    }
}
