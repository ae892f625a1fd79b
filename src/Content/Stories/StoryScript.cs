/*
 * Turns story files into scripts and scripts into table rows. Read takes the kind and the scenario
 * from the file's name alone and keeps the text as it is; Labels then finds the stories in that
 * text, and Table sorts the scripts and gives each story its id.
 */
using System.Text.RegularExpressions;
using Vivevu.Rules.Tables;

namespace Vivevu.Content.Stories;

/// <summary>A file of content/stories: the stories of one scenario, each beginning with "*Story1 title | stills".</summary>
public sealed partial record StoryScript(string File, StoryType Type, int Scenario, string Text)
{
    /// <summary>
    /// The index here is cast to StoryType, so the order must follow the numbers of that enum.
    /// </summary>
    private static readonly string[] kinds = ["quest", "event", "chara", "tutorial"];

    public string Name => Path.GetFileNameWithoutExtension(File);

    public static IReadOnlyList<StoryScript> ReadAll(Project project)
        => [.. project.Files("content/stories", "*.txt").Select(file => Read(file, project.Text(file)))];

    /// <summary>
    /// "chara_0012.txt" gives index 2 and scenario 12. An unknown kind has index -1 and ends in the
    /// same fault as a name that doesn't fit.
    /// </summary>
    public static StoryScript Read(string file, string text)
        => FileName().Match(Path.GetFileName(file)) is { Success: true } name
            && Array.IndexOf(kinds, name.Groups[1].Value) is >= 0 and var kind
            ? new StoryScript(file, (StoryType)kind, int.Parse(name.Groups[2].Value), text)
            : throw new FaultException(file, 0, "the name begins with quest_, event_, chara_ or tutorial_ and ends with four digits.");

    /// <summary>One row for each story. Ids count on within the events and hold the scenario everywhere else.</summary>
    public static StoryTable Table(IEnumerable<StoryScript> scripts)
    {
        // Event ids follow the sorted order, so a story put in between moves the ids after it.
        // Elsewhere story 3 of scenario 12 gets 123, which stays unique within its type only while
        // story numbers are below 10.
        var events = 0;

        return new StoryTable
        {
            raw = [.. scripts.OrderBy(script => script.Type).ThenBy(script => script.Scenario)
                .SelectMany(script => script.Labels().Select(label =>
                new StoryTable.Param(
                    (int)script.Type, script.Type == StoryType.Event ? ++events : (script.Scenario * 10) + label.Id,
                    script.Scenario, label.Id, label.Title, label.Stills)))],
        };
    }

    public IEnumerable<(int Id, string Title, string[] Stills)> Labels() => Label().Matches(Text).Select(match =>
        (int.Parse(match.Groups[1].Value), match.Groups[2].Value.Trim(),
            match.Groups[3].Value.Split(' ', StringSplitOptions.RemoveEmptyEntries)));

    [GeneratedRegex(@"^(\w+)_(\d{4})\.txt$")]
    private static partial Regex FileName();

    /// <summary>
    /// Multiline lets ^ and $ match at each line, and the title excludes line feeds so that it
    /// can't run into the next one.
    /// </summary>
    [GeneratedRegex(@"^\*Story(\d+) ([^|\n]+?)(?: *\| *(.+))?$", RegexOptions.Multiline)]
    private static partial Regex Label();
}
