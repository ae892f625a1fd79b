/*
 * Turns a script's text into stories keyed by label, one line at a time. Read starts a fresh
 * reader at each label line and passes the lines below it to Add, which records a mark, a pending
 * voice number, an answer or a step. The reader's step list and mark table are the same objects
 * that the Story holds, so a story already in the result keeps filling until the next label. Lines
 * that fit no form end the reading with a FormatException.
 */
using System.Globalization;
using System.Text.RegularExpressions;

namespace Vivevu.Stories;

/// <summary>Reads the stories of a script; content/world.md tells how they are written.</summary>
public sealed partial class ScenarioReader
{
    private readonly List<StoryStep> steps = [];
    private readonly Dictionary<string, int> marks = [];
    private List<Answer>? answers;
    private int? voice;

    private ScenarioReader()
    {
    }

    /// <summary>The stories by their labels, such as "Story1".</summary>
    /// <exception cref="FormatException">A line can't be understood.</exception>
    public static IReadOnlyDictionary<string, Story> Read(string script)
    {
        var stories = new Dictionary<string, Story>();
        ScenarioReader? story = null;

        foreach (var line in script.Split('\n', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
        {
            if (line.StartsWith("//", StringComparison.Ordinal))
                continue;

            if (Label().Match(line) is { Success: true } label)
            {
                story = new ScenarioReader();
                // A label that comes twice replaces the earlier story.
                stories[label.Groups[1].Value] = new Story(label.Groups[2].Value.Trim(), story.steps, story.marks);
            }
            else
            {
                (story ?? throw Unknown(line)).Add(line);
            }
        }

        return stories;
    }

    private static FormatException Unknown(string words) => new($"A story can't say \"{words}\".");

    private static T Word<T>(string word)
        where T : struct, Enum
        => Enum.TryParse<T>(word, ignoreCase: true, out var value) ? value : throw Unknown(word);

    /// <summary>
    /// A regex group that matched nothing gives an empty string, so a line without a mood yields
    /// none instead of throwing.
    /// </summary>
    private static Mood? MoodOf(string? word) => string.IsNullOrEmpty(word) ? null : Word<Mood>(word);

    private static string? NameOrNone(string word, string prefix = "") => word == "-" ? null : prefix + word;

    /// <summary>
    /// The patterns check the number of words too, so a command that lacks one throws. Without a
    /// mood, "in" falls back to Calm, while "move" passes on none.
    /// </summary>
    private static StoryStep Command(string[] words) => words switch
    {
        ["in", var who, var spot, .. var mood] => new StoryStep.Enter(who, Word<Spot>(spot), MoodOf(mood.FirstOrDefault()) ?? Mood.Calm),
        ["move", var who, var spot, .. var mood] => new StoryStep.Move(who, Word<Spot>(spot), MoodOf(mood.FirstOrDefault())),
        ["out", var who] => new StoryStep.Leave(who),
        ["bg", var place] => new StoryStep.Background(NameOrNone(place, "bg_adv_")),
        ["still", var picture] => new StoryStep.Still(NameOrNone(picture)),
        ["bgm", var cue] => new StoryStep.Music(NameOrNone(cue)),
        ["se", var cue] => new StoryStep.Sound(NameOrNone(cue)),
        ["fx", var kind] => new StoryStep.Effect(Word<ScreenEffect>(kind)),
        ["wait", var seconds] => new StoryStep.Pause(float.Parse(seconds, CultureInfo.InvariantCulture)),
        ["box", var side] => new StoryStep.Box(side == "top"),
        ["go", var mark] => new StoryStep.Jump(mark),
        _ => throw Unknown(string.Join(' ', words)),
    };

    private void Add(string line)
    {
        if (AnswerLine().Match(line) is { Success: true } answer)
        {
            // Answers in a row are one choice.
            if (answers is null)
                steps.Add(new StoryStep.Choice(answers = []));

            // The Choice step holds this same list, so it grows with each answer that follows.
            answers.Add(new Answer(answer.Groups[1].Value, answer.Groups[2].Value));
            return;
        }

        // Any other line closes the choice. Blank lines and "//" lines are dropped in Read and
        // don't split one.
        answers = null;

        // A mark stores the index of the step added next: after three steps, "#yes" stores 3.
        if (line[0] == '#')
            marks[line[1..]] = steps.Count;
        else if (line.Split(' ') is ["@voice", var number])
            voice = int.Parse(number, CultureInfo.InvariantCulture);
        else
            steps.Add(line[0] == '@' ? Command(line[1..].Split(' ', StringSplitOptions.RemoveEmptyEntries)) : Speech(line));
    }

    private StoryStep.Say Speech(string line)
    {
        var parts = SpeechLine().Match(line) is { Success: true } match ? match.Groups : throw Unknown(line);
        var who = parts[1].Value;
        var say = new StoryStep.Say(
            who, parts[2].Success ? parts[2].Value : who, MoodOf(parts[3].Value), parts[4].Value.Replace('|', '\n'), null);

        // The narrator has no voice, and leaves it to the next speaker.
        if (who.Length == 0)
            return say;

        (say, voice) = (say with { Voice = voice }, null);
        return say;
    }

    [GeneratedRegex(@"^\*(\S+) ([^|]+)")]
    private static partial Regex Label();

    [GeneratedRegex(@"^\? (.+) > (\S+)$")]
    private static partial Regex AnswerLine();

    /// <summary>
    /// In "anna/Old Man joy: Hi", the groups are "anna", "Old Man", "joy" and "Hi". A lowercase
    /// word right before the colon is taken as the mood, so "anna/old man: Hi" throws on "man".
    /// </summary>
    [GeneratedRegex(@"^([^\s/:]*)(?:/(.+?))?(?: ([a-z]+))?: (.+)$")]
    private static partial Regex SpeechLine();
}
