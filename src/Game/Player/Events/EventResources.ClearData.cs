using Vivevu.Api;
using Vivevu.Rules.Wire;

namespace Vivevu.Player;

public sealed partial class EventResources
{
    /// <summary>
    /// How far the player is in one event. On a map the first number counts laps, in a ranking the summed score. In the clear loop
    /// they are the streak, the banked points, those not yet banked, the next reward and all clears.
    /// </summary>
    public sealed record ClearData(int event_id, int event_id1, int event_id2, int param1, int param2, int param3, int param4, int param5)
    {
        public static ClearData Read(Dictionary<string, object?> row) => new(
            row.Int(StageKey.EventId), row.Int(StageKey.EventId1), row.Int(StageKey.EventId2), row.Int(StageKey.Status1),
            row.Int(StageKey.Status2), row.Int(StageKey.Status3), row.Int(StageKey.Status4), row.Int(StageKey.Status5));
    }
}
