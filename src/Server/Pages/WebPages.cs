using System.Net;
using System.Text;
using System.Text.Json;

namespace Vivevu.Server.Pages;

/// <summary>The game's web pages. Their placeholders {{name}} are filled with HTML-escaped texts.</summary>
public sealed class WebPages(string folder)
{
    private readonly Lazy<Dictionary<string, string>> errors = new(() =>
        JsonSerializer.Deserialize<Dictionary<string, string>>(File.ReadAllText(Path.Combine(folder, "errors.json"))) ?? []);

    public string Error(string key) => errors.Value[key];

    public bool Has(string page)
        => page.EndsWith(".html", StringComparison.Ordinal) && Path.GetFileName(page) == page && File.Exists(Path.Combine(folder, page));

    /// <summary>A page as HTML. Placeholders without a value stay empty.</summary>
    public string Read(string page, params ReadOnlySpan<(string Name, string Value)> places)
    {
        var source = File.ReadAllText(Path.Combine(folder, page));
        var html = new StringBuilder(source.Length);
        var position = 0;

        while (source.IndexOf("{{", position, StringComparison.Ordinal) is >= 0 and var open)
        {
            var close = source.IndexOf("}}", open, StringComparison.Ordinal);
            html.Append(source, position, open - position).Append(WebUtility.HtmlEncode(Find(source[(open + 2)..close], places)));
            position = close + 2;
        }

        return html.Append(source, position, source.Length - position).ToString();
    }

    private static string Find(string name, ReadOnlySpan<(string Name, string Value)> places)
    {
        foreach (var place in places)
        {
            if (place.Name == name)
                return place.Value;
        }

        return "";
    }
}
