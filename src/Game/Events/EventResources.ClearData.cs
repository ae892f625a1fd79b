namespace Vivevu.Events;

public sealed partial class EventResources
{
    /// <summary>How far the player is in one event. What the five numbers count depends on the kind of event.</summary>
    public sealed record ClearData(int event_id, int event_id1, int event_id2, int param1, int param2, int param3, int param4, int param5);
}
