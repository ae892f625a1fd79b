/*
 * Fixes one port at construction and starts a GameServer on it; Close drops that server and Open
 * starts another with the same options, so Address holds throughout.
 */
using Vivevu.Engine;
using Vivevu.Server;
using Vivevu.Server.Player;

namespace Vivevu.Play;

/// <summary>The game server on this machine. It can go away and come back under the same address.</summary>
public sealed class LocalServer : IDisposable
{
    private readonly GameServerOptions options;
    private readonly PortReservation? reservation;
    private GameServer? server;

    public LocalServer(GameServerOptions options)
    {
        Directory.CreateDirectory(options.DataFolder);
        // Port 0 means any free one, which is picked here once rather than anew at each start.
        reservation = options.Port == 0 ? new PortReservation() : null;
        this.options = options with { Port = reservation?.Port ?? options.Port };
        server = GameServer.Start(this.options);
        Address = server.Address;
    }

    public string Address { get; }

    public AccountEditor Accounts => server?.Accounts ?? throw new DriveException("The server is off.");

    public void Open() => server ??= GameServer.Start(options);

    public void Close()
    {
        server?.Dispose();
        server = null;
    }

    public void Dispose()
    {
        // The server stops before its port is given up.
        Close();
        reservation?.Dispose();
    }
}
