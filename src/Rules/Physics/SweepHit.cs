using System.Numerics;

namespace Vivevu.Rules.Physics;

/// <summary>Where a swept circle touches a solid: its centre at that moment, and the way that the surface faces.</summary>
public readonly record struct SweepHit(Solid Solid, float Distance, Vector2 Center, Vector2 Normal);
