using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules.Features;
using Vivevu.Rules.Puzzle;
using Vivevu.Ui;

namespace Vivevu.Events;

/// <summary>The head of an event's start popup: the rate of this play, and in the clear loop the way to the next reward.</summary>
public sealed class EventStartPanel : Node
{
    public EventStartPanel(EventType type)
    {
        var rate = EventResources.instance?.GetPartnerRate(type) ?? 1;

        if (type == EventType.ClearLoop)
            ShowRate("点の 倍率", EventRules.TotalRate(EventResources.Streak, rate));
        else
            ShowRate("お供の 倍率", rate);

        if (EventClearLoopManager.instance?.Progress is { Next: not null } progress)
        {
            Add(new Sprite("icon_event") { Position = new(-250, 0), Size = new(84) });
            ShowText(progress.CanClaim ? "次の報酬を\n<color=red>うけとれます！</color>" : $"次の報酬まで\n<color=red>{progress.Missing:N0}</color>pt");
        }
        else
        {
            Add(new Sprite("icon_unit") { Position = new(-250, 0), Size = new(84) });
            ShowText(rate > 1 ? "得意な 仲間が\nお供です！" : "得意な 仲間が お供なら\nもっと ふえます");
        }
    }

    /// <summary>The items that can be taken into the clear loop; a longer streak opens more places.</summary>
    public static int[] LoopItems()
    {
        var streak = EventResources.Streak;

        return EventResources.Current?.event_item_ids is [var first, var second, var third, ..]
            ? [first, streak >= 1 ? first : 0, streak >= 5 ? second : 0, streak >= 8 ? third : 0]
            : [0, 0, 0, 0];
    }

    private void ShowText(string text)
        => Add(new Label(text, TextStyles.Body)
        {
            Name = "clearLoopNext",
            Pivot = Corner.Left,
            Position = new(-192, 0),
            Align = Corner.Left,
        });

    private void ShowRate(string caption, float rate)
    {
        Add(new Label(caption, TextStyles.Note) { Pivot = Corner.Right, Position = new(294, 28) });
        Add(new Label($"{rate} 倍", TextStyles.Counter) { Pivot = Corner.Right, Position = new(294, -16) });
    }
}
