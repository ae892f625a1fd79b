namespace Vivevu.Engine;

/// <summary>All motions that the game can ask for by name. Each is read from its text when it is first wanted.</summary>
public sealed class Motions
{
    private readonly Dictionary<string, string> texts = new(StringComparer.OrdinalIgnoreCase);
    private readonly Dictionary<string, MotionSheet> sheets = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>The store of the running game.</summary>
    public static Motions Shared { get; } = new();

    /// <summary>Raised for every sound, voice, music and call that a playing motion passes.</summary>
    public event Action<MotionPlayer, MotionCue>? Cued;

    /// <summary>Makes a motion known; a later one takes the place of an earlier one with its name.</summary>
    public void Add(string name, string text)
    {
        texts[name] = text;
        sheets.Remove(name);
    }

    public void Remove(string name)
    {
        texts.Remove(name);
        sheets.Remove(name);
    }

    /// <summary>The motion, or none if nobody has added one of this name.</summary>
    public MotionSheet? Find(string name)
    {
        if (sheets.TryGetValue(name, out var sheet))
            return sheet;

        return texts.TryGetValue(name, out var text) ? sheets[name] = MotionReader.Read(name, text) : null;
    }

    /// <summary>A new player of a motion: with parts of its own, or for those of a view.</summary>
    public MotionPlayer Make(string name, Node? view = null)
    {
        var sheet = Find(name);

        if (sheet is null && MotionSheet.IsStrict)
            throw new ArgumentException($"There is no motion \"{name}\".", nameof(name));

        return new MotionPlayer(sheet ?? MotionSheet.Empty, view) { Name = name };
    }

    internal void Cue(MotionPlayer player, MotionCue cue) => Cued?.Invoke(player, cue);
}
