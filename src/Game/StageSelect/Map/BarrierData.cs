using Vivevu.Api;
using Vivevu.Rules.Wire;

namespace Vivevu.StageSelect;

/// <summary>What the server says of a gate.</summary>
public sealed record BarrierData(int Barrier_Id, int Chapter_Id, int Now_num, int Clear_Flag)
{
    private const int Passed = 2;

    public bool IsPassed => Clear_Flag == Passed;

    /// <summary>The gates of a reply by their ids. If one comes twice, the later row holds.</summary>
    public static Dictionary<int, BarrierData> Read(IEnumerable<object?> rows)
    {
        var gates = new Dictionary<int, BarrierData>();

        foreach (var row in rows.OfType<Dictionary<string, object?>>())
        {
            var gate = new BarrierData(row.Int(StageKey.BarrierId), row.Int(StageKey.Chapter), row.Int(StageKey.Souls), row.Int(StageKey.ClearFlag));
            gates[gate.Barrier_Id] = gate;
        }

        return gates;
    }
}
