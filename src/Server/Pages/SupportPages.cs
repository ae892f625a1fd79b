using System.Globalization;
using System.Text.Json;

namespace Vivevu.Server.Pages;

/// <summary>Takes letters to the makers and keeps them in a file, one a line.</summary>
public sealed class SupportPages(string dataFolder, WebPages pages, TimeProvider clock)
{
    private const int LongestText = 1000;

    private readonly Lock storeLock = new();

    /// <param name="device">Who writes, by the name of their device.</param>
    /// <param name="proof">Shows that the game opened the page; it comes back with the letter.</param>
    public string Show(string device, string proof, string error = "")
        => pages.Read("support.html", ("tagname", device), ("k", proof), ("error", error.Length == 0 ? "" : pages.Error(error)));

    public string Send(string device, string proof, string kind, string text)
    {
        if (string.IsNullOrWhiteSpace(text))
            return Show(device, proof, "support_empty");

        if (text.Length > LongestText)
            return Show(device, proof, "support_long");

        var time = clock.GetUtcNow();
        var number = time.ToUnixTimeMilliseconds().ToString(CultureInfo.InvariantCulture);

        lock (storeLock)
            File.AppendAllText(Path.Combine(dataFolder, "letters.jsonl"), JsonSerializer.Serialize(new { number, time, device, kind, text }) + "\n");

        return pages.Read("support-done.html", ("number", number));
    }
}
