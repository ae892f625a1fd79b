namespace Vivevu.App;

/// <summary>The service through which the game's makers send notices to all devices that follow a topic.</summary>
public interface IPushService
{
    /// <summary>Raised with the device's token, on any thread.</summary>
    event Action<string>? TokenReceived;

    /// <summary>Raised with a message's sender, on any thread.</summary>
    event Action<string>? MessageReceived;

    /// <summary>The device has all that the service depends on.</summary>
    bool IsAvailable { get; }

    /// <summary>Tries to get what the service depends on.</summary>
    Task FixDependencies();

    void Subscribe(string topic);

    void Unsubscribe(string topic);
}
