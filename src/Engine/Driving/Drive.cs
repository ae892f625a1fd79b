using System.Collections;
using System.Collections.Concurrent;
using System.Globalization;
using System.Text.RegularExpressions;

namespace Vivevu.Engine;

/// <summary>
/// Plays the game by commands, one a line, prints each, and stops at the first that fails.
/// Lines may still come in while it runs, from another thread too; until the next one comes, the game stands still.
/// The lines between <c>repeat until GOAL</c> and <c>end</c> are played again and again, as long as the goal doesn't show.
/// </summary>
/// <example>
/// <code>
/// tap "あそぶ"
/// until "ステージ 1" 30
/// shot map
/// </code>
/// </example>
public sealed partial class Drive
{
    // Seconds of game time; more than the longest stage takes.
    private const float LongestCommand = 1200;
    private const int MostRounds = 200;

    private readonly ConcurrentQueue<string> lines = new();
    private readonly Dictionary<string, DriveCommand> commands = new(StringComparer.OrdinalIgnoreCase);
    private readonly TextWriter output;
    private volatile bool isComplete;
    private IEnumerator? current;
    private (string Goal, List<string> Lines)? openLoop;

    public Drive(Driver driver, TextWriter output)
    {
        Driver = driver;
        this.output = output;
        var steps = new DriverSteps(driver);

        Add("tap", words => steps.Tap(Word(words, 0)));
        Add("hold", words => steps.Hold(Word(words, 0), Number(words, 1, 0.6f)));
        Add("drag", words => steps.Drag(Word(words, 0), Word(words, 1), Number(words, 2, 0.3f)));
        Add("wheel", words => steps.Wheel(Word(words, 0), Number(words, 1, -1)));
        Add("type", words => steps.Type(Word(words, 0)));
        Add("back", _ => steps.Back());
        commands.Add("wait", words => steps.Wait(Number(words, 0, 1)));
        commands.Add("until", words => steps.Until(Word(words, 0), Number(words, 1, 10)));
        Add("expect", words => steps.Expect(Word(words, 0)));
        Add("shot", words => Shoot(Word(words, 0)));
        Add("tree", _ => PrintTree());
    }

    /// <summary>The drive has come to a <c>shot</c>, with or without a window.</summary>
    public event Action? ShotTaken;

    public Driver Driver { get; }

    /// <summary>Where pictures are taken from; none without a window.</summary>
    public IScreen? Screen { get; set; }

    /// <summary>The folder for the pictures.</summary>
    public string ShotFolder { get; set; } = ".";

    /// <summary>All lines are played, or one has failed.</summary>
    public bool IsDone { get; private set; }

    public bool HasFailed { get; private set; }

    /// <summary>Adds a command of the game's own, such as a shot at a cell. If it never ends, it fails.</summary>
    public void Add(string name, DriveCommand command) => commands.Add(name, words => Limit(name, command(words)));

    /// <summary>Takes in all lines of a file or of the standard input, the latter as they come.</summary>
    public void Read(TextReader reader)
    {
        while (reader.ReadLine() is { } line)
            lines.Enqueue(line);

        isComplete = true;
    }

    /// <summary>Plays these steps before the first line, for example to wait until the game has started.</summary>
    public void BeginWith(IEnumerable steps) => current = steps.GetEnumerator();

    /// <summary>The steps of one line.</summary>
    public IEnumerable Steps(string line)
    {
        var words = WordsOf(line);

        return commands.TryGetValue(words[0], out var command)
            ? command(words[1..])
            : throw new DriveException($"There is no command \"{words[0]}\", only {string.Join(", ", commands.Keys)}.");
    }

    /// <summary>Plays the next frame, if a command needs one.</summary>
    public void Play()
    {
        try
        {
            // Commands that take no time let the next one begin in the same frame.
            while (!IsDone && current?.MoveNext() != true)
            {
                if (!BeginNext())
                    return;
            }

            if (!IsDone)
                Driver.Step();
        }
        catch (DriveException error)
        {
            Fail(error.Message);
        }
    }

    /// <summary>Plays all of it without a window, as fast as the machine can.</summary>
    public void PlayOut()
    {
        while (!IsDone)
            Play();
    }

    /// <summary>Ends the drive with a reason, for example because the game has shown an error.</summary>
    public void Fail(string reason)
    {
        output.WriteLine($"  failed: {reason}");
        HasFailed = IsDone = true;
    }

    /// <summary>A word behind a command, which must be there.</summary>
    public static string Word(IReadOnlyList<string> words, int index)
        => index < words.Count ? words[index] : throw new DriveException("Something is missing behind the command.");

    /// <summary>A number behind a command, or the usual one.</summary>
    public static float Number(IReadOnlyList<string> words, int index, float usual)
    {
        if (index >= words.Count)
            return usual;

        return float.TryParse(words[index], CultureInfo.InvariantCulture, out var number)
            ? number
            : throw new DriveException($"\"{words[index]}\" is no number.");
    }

    private static IEnumerable Limit(string name, IEnumerable steps)
    {
        var step = steps.GetEnumerator();
        return DriverSteps.While(step.MoveNext, $"\"{name}\" didn't end", LongestCommand);
    }

    private static string[] WordsOf(string line)
        => [.. WordPattern.Matches(line).Select(match => match.Groups[1].Success ? match.Groups[1].Value : match.Value)];

    [GeneratedRegex("""
        "([^"]*)"|(\S+)
        """)]
    private static partial Regex WordPattern { get; }

    /// <summary>Takes up the next line; false if there is none yet, or none any more.</summary>
    private bool BeginNext()
    {
        current = null;

        if (!lines.TryDequeue(out var line))
        {
            IsDone |= isComplete && lines.IsEmpty;

            if (!IsDone)
                Thread.Sleep(1);
            else if (openLoop is not null)
                throw new DriveException("A \"repeat\" has no \"end\".");

            return false;
        }

        line = line.Trim();

        // Besides comments, a file may hold options for the program that plays it.
        if (line is "" or ['#', ..] or ['-', '-', ..])
            return true;

        switch (openLoop, WordsOf(line))
        {
            case (null, ["repeat", "until", var goal]):
                output.WriteLine(line);
                openLoop = (goal, []);
                break;
            case ({ } loop, ["end"]):
                openLoop = null;
                current = Repeat(loop.Goal, loop.Lines).GetEnumerator();
                break;
            case ({ } loop, _):
                loop.Lines.Add(line);
                break;
            default:
                output.WriteLine(line);
                current = Steps(line).GetEnumerator();
                break;
        }

        return true;
    }

    private IEnumerable Repeat(string goal, List<string> body)
    {
        for (var round = 1; !Driver.Sees(goal); round++)
        {
            if (round > MostRounds)
                throw new DriveException($"\"{goal}\" didn't show within {MostRounds} rounds. There is {Driver.Sight.Tell()}.");

            foreach (var line in body)
            {
                output.WriteLine($"  {round}: {line}");

                foreach (var frame in Steps(line))
                    yield return frame;
            }
        }
    }

    private IEnumerable Shoot(string name)
    {
        if (Screen is null)
            output.WriteLine("  no window, no picture");
        else
            Screen.Save(Path.Combine(Directory.CreateDirectory(ShotFolder).FullName, name + ".png"));

        ShotTaken?.Invoke();
        yield break;
    }

    private IEnumerable PrintTree()
    {
        output.Write(Driver.Sight.TellTree());
        yield break;
    }
}
