using System.Collections.Immutable;

namespace Vivevu.Engine;

/// <summary>
/// A motion as data: parts, named states and triggers. It never changes, so any number of players share it.
/// <see cref="MotionReader"/> tells how one is written.
/// </summary>
public sealed class MotionSheet
{
    internal MotionSheet(
        string name,
        ImmutableArray<MotionPart> parts,
        ImmutableArray<MotionChannel> channels,
        ImmutableArray<string> pictures,
        ImmutableArray<MotionState> states,
        ImmutableArray<MotionLayer> layers,
        IReadOnlyDictionary<string, string> triggers)
    {
        Name = name;
        Parts = parts;
        Channels = channels;
        Pictures = pictures;
        States = states;
        Layers = layers;
        Triggers = triggers;
        Length = Math.Max(
            states.Select(state => state.Length).DefaultIfEmpty().Max(),
            parts.Select(part => part.Sparks?.Length ?? 0).DefaultIfEmpty().Max());
    }

    /// <summary>A motion that does nothing.</summary>
    public static MotionSheet Empty { get; } = new("", [new MotionPart("self")], [], [], [], [], new Dictionary<string, string>());

    public string Name { get; }

    public ImmutableArray<MotionPart> Parts { get; }

    public ImmutableArray<MotionChannel> Channels { get; }

    /// <summary>The pictures that parts change to on the way.</summary>
    public ImmutableArray<string> Pictures { get; }

    /// <summary>The first one plays by itself when the motion appears.</summary>
    public ImmutableArray<MotionState> States { get; }

    public ImmutableArray<MotionLayer> Layers { get; }

    /// <summary>The state that each trigger starts.</summary>
    public IReadOnlyDictionary<string, string> Triggers { get; }

    /// <summary>The length of the longest state, or of the sparks if they last longer.</summary>
    public float Length { get; }

    public MotionState? State(string name)
    {
        for (var i = 0; i < States.Length; i++)
        {
            if (string.Equals(States[i].Name, name, StringComparison.OrdinalIgnoreCase))
                return States[i];
        }

        return null;
    }
}
