using System.Collections;
using System.Collections.Concurrent;
using Vivevu.App;
using Vivevu.Assets.Downloads;
using Vivevu.Engine;
using Vivevu.Rules.Bundles;

namespace Vivevu.Assets;

/// <summary>One kind of download: what the server has, what this device has, and what is missing between the two.</summary>
public abstract class DL(SystemFileUser.Keys crc_key, ContentKind kind)
{
    // What has come since the login and still isn't here: the disk refuses it, or the server's copy isn't the listed one.
    private readonly ConcurrentDictionary<string, ulong> inVain = [];

    private (string Text, IReadOnlyList<CheckLine> Lines) lastRead = ("", []);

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

    /// <summary>Some files didn't come, or the device had no room for them. The list isn't stored, so they are offered again.</summary>
    public bool HasLostFiles { get; private set; }

    /// <summary>The server's list as it came in this run.</summary>
    public string? txt_crc { get; private set; }

    /// <summary>Begins a run with what the last complete one has left.</summary>
    public void LoadStoredList()
    {
        txt_crc = null;
        HasLostFiles = !inVain.IsEmpty;
        tmps = new Dictionary<string, long>();
        crc_server = dl_list = new Dictionary<string, ulong>();
        crc_local = Checksums(GetCrcList(SystemFileUser.instance.GetData<string>(crc_key)));
    }

    /// <summary>Fetches and reads the server's list. The run learns of a failure.</summary>
    public IEnumerator IExpansionServerCrcLists(DownloadRun run) => run.IEGetFileTextInServer(SetServerList, ListUrl);

    /// <summary>Brings the files of the download list onto this device.</summary>
    public abstract IEnumerator IEDownloadFromCrc(DownloadRun run, AssetBundleManager.Counter counter);

    /// <summary>Does only what can't wait, at once and unseen: for a server on the same machine.</summary>
    public abstract Task TakeFromBeside(DownloadRun run);

    /// <summary>Brings back, unseen, what this device has lost since it came, if nothing else would.</summary>
    public abstract Task TakeBack(DownloadRun run);

    public void SetServerList(string text)
    {
        var lines = GetCrcList(text);
        txt_crc = text;
        crc_server = Checksums(lines);
        tmps = lines.ToDictionary(line => line.Name, line => line.Size);
    }

    /// <summary>May run on any thread. The first time after the start it reads every movie, sound and voice.</summary>
    public void CreateDownLoadList()
        => dl_list = crc_server.Where(file => !inVain.Contains(file) && !IsHere(file.Key, file.Value)).ToDictionary();

    /// <summary>
    /// Learns what came of a file of the download list. One that came in vain isn't asked for at the next change of scene,
    /// nor at any other before the next login.
    /// </summary>
    public void Note(string name, Download download)
    {
        HasLostFiles |= download.Bytes is null || download.IsLost;

        if (download.Bytes is not null && dl_list.TryGetValue(name, out var checksum) && !IsHere(name, checksum))
            inVain[name] = checksum;
    }

    /// <summary>Lets everything be fetched once more, because the player asks for it.</summary>
    public void TryAgain() => inVain.Clear();

    public int GetDLCount() => dl_list.Count;

    public long GetDLSize() => dl_list.Keys.Sum(name => tmps.GetValueOrDefault(name));

    /// <summary>Remembers the server's list after all of its files have come. True if the caller has to save the user file.</summary>
    public bool Finish()
    {
        if (txt_crc is null)
            return false;

        crc_local = crc_server;

        if (HasLostFiles || txt_crc == SystemFileUser.instance.GetData<string>(crc_key))
            return false;

        SystemFileUser.instance.SetData(crc_key, txt_crc);
        return true;
    }

    public void CachClear()
    {
        SystemFileUser.instance.ReSetData(crc_key);
        crc_local = new Dictionary<string, ulong>();
    }

    /// <summary>Whether the last complete run has left this device with this version of a file.</summary>
    protected bool IsKnown(string name, ulong checksum) => crc_local?.TryGetValue(name, out var known) == true && known == checksum;

    /// <summary>Whether this version of a file needn't be fetched.</summary>
    protected abstract bool IsHere(string name, ulong checksum);

    private static Dictionary<string, ulong> Checksums(IEnumerable<CheckLine> lines)
        => lines.ToDictionary(line => line.Name, line => line.Checksum);

    // Each change of scene brings the lists again, and nearly always the same ones.
    private IReadOnlyList<CheckLine> GetCrcList(string text)
    {
        if (text != lastRead.Text)
            lastRead = (text, CheckList.Read(text, Kind.IsMedia, line => Faults.Warn($"{crc_key}: {line}")));

        return lastRead.Lines;
    }
}
