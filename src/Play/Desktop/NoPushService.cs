/*
 * Answers the push interface with nothing behind it: availability is false, both events drop their
 * handlers, the dependency task is already complete, and either topic call throws.
 */
using Vivevu.App;

namespace Vivevu.Play;

/// <summary>A desktop has no push service, and can't get one.</summary>
internal sealed class NoPushService : IPushService
{
    public event Action<string>? TokenReceived { add { } remove { } }

    public event Action<string>? MessageReceived { add { } remove { } }

    public bool IsAvailable => false;

    public Task FixDependencies() => Task.CompletedTask;

    public void Subscribe(string topic) => throw new PlatformNotSupportedException();

    public void Unsubscribe(string topic) => throw new PlatformNotSupportedException();
}
