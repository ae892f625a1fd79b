using Vivevu.Rules.Puzzle;

namespace Vivevu.Server.Puzzle;

/// <summary>A cleared stage. Only the stars of a main stage count for gates and missions.</summary>
public sealed record PlayResult(EventType Mode, int EventId, int Stage, int Stars, int Score, int Bubbles, int Skills);
