namespace Vivevu.App;

/// <summary>The device's way to tell the player something while the game is put away.</summary>
public interface ILocalNotifications
{
    void Send(int delaySeconds, string title, string text, Color iconColor);

    /// <summary>Withdraws all notifications, those that wait and those that show.</summary>
    void CancelAll();
}
