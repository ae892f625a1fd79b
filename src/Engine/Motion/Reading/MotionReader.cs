namespace Vivevu.Engine;

/// <summary>Reads a motion from its text.</summary>
/// <remarks>
/// <code>
/// # A lantern comes down and opens.
/// part cord    picture cord  at 0,300          what hangs on a part stands indented below it
///   part lamp  picture lantern  pivot 0.5,1
/// sparks glow  picture mote  burst 8  life 0.6..1  speed 200  light
///
/// state sink then wait                         or: state NAME [SECONDS] [loop] [then NAME [fade SECONDS]]
///   cord.y      0:400  1:0 outBack             time:value, and how it gets there; +0.1 counts from the key before
///   lamp.scale  1:1  +0.1:1.1,0.9  +0.1:1
///   at 1  sound BELL                           or: voice, music, call NAME [NUMBER], burst SPARKS, stop SPARKS
///
/// state wait 2 loop
///
/// always swing loose                           on top of every state; "loose" starts anywhere, "every 3..6" rests between
///   lamp.turn   0:-3  1.5:3  3:-3
///
/// on open sink                                 a trigger and its state
/// </code>
/// What a course changes: move, x, y, turn, scale, scaleX, scaleY, alpha, tint, picture; "head,hat.turn" moves two parts alike.
/// The part "self" is the whole motion. A picture such as "_joy" is added to the name of the part's own, "own" brings that back.
/// A long course, or the words of sparks, can go on in indented lines below.
/// A text without parts moves those of a view, by their names.
/// </remarks>
public sealed class MotionReader
{
    private const string Self = "self";

    private readonly List<MotionPart> parts = [new(Self)];
    private readonly List<MotionState> states = [];
    private readonly List<MotionLayer> layers = [];
    private readonly Dictionary<string, string> triggers = new(StringComparer.OrdinalIgnoreCase);
    private readonly List<(SourceLine Line, string State)> mentioned = [];
    private readonly List<MotionFault> faults = [];
    private readonly List<SourceLine> lines;
    private readonly TrackReader trackReader;

    private MotionReader(string text)
    {
        lines = SourceLine.Split(text);
        trackReader = new TrackReader(parts, hasParts: lines.Any(line => line.Starts("part") || line.Starts("sparks")));
    }

    /// <exception cref="MotionFaultException">The text is faulty; all its faults are told.</exception>
    public static MotionSheet Read(string name, string text)
    {
        var reader = new MotionReader(text);
        reader.ReadBlocks(0, reader.lines.Count, -1);
        reader.CheckMentions();

        if (reader.faults.Count > 0)
            throw new MotionFaultException(name, reader.faults);

        if (reader.states.Count == 0)
            reader.AddDefaultState();

        return new MotionSheet(
            name,
            [.. reader.parts],
            [.. reader.trackReader.Channels],
            [.. reader.trackReader.Pictures],
            [.. reader.states],
            [.. reader.layers],
            reader.triggers);
    }

    private void ReadBlocks(int first, int end, int parent)
    {
        for (var i = first; i < end;)
        {
            var line = lines[i];
            var last = i + 1;

            while (last < end && lines[last].Indent > line.Indent)
                last++;

            Guard(line, () => ReadBlock(line, i + 1, last, parent));
            i = last;
        }
    }

    private void ReadBlock(SourceLine line, int first, int end, int parent)
    {
        switch (line.Word("a word"))
        {
            case "part":
                ReadBlocks(first, end, AddPart(line, PartReader.ReadPart(line), parent));
                break;

            case "sparks":
                AddPart(line, PartReader.ReadSparks(line, lines[first..end]), parent);
                break;

            case "state" when parent < 0:
                ReadState(line, first, end);
                break;

            case "always" when parent < 0:
                ReadLayer(line, first, end);
                break;

            case "on" when parent < 0:
                if (!triggers.TryAdd(line.Word("the trigger"), Mention(line)))
                    throw line.Wrong("this trigger has a state already.");

                line.End();
                break;

            case var word:
                throw line.Wrong($"\"{word}\" has no meaning here.");
        }
    }

    private int AddPart(SourceLine line, MotionPart part, int parent)
    {
        if (parts.Any(other => Same(other.Name, part.Name)))
            throw line.Wrong($"two parts are called \"{part.Name}\".");

        parts.Add(part with { Parent = parent });
        return parts.Count - 1;
    }

