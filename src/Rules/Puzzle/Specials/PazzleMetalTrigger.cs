namespace Vivevu.Rules.Puzzle;

/// <summary>A turning point of a metal shot, with the hook or chain that throws it back.</summary>
public sealed record PazzleMetalTrigger(PazzleBubble target);
