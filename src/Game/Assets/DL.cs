using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Rules.Bundles;

namespace Vivevu.Assets;

/// <summary>One kind of download: what the server has, what this device has, and what is missing between the two.</summary>
public abstract partial class DL(SystemFileUser.Keys crc_key, ContentKind kind)
{
    public SystemFileUser.Keys crc_key { get; } = crc_key;

    public ContentKind Kind { get; } = kind;

    /// <summary>The folder of bundles; the address of the list itself for media.</summary>
    public abstract string server_url { get; }

    public abstract string ListUrl { get; }

    /// <summary>Fetches a file onto this device, unless it lies there already.</summary>
    public abstract Task<Download> Fetch(string name, BundleCache cache, Downloader downloader);

    /// <summary>The files that this device is known to have, or to be able to fetch; null until a run has read them.</summary>
    public IReadOnlyDictionary<string, ulong>? crc_local { get; private set; }

    public IReadOnlyDictionary<string, ulong> crc_server { get; private set; } = new Dictionary<string, ulong>();

    /// <summary>What has to be fetched, in the order of the server's list.</summary>
    public IReadOnlyDictionary<string, ulong> dl_list { get; private set; } = new Dictionary<string, ulong>();

    public IReadOnlyDictionary<string, long> tmps { get; private set; } = new Dictionary<string, long>();

    /// <summary>Some files didn't come, or the device had no room for them. The list isn't stored, so they are offered again.</summary>
    public bool HasLostFiles { get; set; }

    /// <summary>The server's list as it came in this run.</summary>
    public string? txt_crc { get; private set; }

    /// <summary>Begins a run with what the last complete one has left.</summary>
    public void LoadStoredList()
    {
        txt_crc = null;
        HasLostFiles = false;
        tmps = new Dictionary<string, long>();
        crc_server = dl_list = new Dictionary<string, ulong>();
        crc_local = Checksums(Read(SystemFileUser.instance.GetData<string>(crc_key)));
    }

    public void SetServerList(string text)
    {
        var lines = Read(text);
        txt_crc = text;
        crc_server = Checksums(lines);
        tmps = lines.ToDictionary(line => line.Name, line => line.Size);
    }

    public void CreateDownLoadList()
        => dl_list = crc_server.Where(file => crc_local?.TryGetValue(file.Key, out var known) != true || known != file.Value).ToDictionary();

    public int GetDLCount() => dl_list.Count;

    public long GetDLSize() => dl_list.Keys.Sum(name => tmps.GetValueOrDefault(name));

    /// <summary>Remembers the server's list after all of its files have come. The caller saves the user file.</summary>
    public void Finish()
    {
        if (txt_crc is null)
            return;

        if (!HasLostFiles)
            SystemFileUser.instance.SetData(crc_key, txt_crc);

        crc_local = crc_server;
    }

    public void CachClear()
    {
        SystemFileUser.instance.ReSetData(crc_key);
        crc_local = new Dictionary<string, ulong>();
    }

    /// <summary>Whether these are the bytes that the server's list speaks of.</summary>
    protected bool IsListed(string name, byte[] bytes)
        => crc_server.TryGetValue(name, out var sum) && sum == (Kind.IsMedia ? CheckList.Checksum(bytes) : (uint)CheckList.Checksum(bytes));

    private static Dictionary<string, ulong> Checksums(IEnumerable<CheckLine> lines) => lines.ToDictionary(line => line.Name, line => line.Checksum);

    private IReadOnlyList<CheckLine> Read(string text)
        => CheckList.Read(text, Kind.IsMedia, line => Faults.Warn($"{crc_key}: {line}"));
}

/// <summary>Pictures, motions and tables.</summary>
public sealed partial class DL_AB(SystemFileUser.Keys crc_key, ContentKind kind) : DL(crc_key, kind)
{
    public override string server_url { get; } = AssetBundleManager.UrlOf(kind);

    public override string ListUrl => $"{server_url}/{Kind.CheckList}";

    public override async Task<Download> Fetch(string name, BundleCache cache, Downloader downloader)
    {
        var kept = await cache.Get(server_url, name).ConfigureAwait(false);

        // A copy from this device may be the one before the change, or what a broken-off run has fetched.
        if (kept.Status != 0 || kept.Bytes is null || IsListed(name, kept.Bytes))
            return kept;

        cache.Clear(name);
        return await cache.Get(server_url, name).ConfigureAwait(false);
    }
}

/// <summary>Movies, sounds and voices.</summary>
public sealed partial class DL_Media(SystemFileUser.Keys crc_key, FileType type) : DL(crc_key, MediaPackManager.KindOf(type))
{
    public override string server_url { get; } = MediaPackManager.GetListUrl(type);

    public override string ListUrl => server_url;

    public override async Task<Download> Fetch(string name, BundleCache cache, Downloader downloader)
    {
        if (!BundleCache.IsName(name))
            return new Download(null, Error: $"{name} is no file name.");

        var path = Path.Combine(MediaPackManager.GetDestPath(type), name + Kind.Extension);

        return BundleCache.ReadFile(path) is { } installed && IsListed(name, installed)
            ? new Download([])
            : await MediaPackManager.StartInstall(name + Kind.Extension, type, downloader).ConfigureAwait(false);
    }
}
