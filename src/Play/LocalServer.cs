using Vivevu.Engine;
using Vivevu.Server;
using Vivevu.Server.Player;

namespace Vivevu.Play;

/// <summary>The game server on this machine. It can go away and come back under the same address.</summary>
public sealed class LocalServer : IDisposable
{
    private readonly GameServerOptions options;
    private GameServer? server;

    public LocalServer(GameServerOptions options)
    {
        Directory.CreateDirectory(options.DataFolder);
        server = GameServer.Start(options);
        Address = server.Address;
        this.options = options with { Port = new Uri(Address).Port };
    }

    public string Address { get; }

    public AccountEditor Accounts => server?.Accounts ?? throw new DriveException("The server is off.");

    public void Open() => server ??= GameServer.Start(options);

    public void Close()
    {
        server?.Dispose();
        server = null;
    }

    public void Dispose() => Close();
}
