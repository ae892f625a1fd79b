/*
 * Indexes its cues once by exact, case-sensitive name; two cues of one name make the constructor
 * throw.
 */
namespace Vivevu.Engine;

/// <summary>Cues that come and go together.</summary>
public sealed class CueSheet(string name, IEnumerable<Cue> cues)
{
    private readonly Dictionary<string, Cue> byName = cues.ToDictionary(cue => cue.Name);

    public string Name => name;
    public IReadOnlyCollection<Cue> Cues => byName.Values;

    /// <summary>
    /// Null for an unknown name, which lets the mixer search on in its other sheets.
    /// </summary>
    public Cue? Find(string cue) => byName.GetValueOrDefault(cue);
}
