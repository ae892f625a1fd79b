namespace Vivevu.Rules.Puzzle;

/// <summary>
/// Layers of the field: a shot meets pieces and walls, out of a tunnel the floor too; the last holds what a metal shot pierces.
/// </summary>
[Flags]
public enum FieldLayer
{
    Pazzle0 = 1,
    Pazzle1 = 2,
    Pazzle2 = 4,
    Pazzle3 = 8,
}
