using System.Collections;
using System.Text.RegularExpressions;
using Vivevu.Engine;

namespace Vivevu.Play;

/// <summary>
/// <c>note NAME</c> writes down all that can be read on the screen, or with <c>note NAME NODE</c> within a node.
/// Behind a <c>restart</c> the same line fails if anything reads differently. Countdowns may have run on.
/// </summary>
public static partial class NoteCommands
{
    [GeneratedRegex(@"\d+:\d\d(:\d\d)?")]
    private static partial Regex Countdown { get; }

    public static void AddNotes(this Drive drive, string folder, bool isRestarted) => drive.Add("note", words =>
    {
        var file = Path.Combine(folder, Drive.Word(words, 0) + ".txt");
        var texts = Read(drive.Driver.Sight, words.ElementAtOrDefault(1));
        return isRestarted ? Compare(file, texts) : Write(file, texts);
    });

    private static string[] Read(Sight sight, string? within)
    {
        var nodes = within is null ? sight.Visible() : sight.Visible().Intersect(sight.Find(within).SelectMany(top => top.All<Node>()));
        string[] texts = [.. nodes.Select(node => node.Words).OfType<string>().Where(text => text != "").Select(Steady)];

        return texts.Length > 0 ? texts : throw new DriveException("There is nothing to read.");
    }

    private static string Steady(string text) => Countdown.Replace(text.ReplaceLineEndings(" "), "0:00");

    private static IEnumerable Write(string file, string[] texts)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllLines(file, texts);
        yield break;
    }

    private static IEnumerable Compare(string file, string[] texts)
    {
        var noted = File.Exists(file) ? File.ReadAllLines(file) : throw new DriveException("This wasn't noted before the restart.");

        if (!texts.SequenceEqual(noted))
            throw new DriveException($"Before the restart it read\n{string.Join(" | ", noted)}\nand now\n{string.Join(" | ", texts)}");

        yield break;
    }
}
