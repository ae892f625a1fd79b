using Vivevu.Rules;

namespace Vivevu.Server.Tables;

/// <summary>An amount of a currency, a unit or an item.</summary>
public readonly record struct Reward(PresentType ItemType, int ItemId, int ItemNum);
