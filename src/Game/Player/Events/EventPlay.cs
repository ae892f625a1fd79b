using Vivevu.App;
using Vivevu.Rules.Features;
using Vivevu.Rules.Puzzle;

namespace Vivevu.Player;

/// <summary>What one play means for the selected event: its point rate, and the record that its result carries.</summary>
public sealed class EventPlay
{
    public const string StreakLoss = "連続クリアは 0回に もどります";

    private readonly EventType type = EventResources.Selected;
    private readonly EventResources.ClearData held;

    /// <summary>The rate is worked out here, since a retry loses the streak and the start popup can change the partner.</summary>
    public EventPlay()
    {
        var events = EventResources.instance!;
        Id = events.GetEventId(type);
        held = events.GetClearData(type) ?? new(Id, 0, 0, 0, 0, 0, type == EventType.ClearLoop ? EventRules.FirstReward : 0, 0);
        Rate = type == EventType.ClearLoop ? EventRules.TotalRate(held.param1, events.GetPartnerRate(type)) : 1;
        DeliveryDataManager.instance?.SetClearLoopPointRate(Rate);
    }

    /// <summary>The event's id; 0 in the main stages.</summary>
    public int Id { get; }

    public float Rate { get; }

    /// <summary>The name of the clear loop's next board.</summary>
    public static string LoopStageName => $"地獄の{EventResources.Streak + 1}里目";

    /// <summary>Whoever doesn't clear this play loses a streak.</summary>
    public bool EndsStreak => Lost is not null && held.param1 > 0;

    /// <summary>The record of a lost play: it ends the clear loop's streak, and means nothing elsewhere.</summary>
    public EventResources.ClearData? Lost => type == EventType.ClearLoop ? held with { param1 = 0 } : null;

    /// <summary>Notes a clear for the event's screens, and gives its record. Laps and streaks are counted by the server.</summary>
    public EventResources.ClearData? Clear(int stage, int stars, int score)
    {
        switch (type)
        {
            case EventType.MiniMap:
                UserData.UpdateStageProgress(stage, stars, Id);
                UserData.UpdateStageHighScore(stage, score, Id);
                EventResources.instance!.isMinimapMaxStageClear = stage == EventRules.MapStages;
                return new(Id, 0, 0, held.param1, 0, 0, 0, 0);
            case EventType.DropExchange:
                return new(Id, 0, 0, 0, 0, 0, 0, 0);
            case EventType.ClearLoop:
                DeliveryDataManager.instance?.SetClearLoopBeforeScore(score);
                return held with { param3 = held.param3 + EventRules.Points(score, Rate) };
            case EventType.Ranking:
                return held with { param1 = held.param1 + score };
            default:
                return null;
        }
    }
}
