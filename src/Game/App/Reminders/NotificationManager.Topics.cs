using System.Collections;
using Vivevu.Engine;

namespace Vivevu.App;

/// <summary>The push topics. Whatever goes wrong with their service, the reminders go on.</summary>
public sealed partial class NotificationManager
{
    private static readonly string[] topics = ["info", "Info"];

    private readonly IPushService push;

    /// <summary>The push service is ready.</summary>
    public bool isInitialize { get; private set; }

    /// <summary>Follows the topics or leaves them, as the player's settings say.</summary>
    public void RemoteConfig()
    {
        if (isInitialize)
            Attempt(() => Array.ForEach<string>(topics, IsOn(SystemFileConfig.Keys.Push_Remote) ? push.Subscribe : push.Unsubscribe));
    }

    private static void Attempt(Action useService)
    {
        try
        {
            useService();
        }
        catch (Exception error)
        {
            Faults.Warn($"The push service failed: {error.Message}");
        }
    }

    private IEnumerator IEStartPush()
    {
        var fix = Task.CompletedTask;
        Attempt(() => fix = push.IsAvailable ? fix : push.FixDependencies());

        // Waiting here keeps the settings file on the game's own thread.
        yield return Wait.Until(() => fix.IsCompleted);
        Attempt(Connect);
    }

    private void Connect()
    {
        if (!push.IsAvailable)
            return;

        push.TokenReceived += _ => Debug.Log("OnTokenReceived");
        push.MessageReceived += sender => Debug.Log($"OnMessageReceived : {sender}");
        isInitialize = true;
        RemoteConfig();
    }
}
