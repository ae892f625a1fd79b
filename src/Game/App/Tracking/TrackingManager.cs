/*
 * Turns the game's life cycle into calls on the tracking service: OnStarted activates it and
 * reports install and launch, and the PutAway event reports each later return. SendEvent is the
 * separate way in for milestones.
 */
using Vivevu.Player;
using Vivevu.Rules;

namespace Vivevu.App;

/// <summary>Reports the install, every launch and return to the game, and one milestone.</summary>
public sealed class TrackingManager : Singleton<TrackingManager>
{
    /// <summary>The main stage whose first clear is reported.</summary>
    public const int MilestoneStage = 45;

    private const int Stage45Point = 12217;

    private readonly ITrackingService service;

    public TrackingManager(ITrackingService service)
    {
        this.service = service;
        isDontDestroy = true;
    }

    public enum EventKey
    {
        Stage45,
    }

    public void SendEvent(EventKey key)
    {
        if (key == EventKey.Stage45)
            service.Track(new("_stage45_clear", Stage45Point, new Dictionary<string, string> { ["UserID"] = $"{UserData.user_id}" }));
    }

    protected override void OnStarted()
    {
        // Activation comes ahead of the reports, which rely on the settings handed over here.
        service.Activate(Settings.Current.Tracking);
        Debug.LogFormat("Install already counted: {0}", service.IsConverted);
        service.TrackInstall();
        service.TrackLaunch();
        World!.PutAway += OnApplicationPause;
    }

    protected override void OnDestroyed()
    {
        // Undoes the subscription from OnStarted, so the event no longer calls a destroyed
        // manager.
        World?.PutAway -= OnApplicationPause;
        base.OnDestroyed();
    }

    private void OnApplicationPause(bool paused)
    {
        // Only coming back counts: one start and two returns make three launches.
        if (!paused)
            service.TrackLaunch();
    }
}
