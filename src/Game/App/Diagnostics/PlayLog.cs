namespace Vivevu.App;

/// <summary>Takes the steps of a player's session, and keeps none of them.</summary>
public static class PlayLog
{
    public static int LogCount => 0;

    public static void Push(string message, bool isPushTotalPlayTime = false) { }

    /// <summary>Takes the name of a screen or a button.</summary>
    public static void PushCtrl(string message) { }

    public static void AddRequestCount() { }

    public static void Export() { }
}
