using System.Text.Json;
using Vivevu.Rules.Tables;

namespace Vivevu.Content.Tables;

/// <summary>What the player reads, from the files in content/texts.</summary>
public sealed class Texts
{
    private readonly Project project;
    private readonly Dictionary<string, (string File, string Text)> all = [];

    public Texts(Project project, Sheets sheets)
    {
        this.project = project;

        foreach (var file in (string[])["content/texts/ui.json", "content/texts/talk.json"])
        {
            // Read name by name, since a dictionary would silently take the last of two equal keys.
            using var document = JsonDocument.Parse(project.Text(file));

            foreach (var entry in document.RootElement.EnumerateObject())
            {
                if (!all.TryAdd(entry.Name, (file, entry.Value.GetString()!)))
                    sheets.Add(new Fault(file, LineOf(file, entry.Name, last: true), $"{entry.Name} stands here twice."));
            }
        }

        foreach (var (key, (file, text)) in all)
        {
            // Numbers are filled in later; two digits stand for most of them.
            foreach (var message in Typography.Check(text.Replace("{0}", "00").Replace("{1}", "00"), mostRows: int.MaxValue))
                sheets.Add(new Fault(file, LineOf(file, key), $"{key}: {message}"));
        }
    }

    public TextDictionaryFile Dictionary => new() { dic = all.ToDictionary(entry => entry.Key, entry => entry.Value.Text) };

    public bool Has(string key) => all.ContainsKey(key);

    public TipsTable Tips()
        => new() { listRaw = [.. Read<string[]>("tips").Select((text, i) => new TipsTable.Param(i + 1, 0, text))] };

    public NGTable Words() => new() { wordsRaw = Read<string[]>("ng_words") };

    /// <summary>What a unit's details say, by unit.</summary>
    public Dictionary<int, string> Units() => Read<Dictionary<int, string>>("units");

    public Dictionary<int, SkillWords> Skills() => Read<Dictionary<int, SkillWords>>("skills");

    public int LineOf(string file, string key, bool last = false)
    {
        var text = project.Text(file);
        var place = last ? text.LastIndexOf($"\"{key}\"", StringComparison.Ordinal) : text.IndexOf($"\"{key}\"", StringComparison.Ordinal);
        return place < 0 ? 0 : text.AsSpan(0, place).Count('\n') + 1;
    }

    private T Read<T>(string name)
    {
        var file = $"content/texts/{name}.json";

        try
        {
            return JsonSerializer.Deserialize<T>(project.Text(file), JsonSerializerOptions.Web)!;
        }
        catch (JsonException exception)
        {
            throw new FaultException(file, (int)(exception.LineNumber ?? 0) + 1, exception.Message);
        }
    }
}

/// <summary>A skill's name and what it does; {0} and {1} stand for its numbers.</summary>
public sealed record SkillWords(string Name, string Text);
