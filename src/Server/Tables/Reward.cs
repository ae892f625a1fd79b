using Vivevu.Rules;

namespace Vivevu.Server.Tables;

/// <summary>So many of something that a player can own.</summary>
public readonly record struct Reward(PresentType ItemType, int ItemId, int ItemNum);
