using Vivevu.Api;
using Vivevu.App;
using Vivevu.Rules.Bundles;

namespace Vivevu.Assets;

/// <summary>Owns everything that the game can download: pictures, templates and tables, and the lists of what there is.</summary>
public sealed partial class AssetBundleManager : Singleton<AssetBundleManager>
{
    public const int ver = 1;
    public const string textKeyDlNum = "ab_dl_now";

    /// <summary>Stands in for a gacha picture that is on its way.</summary>
    public const string spriteLoadingBack = "loading_back";

    /// <summary>Stands in for a unit's or a chapter's picture that is on its way.</summary>
    public const string spriteLoadingIcon = "loading_icon";

    private readonly Downloader downloader = new();

    public AssetBundleManager()
    {
        isDontDestroy = true;
        Cache = new BundleCache(BundleCache.UsualFolder, downloader);
        MediaPackManager = Add(new MediaPackManager());

        foreach (var folder in Enum.GetValues<FileType>().Select(MediaPackManager.GetDestPath).Append(BundleCache.UsualFolder))
            DiskFile.DeleteUnfinished(folder);
    }

    public MediaPackManager MediaPackManager { get; }

    /// <summary>Downloaded bundles on this device.</summary>
    public BundleCache Cache { get; init; }

    /// <summary>Until the first stage has been played everything comes from the game's own package.</summary>
    public static bool UsesShippedFiles => !Tutorial.GetFlag(Tutorial.MainID.InGame);

    /// <summary>The server runs on this machine, for this game alone.</summary>
    public bool IsServerBeside { get; init; }

    /// <summary>From the start of a download run until it has ended well.</summary>
    public bool isDownloading { get; set; }

    /// <summary>Asks the next run to fetch only voices.</summary>
    public bool isVoiceDounloadOnly { get; set; }

    public static string serverUrl => UrlOf(ContentKind.Main);

    public static string charaUrl => UrlOf(ContentKind.Chara);

    public static string tableUrl => UrlOf(ContentKind.Table);

    public static string gachaUrl => UrlOf(ContentKind.Gacha);

    public static string stageUrl => UrlOf(ContentKind.Stage);

    public static string movieUrl => UrlOf(ContentKind.Movie);

    public static string UrlOf(ContentKind kind) => Urls._asset_bundle + kind.Folder;

    protected override void OnDestroyed()
    {
        // Whoever waits for a file learns that it won't come.
        foreach (var file in ab_loaded_act.Keys.ToList())
            SendSuccess(file, null);

        UnloadAssetBundleAll();
        downloader.Dispose();
        base.OnDestroyed();
    }
}
