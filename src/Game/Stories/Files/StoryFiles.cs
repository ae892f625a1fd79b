using System.Collections;
using Vivevu.Engine;

namespace Vivevu.Stories;

/// <summary>The files of one story. Who serves a kind of file joins <see cref="Lookups"/>.</summary>
public sealed class StoryFiles : Node
{
    private readonly Dictionary<StoryFileInfo, StoryFile> files = [];

    /// <summary>Each answers with a record for the files that it serves, and with none for the others.</summary>
    public List<Func<StoryFileInfo, StoryFile?>> Lookups { get; } = [];

    /// <summary>Loads files side by side, and ends when all are there.</summary>
    public IEnumerator IELoad(IEnumerable<StoryFileInfo> wanted)
    {
        List<Routine> loads = [];

        foreach (var info in wanted)
        {
            if (files.ContainsKey(info) || Lookups.Select(lookup => lookup(info)).OfType<StoryFile>().FirstOrDefault() is not { } file)
                continue;

            files[info] = file;
            loads.Add(Run(file.LoadAsync()));
        }

        foreach (var load in loads)
            yield return load;
    }

    public StoryFile? Find(StoryFileInfo info) => files.GetValueOrDefault(info);

    protected override void OnDestroyed()
    {
        foreach (var file in files.Values)
            file.Unload();
    }
}
