namespace Vivevu.Rules.Tables;

/// <summary>What the loading view tells.</summary>
public sealed class TipsTable
{
    public IReadOnlyList<Param> listRaw { get; init; } = [];

    /// <summary>A random tip; nothing when there are none.</summary>
    public string Rot(Random random) => listRaw.Count > 0 ? listRaw[random.Next(listRaw.Count)].txt : "";

    public sealed record Param(int id, int timing, string txt);
}
