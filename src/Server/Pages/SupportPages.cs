using System.Diagnostics;
using System.Globalization;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Unicode;
using Vivevu.Server.Player;

namespace Vivevu.Server.Pages;

/// <summary>Takes support messages and appends them to a file, one a line.</summary>
public sealed class SupportPages(string dataFolder, Store store, WebPages pages, TimeProvider clock)
{
    private const int LongestText = 1000;
    private const int LongestKind = 64;
    private const long LargestFile = 50_000_000;
    private const long Nobody = 0;
    private static readonly TimeSpan pause = TimeSpan.FromMinutes(1);

    // People read the file, so Japanese stays as it is written.
    private static readonly JsonSerializerOptions readable = new() { Encoder = JavaScriptEncoder.Create(UnicodeRanges.All) };

    // When each player wrote who has to wait for a while. All who have no player count as one: behind a proxy, their
    // addresses are the same.
    private readonly Dictionary<long, DateTimeOffset> lastLetters = [];

    private readonly string file = Path.Combine(dataFolder, "letters.jsonl");
    private readonly Lock fileLock = new();
    private bool wasFull;

    /// <param name="device">The sender's device id.</param>
    /// <param name="deviceHash">The game sends it along. It proves no more than the id does, so it is only handed back.</param>
    public string Show(string device, string deviceHash, string error = "")
        => pages.Read("support.html", ("tagname", device), ("k", deviceHash), ("error", error.Length == 0 ? "" : pages.Error(error)));

    public string Send(string device, string deviceHash, string kind, string text)
    {
        if (string.IsNullOrWhiteSpace(text))
            return Show(device, deviceHash, "support_empty");

        if (text.Length > LongestText || kind.Length > LongestKind)
            return Show(device, deviceHash, "support_long");

        var time = clock.GetUtcNow();
        var number = time.ToUnixTimeMilliseconds().ToString(CultureInfo.InvariantCulture);
        var player = PlayerOn(device);
        var line = JsonSerializer.Serialize(new { number, time, player, kind, text }, readable);

        lock (fileLock)
        {
            if (HasJustWritten(player ?? Nobody, time))
                return Show(device, deviceHash, "support_pause");

            if (IsFull())
                return Show(device, deviceHash, "support_full");

            File.AppendAllText(file, line + "\n");
            lastLetters[player ?? Nobody] = time;
        }

        return pages.Read("support-done.html", ("number", number));
    }

    private bool HasJustWritten(long player, DateTimeOffset now)
    {
        foreach (var (sender, time) in lastLetters)
        {
            if ((now - time).Duration() >= pause)
                lastLetters.Remove(sender);
        }

        return lastLetters.ContainsKey(player);
    }

    private bool IsFull()
    {
        var isFull = new FileInfo(file) is { Exists: true, Length: >= LargestFile };

        if (isFull && !wasFull)
            Trace.TraceWarning($"Server: {file} is full. No letter is taken until it has been moved away.");

        return wasFull = isFull;
    }

    // The device id opens the account, so a letter names the player's public id instead.
    private long? PlayerOn(string device)
    {
        using var transaction = store.Begin();

        try
        {
            return transaction.FindByDevice(device)?.Id;
        }
        catch (UnreadableAccountException unreadable)
        {
            return unreadable.Id;
        }
    }
}