    private void ReadState(SourceLine line, int first, int end)
    {
        var name = line.Word("the state's name");

        if (states.Any(state => Same(state.Name, name)))
            throw line.Wrong($"two states are called \"{name}\".");

        var length = line.IsNumber ? line.Number() : 0;
        var isLoop = line.Take("loop");
        var next = line.Take("then") ? Mention(line) : null;
        var fade = line.Take("fade") ? line.Number() : 0;
        line.End();

        var cues = new List<MotionCue>();
        var tracks = ReadTracks(first, end, cues);
        length = CheckLength(line, length, tracks.Select(track => track.Curve.Length).Concat(cues.Select(cue => cue.Time)), isLoop);
        states.Add(new MotionState(name, length, [.. tracks], [.. cues.OrderBy(cue => cue.Time)])
        {
            IsLoop = isLoop,
            Next = next,
            NextFade = fade,
        });
    }

    private void ReadLayer(SourceLine line, int first, int end)
    {
        var name = line.Word("a name");
        var length = line.IsNumber ? line.Number() : 0;
        var isLoose = line.Take("loose");
        var pause = line.Take("every") ? line.Spread() : default;
        line.End();

        var tracks = ReadTracks(first, end, null);
        length = CheckLength(line, length, tracks.Select(track => track.Curve.Length), isLoop: true);
        layers.Add(new MotionLayer(name, length, [.. tracks]) { IsLoose = isLoose, Pause = pause });
    }

    private static float CheckLength(SourceLine line, float length, IEnumerable<float> times, bool isLoop)
    {
        var last = times.DefaultIfEmpty().Max();

        if (length > 0 && last > length)
            throw line.Wrong($"it lasts {length} s, but something happens at {last} s.");

        length = Math.Max(length, last);
        return isLoop && length <= 0 ? throw line.Wrong("what repeats needs a length.") : length;
    }

    private List<MotionTrack> ReadTracks(int first, int end, List<MotionCue>? cues)
    {
        var tracks = new List<MotionTrack>();

        foreach (var line in lines[first..end])
        {
            Guard(line, () =>
            {
                if (cues is not null && line.Take("at"))
                    cues.Add(ReadCue(line));
                else
                    trackReader.Read(line, tracks);

                line.End();
            });
        }

        return tracks;
    }

    private MotionCue ReadCue(SourceLine line)
    {
        var time = line.Number("the time");
        var word = line.Word("what happens");

        if (!Enum.TryParse<MotionCueKind>(word, ignoreCase: true, out var kind) || char.IsDigit(word[0]))
            throw line.Wrong($"\"{word}\" can't happen; sound, voice, music, call, burst and stop can.");

        // A voice may be left to whoever plays it.
        var name = kind == MotionCueKind.Voice && line.IsDone ? "" : line.Word("its name");

        if (kind is MotionCueKind.Burst or MotionCueKind.Stop && !parts.Any(part => part.Sparks is not null && Same(part.Name, name)))
            throw line.Wrong($"there are no sparks \"{name}\" above.");

        var number = line.IsNumber ? (int)line.Number() : 0;
        return new MotionCue(time, kind, name) { Number = number, Channel = line.Take("channel") ? (int)line.Number() : 0 };
    }

    private string Mention(SourceLine line)
    {
        var state = line.Word("the state");
        mentioned.Add((line, state));
        return state;
    }

    private void CheckMentions()
    {
        foreach (var (line, name) in mentioned)
        {
            if (!states.Any(state => Same(state.Name, name)))
                faults.Add(new MotionFault(line.LineNumber, $"there is no state \"{name}\"."));
        }
    }

    /// <summary>What is nothing but sparks bursts once.</summary>
    private void AddDefaultState()
    {
        MotionCue[] bursts =
        [
            .. parts.Where(part => part.Sparks is not null).Select(part => new MotionCue(0, MotionCueKind.Burst, part.Name)),
        ];
        var length = parts.Max(part => part.Sparks?.Length ?? 0);
        states.Add(new MotionState("play", length, [], [.. bursts]));
    }

    private void Guard(SourceLine line, Action read)
    {
        try
        {
            read();
        }
        catch (FaultyLineException fault)
        {
            faults.Add(new MotionFault(fault.Line, fault.Message));
        }
    }

    private static bool Same(string name, string other) => string.Equals(name, other, StringComparison.OrdinalIgnoreCase);
}
