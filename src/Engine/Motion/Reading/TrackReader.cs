/*
 * Turns lines such as "lamp.turn 0:0 1:90" into tracks, each a curve bound to a numbered channel.
 * Read splits the target into parts and a trait, takes the keys once, and lets ReadTrait add the
 * tracks for each part. Parts, channels and pictures are known by their index in lists that this
 * reader only appends to, so numbers given out earlier stay valid from line to line. One reader
 * therefore has to serve all lines whose numbers belong together.
 */
namespace Vivevu.Engine;

/// <summary>Reads the courses of a motion's text, and numbers the channels and pictures that they use.</summary>
/// <param name="parts">The parts that were read so far.</param>
/// <param name="hasParts">The text makes its own parts. If not, each name is a node of a view, and is added to the parts.</param>
internal sealed class TrackReader(List<MotionPart> parts, bool hasParts)
{
    public List<MotionChannel> Channels { get; } = [];

    public List<string> Pictures { get; } = [];

    /// <summary>Adds the courses of one line to those of its state.</summary>
    public void Read(SourceLine line, List<MotionTrack> tracks)
    {
        var target = line.Word("a part and what changes");
        // The last dot divides, so a part's name may hold dots itself. Below 1 means no dot at all
        // or no name before it.
        var dot = target.LastIndexOf('.');

        if (dot < 1)
            throw line.Wrong($"\"{target}\" has no meaning here; a course begins with a part and what changes, such as lamp.turn.");

        var keys = line.Keys();

        foreach (var name in target[..dot].Split(','))
            ReadTrait(line, FindPart(line, name), target[(dot + 1)..], keys, tracks);
    }

    private void ReadTrait(
        SourceLine line, int part, string trait, List<(float Time, string Value, Easing? Ease)> keys, List<MotionTrack> tracks)
    {
        switch (trait)
        {
            case "move":
                Add(MotionTrait.X, value => Coordinate(value, 0));
                Add(MotionTrait.Y, value => Coordinate(value, 1));
                break;

            case "scale":
                Add(MotionTrait.ScaleX, value => Coordinate(value, 0));
                Add(MotionTrait.ScaleY, value => Coordinate(value, 1));
                break;

            case "tint":
                Add(MotionTrait.Red, value => line.ToColor(value).R / 255f);
                Add(MotionTrait.Green, value => line.ToColor(value).G / 255f);
                Add(MotionTrait.Blue, value => line.ToColor(value).B / 255f);
                break;

            case "picture":
                // Pictures are told apart by number, and a value between two numbers would name
                // none, so every key jumps. This must come before Add, which reads the replaced
                // keys.
                keys = [.. keys.Select(key => key with { Ease = null })];
                Add(MotionTrait.Picture, PictureNumber);
                break;

            case "x" or "y" or "turn" or "scaleX" or "scaleY" or "alpha":
                Add(Enum.Parse<MotionTrait>(trait, ignoreCase: true), line.ToNumber);
                break;

            default:
                throw line.Wrong($"\"{trait}\" can't change; move, x, y, turn, scale, scaleX, scaleY, alpha, tint and picture can.");
        }

        void Add(MotionTrait changed, Func<string, float> read)
        {
            var channel = ChannelNumber(new MotionChannel(part, changed));

            // Compares channels, not trait names: after lamp.move, a course for lamp.x in the same
            // state is refused too, since move already took the X channel.
            if (tracks.Any(track => track.Channel == channel))
                throw line.Wrong($"{parts[part].Name}.{trait} has another course already.");

            tracks.Add(new MotionTrack(channel, new Curve([.. keys.Select(key => new CurveKey(key.Time, read(key.Value), key.Ease))])));
        }

        float Coordinate(string value, int index)
        {
            var numbers = value.Split(',');
            // "40,20" gives 40 for index 0 and 20 for index 1; a lone "40" serves both.
            return numbers.Length <= 2
                ? line.ToNumber(numbers[Math.Min(index, numbers.Length - 1)])
                : throw line.Wrong($"\"{value}\" has too many numbers.");
        }
    }

    private int FindPart(SourceLine line, string name)
    {
        var index = parts.FindIndex(part => string.Equals(part.Name, name, StringComparison.OrdinalIgnoreCase));

        if (index >= 0)
            return index;

        if (hasParts)
            throw line.Wrong($"there is no part \"{name}\" above.");

        // The list belongs to the caller and grows here; the new part's index is what channels
        // store.
        parts.Add(new MotionPart(name));
        return parts.Count - 1;
    }

    private int ChannelNumber(MotionChannel channel)
    {
        var index = Channels.IndexOf(channel);

        if (index >= 0)
            return index;

        Channels.Add(channel);
        return Channels.Count - 1;
    }

    private float PictureNumber(string name)
    {
        // "own" takes no place in the list, and -1 can't collide with an index. Other names count
        // from 0 in the order they first appear, and a repeated name gets its old number.
        if (name == "own")
            return -1;

        if (!Pictures.Contains(name))
            Pictures.Add(name);

        return Pictures.IndexOf(name);
    }
}
