namespace Vivevu.Server;

/// <summary>The server's folders, port, clock and random source.</summary>
public sealed record GameServerOptions
{
    /// <summary>The folder of the database. Unlike all other folders, it can't be rebuilt.</summary>
    public required string DataFolder { get; init; }

    /// <summary>Where the content program has built everything.</summary>
    public required string ContentFolder { get; init; }

    /// <summary>0 takes any free port.</summary>
    public int Port { get; init; }

    /// <summary>Only this machine can reach the server unless it is opened to others.</summary>
    public bool IsPublic { get; init; }

    /// <summary>ASP.NET's options for a public server, such as --urls. They win over the port and the environment.</summary>
    public string[] HostArguments { get; init; } = [];

#pragma warning disable RS0030 // Until a clock and a seeded source are handed in.
    public TimeProvider Clock { get; init; } = TimeProvider.System;

    public Random Random { get; init; } = new();
#pragma warning restore RS0030
}
