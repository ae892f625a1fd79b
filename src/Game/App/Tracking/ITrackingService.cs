using Vivevu.Rules;

namespace Vivevu.App;

/// <summary>Counts installs, launches and milestones. The game waits for nothing, and failures are the service's own.</summary>
public interface ITrackingService
{
    /// <summary>The service already counts this device as an install.</summary>
    bool IsConverted { get; }

    void Activate(TrackingSettings settings);

    /// <summary>Told at every start; the service counts the first.</summary>
    void TrackInstall();

    void TrackLaunch();

    void Track(TrackingEvent milestone);
}

/// <param name="Name">The milestone's name.</param>
/// <param name="PointId">The number under which the service values it.</param>
/// <param name="Parameters">Texts that go with it, by name.</param>
public sealed record TrackingEvent(string Name, int PointId, IReadOnlyDictionary<string, string> Parameters);
