namespace Vivevu.Rules.Tables;

/// <summary>The cue sheets that exist, and which files each has.</summary>
public sealed class SoundFileTable
{
    public IReadOnlyList<Param> listRaw { get; init; } = [];

    public Param? GetParam(int index) => index >= 0 && index < listRaw.Count ? listRaw[index] : null;

    /// <param name="category">0 music, 1 effects, 2 voices, 3 ambient effects.</param>
    public sealed record Param(string cue_sheet, int category, bool is_bank, bool is_stream);
}
