using System.Collections;
using Vivevu.App;
using Vivevu.Assets;
using Vivevu.Assets.Tables;
using Vivevu.Engine;
using Vivevu.Player;

namespace Vivevu.StageSelect;

/// <summary>The pictures of the stage selection, and the chapter that was chosen in the list.</summary>
public sealed class StageResources : Singleton<StageResources>
{
    public const string Atlas = "atlas_stage";

    private Sprite? currentMap;
    private string? currentAB;

    /// <summary>0 leaves the choice to the map.</summary>
    public int selectChapterId { get; set; }

    /// <summary>The disc of a stage: grey beyond the newest one, gold up to it, with a book where a story waits.</summary>
    public static void SetStageIcon(bool isProgress, bool isScenario, Sprite image)
        => Show(isScenario ? "icon_4" : isProgress ? "icon_2" : "icon_1", image);

    public static void SetScoreIcon(bool isClear, Sprite image) => image.IsActive = isClear;

    /// <summary>Puts a picture of the stage atlas on a sprite.</summary>
    public static void Show(string name, Sprite image)
    {
        if (instance is { } resources)
            AssetBundleManager.instance?.GetAssetBundle<Picture>(resources, LatePicture.For(image), AB_Category.Main, Atlas, name);
    }

    /// <summary>Lays a chapter's map under everything else on its parent. Chapters with the same map keep it.</summary>
    public IEnumerator CreateLoadMap(int chapter, Node parent)
        => IEShowMap(StageTableManager.instance?.GetChapter(chapter)?.bundle_name_map, parent);

    /// <summary>The same for the map of the running event.</summary>
    public IEnumerator CreateLoadMiniMap(Node parent) => IEShowMap(EventStageTableManager.instance?.GetStageChapter()?.file_name, parent);

    public IEnumerator ReleaseMap()
    {
        if (currentMap is not null)
        {
            currentMap.Destroy();
            currentMap = null;
            yield return null;
        }

        if (currentAB is not null)
            AssetBundleManager.instance?.UnloadAssetBundle(currentAB);

        currentAB = null;
    }

    public IEnumerator LoadChapterImage(int chapter, Sprite image)
    {
        image.Source = AssetBundleManager.spriteLoadingIcon;

        if (StageTableManager.instance?.GetChapter(chapter)?.bundle_name_chapter is { } name && AssetBundleManager.instance is { } assets)
            yield return assets.IEGetAssetBundle(LatePicture.For(image), AB_Category.Main, name);
    }

    private IEnumerator IEShowMap(string? next, Node parent)
    {
        if (next is null || next == currentAB || AssetBundleManager.instance is not { } assets)
            yield break;

        yield return ReleaseMap();
        yield return assets.IECachAssetBundle(null, AB_Category.Main, next);
        currentMap = parent.Add(new Sprite(next) { Name = "map", Anchor = Corner.Bottom, Pivot = Corner.Bottom });
        currentMap.SendToBack();
        currentAB = next;
    }
}
