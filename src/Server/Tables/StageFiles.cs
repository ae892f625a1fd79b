using System.Collections.Concurrent;
using Vivevu.Rules.Bundles;
using Vivevu.Rules.Puzzle;
using Vivevu.Rules.Tables;

namespace Vivevu.Server.Tables;

/// <summary>The stages, read from the very files that the game downloads.</summary>
public sealed class StageFiles(string folder)
{
    private readonly ConcurrentDictionary<string, PazzleStageData> known = [];

    /// <param name="world">0 for a main stage, else the id of its event.</param>
    public PazzleStageData? Find(int world, int stage)
    {
        var name = PazzleStageData.FileName(world, stage);
        return File.Exists(Path.Combine(folder, name)) ? known.GetOrAdd(name, Read) : null;
    }

    private PazzleStageData Read(string name) => TableRows.Read<PazzleStageData>(
        Bundle.Open(File.ReadAllBytes(Path.Combine(folder, name)))?.Read(AssetType.Table, name)
        ?? throw new InvalidDataException($"The stage {name} is damaged."));
}
