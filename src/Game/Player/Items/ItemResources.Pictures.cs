using Vivevu.App;
using Vivevu.Assets;
using Vivevu.Engine;

namespace Vivevu.Player;

/// <summary>Pictures of items. The small ones lie in atlases that each scene loads as a whole.</summary>
public sealed partial class ItemResources
{
    /// <summary>The small picture, if its atlas is in memory.</summary>
    public static Picture? GetItemSprite(Type type, int id, bool isLarge = false)
        => GetItemSpriteName(type, id, isLarge) is { } name ? FromMemory(GetAtlasName(type, isLarge) ?? name, name) : null;

    public static Picture? GetItemSprite(CommonItem item) => FromMemory(AtlasName.common, GetItemSpriteName(item));

    /// <summary>Fetches the picture if need be.</summary>
    public void GetItemSprite(Action<Picture?> callback, Type type, int id, bool isLarge)
    {
        if (GetItemSpriteName(type, id, isLarge) is not { } name || AssetBundleManager.instance is not { } assets)
            callback(null);
        else
            assets.GetAssetBundle(this, callback, AB_Category.Chara, GetAtlasName(type, isLarge) ?? name, name);
    }

    /// <summary>Loads the atlases that the player can need by now. What it returns ends when all are there.</summary>
    public static Wait LoadItemSprites()
    {
        if (instance is not { } items || AssetBundleManager.instance is not { } assets)
            return Wait.Frames(0);

        List<(string Atlas, string Name)> first = [(AtlasName.common, "pazzle_001")];

        if (Tutorial.GetFlag(Tutorial.MainID.InGame))
            first.AddRange([(AtlasName.goldfish_deco, "goldfish_deco_001"), (AtlasName.hanahuda, "hanahuda_001")]);

        var missing = first.Count;

        foreach (var (atlas, name) in first)
            assets.GetAssetBundle<Picture>(items, _ => missing--, AB_Category.Chara, atlas, name);

        return Wait.Until(() => missing == 0);
    }

    private static Picture? FromMemory(string atlas, string name)
    {
        Picture? found = null;

        if (instance is { } items && AssetBundleManager.instance is { } assets && assets.IsOnMemory(atlas, name))
            assets.GetAssetBundle<Picture>(items, picture => found = picture, AB_Category.Chara, atlas, name);

        return found;
    }
}
