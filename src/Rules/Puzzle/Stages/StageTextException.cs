namespace Vivevu.Rules.Puzzle;

/// <summary>A mistake in a written stage.</summary>
public sealed class StageTextException(int line, string message) : Exception(message)
{
    public int Line { get; } = line;
}
