namespace Vivevu.Rules.Tables;

/// <summary>What drop-exchange events give for their items. Rows count from 1 within each event.</summary>
public sealed class EventDropExchangeTable
{
    public IReadOnlyList<Param> list { get; init; } = [];

    public sealed record Param(
        int id, int event_id, int item_id, int category, int limit, int num1, int num2, int num3, int num4, int num5);
}
