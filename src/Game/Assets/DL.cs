using Vivevu.App;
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

    /// <summary>The files that this device is known to have, or to be able to fetch; null until a run has read them.</summary>
    public IReadOnlyDictionary<string, ulong>? crc_local { get; private set; }

    public IReadOnlyDictionary<string, ulong> crc_server { get; private set; } = new Dictionary<string, ulong>();

    /// <summary>What has to be fetched, in the order of the server's list.</summary>
    public IReadOnlyDictionary<string, ulong> dl_list { get; private set; } = new Dictionary<string, ulong>();

    public IReadOnlyDictionary<string, long> tmps { get; private set; } = new Dictionary<string, long>();

    /// <summary>The server's list as it came in this run.</summary>
    public string? txt_crc { get; private set; }

    /// <summary>Begins a run with what the last complete one has left.</summary>
    public void LoadStoredList()
    {
        txt_crc = null;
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

        SystemFileUser.instance.SetData(crc_key, txt_crc);
        crc_local = crc_server;
    }

    public void CachClear()
    {
        SystemFileUser.instance.ReSetData(crc_key);
        crc_local = new Dictionary<string, ulong>();
    }

    private static Dictionary<string, ulong> Checksums(IEnumerable<CheckLine> lines) => lines.ToDictionary(line => line.Name, line => line.Checksum);

    private IReadOnlyList<CheckLine> Read(string text)
        => CheckList.Read(text, Kind.IsMedia, line => System.Diagnostics.Trace.TraceWarning($"{crc_key}: {line}"));
}

/// <summary>Pictures, motions and tables.</summary>
public sealed partial class DL_AB(SystemFileUser.Keys crc_key, ContentKind kind) : DL(crc_key, kind)
{
    public override string server_url { get; } = AssetBundleManager.UrlOf(kind);

    public override string ListUrl => $"{server_url}/{Kind.CheckList}";
}

/// <summary>Movies, sounds and voices.</summary>
public sealed partial class DL_Media(SystemFileUser.Keys crc_key, ContentKind kind) : DL(crc_key, kind)
{
    public override string server_url { get; } = AssetBundleManager.UrlOf(kind) + kind.CheckList;

    public override string ListUrl => server_url;
}
