/*
 * Reads a story script once from top to bottom and gathers faults instead of stopping at the
 * first. Check sorts the lines by their first sign and hands them to Open, Choice, Command or
 * Talk, which note in the current Story what has happened so far. Close judges what is known only
 * at a story's end: jump goals, unshown stills and the number of lines. The line counter, labels
 * and faults live as long as the object, so each script needs a new one and a single call of
 * Check.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using Vivevu.Content.Tables;
using Vivevu.Rules.Tables;

namespace Vivevu.Content.Stories;

/// <summary>Runs through a story script and reports what the story player couldn't do.</summary>
public sealed partial class StoryCheck(StoryScript script, IReadOnlySet<string> cast, IReadOnlySet<string> cues)
{
    private static readonly HashSet<string>
        backgrounds = [.. "yokocho nabezoko sakasagawa chikurin karakuri yagura torii chogo niwa kiroku shitate asa".Split(' ')],
        moods = [.. "calm joy wow cry aim blink".Split(' ')],
        effects = [.. "shake flash dark light".Split(' ')],
        singers = ["ミミヤ", "サクリ"];

    private readonly List<Fault> faults = [];
    /// <summary>
    /// Labels must differ within the whole file, while marks need to differ only within their
    /// story.
    /// </summary>
    private readonly HashSet<string> labels = [];
    private Story? story;
    private int line;

    /// <summary>
    /// Both ends are allowed, and only lines that Talk accepts count, not commands, marks or
    /// answers.
    /// </summary>
    private (int Least, int Most) Length => script.Type switch
    {
        StoryType.Main => (25, 40),
        StoryType.Event => (15, 25),
        StoryType.Chara => (10, 16),
        _ => (3, 7),
    };

    public IReadOnlyList<Fault> Check()
    {
        foreach (var text in script.Text.Split('\n').Select(text => text.Trim()))
        {
            // Counted before blank lines and comments are skipped, so that faults carry the file's
            // own line numbers, from 1.
            line++;

            if (text.Length == 0 || text.StartsWith("//", StringComparison.Ordinal))
                continue;

            if (text[0] == '*')
                Open(text);
            else if (story is null)
                Fault("stands before the first story.");
            else if (text[0] == '?')
                Choice(story, text);
            else
            {
                // Any line but an answer ends a choice. Blank lines and comments never get here,
                // so answers on both sides of one still belong together.
                EndChoice(story);

                if (text[0] == '@')
                    Command(story, text[1..].Split(' ', StringSplitOptions.RemoveEmptyEntries));
                else if (text[0] == '#')
                    Must(story.Marks.Add(text[1..]), $"the mark {text} stands in this story twice.");
                else
                    Talk(story, text);
            }
        }

        // No label follows the last story to close it.
        Close();
        return faults;
    }

    private void Open(string text)
    {
        // The story before must be judged while the field still holds it.
        Close();
        var match = Label().Match(text);
        Must(match.Success, "a story begins with \"*Story1 title | still\".");
        Must(labels.Add(match.Groups[1].Value), $"{match.Groups[1].Value} stands here twice.");
        Rows(match.Groups[2].Value, 1);

        // A story opens even after a bad label, so the lines below it are still checked.
        story = new Story(line, [.. match.Groups[3].Value.Split(' ', StringSplitOptions.RemoveEmptyEntries)]);

        foreach (var still in story.Stills)
            Must(
                still.StartsWith($"ev_{script.Name}_", StringComparison.Ordinal),
                $"the still {still} begins with ev_ and the file's name.");
    }

    private void Close()
    {
        if (story is null)
            return;

        EndChoice(story);

        // A goal may name a mark further down, so it can be looked up only now; the fault goes to
        // the line of the jump.
        foreach (var (goal, place) in story.Goals)
            Must(story.Marks.Contains(goal), $"no mark #{goal} in this story.", place);

        foreach (var still in story.Stills.Except(story.Shown))
            Fault($"the still {still} is never shown.", story.Line);

        Must(
            story.Lines >= Length.Least && story.Lines <= Length.Most,
            $"{story.Lines} lines; such stories have {Length.Least} to {Length.Most}.",
            story.Line);
        story = null;
    }

    private void Command(Story story, string[] words)
    {
        // A missing argument becomes an empty word, which the lookups below report like any
        // unknown name. A lone "-" skips the lookup for bg, bgm and still.
        var word = words.ElementAtOrDefault(1) ?? "";
        var name = words[0];

        if (script.Type == StoryType.Tutorial)
            Must(name is not ("bg" or "still" or "bgm"), $"@{name} would cover the running screen.");

        switch (name)
        {
            case "in" or "move":
                Stand(story, name, word, words.ElementAtOrDefault(2) ?? "", words.ElementAtOrDefault(3));
                break;
            case "out":
                Must(story.Stage.Remove(word), $"{word} isn't here.");
                break;
            case "bg":
                Must(word == "-" || backgrounds.Contains(word), $"no background {word}.");
                break;
            case "bgm" or "se":
                Must(word == "-" || cues.Contains(word), $"no cue {word}.");
                break;
            case "still":
                Must(word == "-" || story.Stills.Contains(word), $"the still {word} is missing in the story's label.");
                story.Shown.Add(word);
                break;
            case "fx":
                Must(effects.Contains(word), $"no effect {word}.");
                break;
            case "box":
                Must(word is "top" or "bottom", "the box stands at the top or the bottom.");
                break;
            case "voice":
                Must(int.TryParse(word, out _), "a voice is a number.");
                break;
            case "wait":
                // The invariant culture reads "0.5" alike on every machine. Zero is refused, 5 is
                // allowed.
                Must(
                    float.TryParse(word, CultureInfo.InvariantCulture, out var seconds) && seconds is > 0 and <= 5,
                    "a wait takes up to 5 seconds.");
                break;
            case "go":
                story.Goals.Add((word, line));
                break;
            default:
                Fault($"no command @{name}.");
                break;
        }
    }

    private void Stand(Story story, string how, string name, string place, string? mood)
    {
        Person(name);
        Must(place is "L" or "C" or "R", "places are L, C and R.");
        Must(mood is null || moods.Contains(mood), $"no mood {mood}.");
        // Holds when both sides agree: "move" needs somebody who is here, "in" somebody who isn't.
        Must(how == "move" == story.Stage.ContainsKey(name), how == "move" ? $"{name} isn't here." : $"{name} is here already.");
        // The name itself is left out, so a character may move to the place it already has.
        Must(!story.Stage.Any(other => other.Key != name && other.Value == place), $"somebody stands at {place}.");
        story.Stage[name] = place;
    }

    private void Choice(Story story, string text)
    {
        var match = Answer().Match(text);
        Must(match.Success, "an answer looks like \"? answer > mark\".");
        Rows(match.Groups[1].Value, 1);
        story.Answers++;
        story.Goals.Add((match.Groups[2].Value, line));
    }

    private void EndChoice(Story story)
    {
        // Zero means that no choice was open. A fault here carries the line after the choice,
        // since that line has ended it.
        Must(story.Answers is 0 or 2 or 3, "a choice has two or three answers.");
        story.Answers = 0;
    }

    private void Talk(Story story, string text)
    {
        // "サクリ/??? joy: text" gives the name サクリ, the shown name ???, the mood joy and the words.
        // Name, shown name and mood may be missing, so ": text" has no speaker.
        var match = Speech().Match(text);

        if (!match.Success)
        {
            Fault("a line looks like \"Name mood: text\".");
            return;
        }

        var (name, shown, mood, words) = (match.Groups[1].Value, match.Groups[2].Value, match.Groups[3].Value, match.Groups[4].Value);

        if (name.Length > 0)
            Person(name);

        Must(mood.Length == 0 || moods.Contains(mood), $"no mood {mood}.");
        Rows(shown, 1);
        Rows(words, 3);
        Must(words.Count(sign => sign == '！') < 2, "two ！ in one line.");
        Must(!words.Contains('♪') || singers.Contains(name), $"♪ belongs to {string.Join(" and ", singers)}.");
        story.Lines++;
    }

    private void Person(string name) => Must(cast.Contains(name), $"nobody is called {name}.");

    /// <summary>
    /// A script writes "|" where a row ends, but Typography counts rows by line feeds; "a|b" is two
    /// rows and too many for an answer.
    /// </summary>
    private void Rows(string text, int most)
    {
        foreach (var message in Typography.Check(text.Replace('|', '\n'), most))
            Fault(message);
    }

    private void Must(bool holds, string message, int place = 0)
    {
        if (!holds)
            Fault(message, place);
    }

    /// <summary>
    /// Place 0 stands for the line being read, which works because real lines begin at 1.
    /// </summary>
    private void Fault(string message, int place = 0) => faults.Add(new Fault(script.File, place > 0 ? place : line, message));

    /// <summary>
    /// Stricter than the label pattern in StoryScript: exactly one space must stand on each side of
    /// the "|".
    /// </summary>
    [GeneratedRegex(@"^\*(Story\d+) ([^|]+?)(?: \| (.+))?$")]
    private static partial Regex Label();

    /// <summary>
    /// The first group is greedy, so the last " &gt; " divides: "? a &gt; b &gt; c" leads to the
    /// mark c.
    /// </summary>
    [GeneratedRegex(@"^\? (.+) > (\S+)$")]
    private static partial Regex Answer();

    [GeneratedRegex(@"^([^\s/:]*)(?:/(.+?))?(?: ([a-z]+))?: (.+)$")]
    private static partial Regex Speech();

    /// <summary>Where a story stands while it is read.</summary>
    private sealed class Story(int line, HashSet<string> stills)
    {
        public int Line { get; } = line;
        public HashSet<string> Stills { get; } = stills;
        public HashSet<string> Shown { get; } = ["-"];
        /// <summary>
        /// "end" is there from the start: jumps to it need no mark, and a line "#end" is reported
        /// as a second one.
        /// </summary>
        public HashSet<string> Marks { get; } = ["end"];
        public List<(string Goal, int Line)> Goals { get; } = [];
        public Dictionary<string, string> Stage { get; } = [];
        public int Lines { get; set; }
        public int Answers { get; set; }
    }
}
