using Vivevu.Ui;

namespace Vivevu.Events;

/// <summary>The round buttons that the screens of all events share.</summary>
public static class EventButtons
{
    public static RoundButton Rewards()
        => new("icon_present", "ほうび", () => PopupManager.Show<PopupEventRewardList>()) { Scale = new(0.88f) };

    public static RoundButton Guide() => new("icon_help", "あそびかた", () => PopupManager.Show<PopupEventDescription>()) { Scale = new(0.88f) };
}
