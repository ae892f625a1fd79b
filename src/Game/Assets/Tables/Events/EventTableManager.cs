using Vivevu.App;

namespace Vivevu.Assets.Tables;

/// <summary>Holds the tables of all kinds of event. Each is loaded by the screen that needs it.</summary>
public sealed class EventTableManager : Singleton<EventTableManager>
{
    public EventTableManager() => Children =
    [
        new EventStageTableManager(), new EventDropExchangeTableManager(), new EventClearLoopTableManager(), new EventRankingTableManager(),
    ];
}
