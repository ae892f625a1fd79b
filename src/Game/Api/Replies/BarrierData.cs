using Vivevu.Rules.Features;
using Vivevu.Rules.Wire;

namespace Vivevu.Api;

/// <summary>The state of a gate on the stage map.</summary>
public sealed record BarrierData(int Barrier_Id, int Chapter_Id, int Now_num, int Clear_Flag)
{
    public bool IsPassed => Clear_Flag == (int)GateState.Passed;

    /// <summary>The gates of a reply by their ids. If one comes twice, the later row counts.</summary>
    public static Dictionary<int, BarrierData> Read(IEnumerable<object?> rows)
    {
        var gates = new Dictionary<int, BarrierData>();

        foreach (var row in rows.OfType<Dictionary<string, object?>>())
        {
            var gate = new BarrierData(
                row.Int(StageKey.BarrierId), row.Int(StageKey.Chapter), row.Int(StageKey.Souls), row.Int(StageKey.ClearFlag));
            gates[gate.Barrier_Id] = gate;
        }

        return gates;
    }
}
