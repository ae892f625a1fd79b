namespace Vivevu.Rules.Puzzle;

/// <summary>A cell of the board: column from the left, row from the top.</summary>
public readonly record struct Point(int x, int y);
