using Vivevu.App;

namespace Vivevu.Play;

/// <summary>Reminders for a minimised window, which asks what is due. They end with the program.</summary>
public sealed class DesktopReminders(TimeProvider clock) : ILocalNotifications
{
    private readonly List<(DateTimeOffset Time, string Line)> reminders = [];

    /// <summary>The reminder that fell due last, as a window's title; none while all still wait.</summary>
    public string? Due => reminders.Count == 0 ? null : FindDue(clock.GetUtcNow());

    public void Send(int delaySeconds, string title, string text, Color iconColor)
    {
        reminders.Add((clock.GetUtcNow().AddSeconds(delaySeconds), $"{text} - {title}"));
        reminders.Sort((one, other) => one.Time.CompareTo(other.Time));
    }

    public void CancelAll() => reminders.Clear();

    private string? FindDue(DateTimeOffset now) => reminders.FindLast(reminder => reminder.Time <= now).Line;
}
