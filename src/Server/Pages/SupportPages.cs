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

    // People read the file, so Japanese stays as it is written.
    private static readonly JsonSerializerOptions readable = new() { Encoder = JavaScriptEncoder.Create(UnicodeRanges.All) };

    private readonly Lock fileLock = new();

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
        var line = JsonSerializer.Serialize(new { number, time, player = PlayerOn(device), kind, text }, readable);

        lock (fileLock)
            File.AppendAllText(Path.Combine(dataFolder, "letters.jsonl"), line + "\n");

        return pages.Read("support-done.html", ("number", number));
    }

    // The device id opens the account, so a letter names the player's public id instead.
    private long? PlayerOn(string device)
    {
        using var transaction = store.Begin();
        return transaction.FindByDevice(device)?.Id;
    }
}
