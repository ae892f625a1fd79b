using Vivevu.App;
using Vivevu.Rules.Bundles;

namespace Vivevu.Assets;

/// <summary>Knows which files there are, of all kinds that are downloaded.</summary>
public sealed partial class AssetBundleManager
{
    private static readonly IReadOnlyDictionary<string, ulong> nothing = new Dictionary<string, ulong>();

    private Dictionary<SystemFileUser.Keys, DL>? dlLib;

    /// <summary>The kinds in the order in which a run fetches them.</summary>
    public DL[] dls => dlLib is null ? [] : [.. dlLib.Values];

    /// <summary>Starts afresh with the addresses of the server; nothing is known to exist until a run has read the lists.</summary>
    public void SetupURL() => dlLib = new DL[]
    {
        new DL_AB(SystemFileUser.Keys.CRC_Main, ContentKind.Main),
        new DL_AB(SystemFileUser.Keys.CRC_Chara, ContentKind.Chara),
        new DL_AB(SystemFileUser.Keys.CRC_Table, ContentKind.Table),
        new DL_AB(SystemFileUser.Keys.CRC_Gacha, ContentKind.Gacha),
        new DL_Media(SystemFileUser.Keys.CRC_Movie, FileType.Movie),
        new DL_Media(SystemFileUser.Keys.CRC_Sound, FileType.Sound),
        new DL_Media(SystemFileUser.Keys.CRC_Voice, FileType.Voice),
    }.ToDictionary(kind => kind.crc_key);

    /// <summary>Fetches a known file that this device has lost, and holds the game up for it: the screen that asks can't wait.</summary>
    internal void FetchNow(string file)
    {
        if (dls.OfType<DL_AB>().FirstOrDefault(kind => kind.crc_local?.ContainsKey(file) == true) is { } kind)
            Task.Run(() => Fetch(kind.server_url, file)).Wait();
    }

    /// <summary>The files of a category, and the folder that they are fetched from.</summary>
    public (IReadOnlyDictionary<string, ulong> Known, string Url) GetUrlAndCrc(AB_Category category)
    {
        var kind = dls.FirstOrDefault(kind => kind.Kind == category.Kind());
        return (kind?.crc_local ?? nothing, kind?.server_url ?? UrlOf(category.Kind()));
    }
}
