namespace Vivevu.Rules.Tables;

/// <summary>Words that names and greetings must not hold.</summary>
public sealed class NGTable
{
    public IReadOnlyList<string> wordsRaw { get; init; } = [];
}
