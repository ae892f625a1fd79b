using Vivevu.Rules;

namespace Vivevu.Server;

/// <summary>Where a server finds its things, and which clock and luck it follows.</summary>
public sealed record GameServerOptions
{
    /// <summary>The database lies here. Everything else can be built again, this folder can't.</summary>
    public required string DataFolder { get; init; }

    /// <summary>What the asset server hands out.</summary>
    public required string AssetFolder { get; init; }

    public required string TableFolder { get; init; }

    public required string PageFolder { get; init; }

    /// <summary>0 takes any free port.</summary>
    public int Port { get; init; }

    /// <summary>Only this machine can reach the server unless it is opened to others.</summary>
    public bool IsPublic { get; init; }

    public Settings Settings { get; init; } = Settings.Current;

    public TimeProvider Clock { get; init; } = TimeProvider.System;

    public Random Random { get; init; } = new();
}
