using Vivevu.Rules.Bundles;

namespace Vivevu.Content.Pictures;

/// <summary>All atlases as bundles; in a bundle the atlas has the bundle's name.</summary>
public sealed class PictureProducts : IProductSource
{
    private static readonly string[] characterPictures =
    [
        "skin_", "unit_", "bubble_color_", "atlas_item", "hanahuda_", "goldfish_", "pb_skill_",
    ];

    private static readonly string[] format =
    [
        "src/Rules/Bundles/AtlasFile.cs", "src/Rules/Bundles/AtlasPage.cs", "src/Rules/Bundles/AtlasPicture.cs",
    ];

    public IEnumerable<Product> List(Project project)
        => AllPictures.Read(project.FullPath("content"))
            .Select(atlas => Product.Bundle(KindOf(atlas.Name), atlas.Name, format, () => [Make(atlas)]) with { Key = atlas.Key() });

    private static BundleAsset Make(AtlasSource atlas)
    {
        var file = atlas.Build();
        var stream = new MemoryStream();
        file.Write(stream);
        return new BundleAsset(AssetType.Atlas, atlas.Name, stream.ToArray())
        {
            Contents = [.. file.Pictures.Select(picture => picture.Name)],
        };
    }

    // The game asks for each picture in one kind, and looks nowhere else.
    private static ContentKind KindOf(string name)
        => characterPictures.Any(name.StartsWith) ? ContentKind.Chara
            : name.StartsWith("gacha_") || name.EndsWith("_gacha") || name.StartsWith("event_banner_") ? ContentKind.Gacha
            : ContentKind.Main;
}
