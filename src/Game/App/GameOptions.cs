namespace Vivevu.App;

/// <summary>What the game is told at its start.</summary>
public sealed record GameOptions
{
    /// <summary>Where the player's files lie.</summary>
    public required string DataFolder { get; init; }

    /// <summary>The content that ships with the game.</summary>
    public required string ContentFolder { get; init; }

    /// <summary>The game server's address.</summary>
    public required string Server { get; init; }

    public required ILocalNotifications Notifications { get; init; }

    public required IPushService Push { get; init; }

    public required ITrackingService Tracking { get; init; }

    /// <summary>The files that the server hands out, if it runs on this machine for this game alone.</summary>
    public string? ServerAssets { get; init; }

    public bool IsServerBeside => ServerAssets is not null;

    /// <summary>The scene that opens first.</summary>
    public string Scene { get; init; } = SceneName.Splash;
}
