namespace Vivevu.Engine;

/// <summary>All motions that the game can ask for by name. Each is read from its text when it is first wanted.</summary>
public sealed class Motions
{
    private readonly Dictionary<string, string> texts = new(StringComparer.OrdinalIgnoreCase);
    private readonly Dictionary<string, MotionSheet> sheets = new(StringComparer.OrdinalIgnoreCase);
    private readonly Dictionary<string, int> owners = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>The store of the running game.</summary>
    public static Motions Shared { get; } = new();

    /// <summary>Raised for every sound, voice, music and call that a playing motion passes.</summary>
    public event Action<MotionPlayer, MotionCue>? Cued;

    /// <summary>Makes a motion known; a later one takes the place of an earlier one with its name.</summary>
    public void Add(string name, string text)
    {
        texts[name] = text;
        owners[name] = owners.GetValueOrDefault(name) + 1;
        sheets.Remove(name);
    }

    /// <summary>Forgets a motion, once all who have added it have removed it.</summary>
    public void Remove(string name)
    {
        if (!owners.ContainsKey(name) || --owners[name] > 0)
            return;

        owners.Remove(name);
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

    /// <summary>Reads all that are known ahead of their use, for a scene that should not stop for it later.</summary>
    public void ReadAll()
    {
        foreach (var name in texts.Keys)
            Find(name);
    }

    /// <summary>A motion that has to be there; it is a fault if it isn't.</summary>
    public MotionSheet? Need(string name)
    {
        var sheet = Find(name);

        if (sheet is null)
            Faults.Unknown("motion", name);

        return sheet;
    }

    /// <summary>A new player of a motion: with parts of its own, or for those of a view.</summary>
    public MotionPlayer Make(string name, Node? view = null) => new(Need(name) ?? MotionSheet.Empty, view) { Name = name };

    internal void Cue(MotionPlayer player, MotionCue cue) => Cued?.Invoke(player, cue);
}
