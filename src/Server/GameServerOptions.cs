using Vivevu.Rules;

namespace Vivevu.Server;

/// <summary>Where a server finds its things, and which clock and luck it follows.</summary>
public sealed record GameServerOptions
{
    /// <summary>The database lies here. Everything else can be built again, this folder can't.</summary>
    public required string DataFolder { get; init; }

    /// <summary>Where the content program has built everything.</summary>
    public required string ContentFolder { get; init; }

    /// <summary>0 takes any free port.</summary>
    public int Port { get; init; }

    /// <summary>Only this machine can reach the server unless it is opened to others.</summary>
    public bool IsPublic { get; init; }

    public Settings Settings { get; init; } = Settings.Current;

    public TimeProvider Clock { get; init; } = TimeProvider.System;

    public Random Random { get; init; } = new();
}
