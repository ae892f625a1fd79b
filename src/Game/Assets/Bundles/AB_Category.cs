using Vivevu.Rules.Bundles;

namespace Vivevu.Assets;

/// <summary>Where a bundle is looked for. A file's name stands in one category only.</summary>
public enum AB_Category
{
    Main,
    Chara,
    Gacha,
    Table,
}

public static class AB_CategoryKind
{
    public static ContentKind Kind(this AB_Category category) => category switch
    {
        AB_Category.Chara => ContentKind.Chara,
        AB_Category.Gacha => ContentKind.Gacha,
        AB_Category.Table => ContentKind.Table,
        _ => ContentKind.Main,
    };
}
