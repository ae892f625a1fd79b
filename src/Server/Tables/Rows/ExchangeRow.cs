using Vivevu.Rules;

namespace Vivevu.Server.Tables;

/// <summary>An offer of the drop exchange, and its price in each of the event's items.</summary>
public sealed record ExchangeRow(int IventId, int Id, PresentType ItemType, int ItemId, int ExchangeRest, int[] Amounts);
