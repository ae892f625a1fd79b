using Vivevu.Play;
using Vivevu.Server;
using Vivevu.Server.Player;

namespace Vivevu.Tests.Server;

/// <summary>A server of its own for one test, with an empty database and a clock that is moved by hand.</summary>
public sealed class TestServer : IDisposable
{
    private readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("server");

    // The same address after a restart, so that existing clients can reconnect.
    private readonly PortReservation reservation = new();

    public TestServer() => Running = Open();

    public HandClock Clock { get; } = new(new DateTimeOffset(2031, 7, 10, 20, 0, 0, TimeSpan.Zero));

    public GameServer Running { get; private set; }

    public string Address => Running.Address;

    public string DataFolder => folder.FullName;

    public string Database => Path.Combine(DataFolder, "server.db");

    /// <param name="meanwhile">Happens while the server is off.</param>
    public void Restart(Action? meanwhile = null)
    {
        Running.Dispose();
        meanwhile?.Invoke();
        Running = Open();
    }

    public Account Read(Caller player) => Running.Accounts.Read(player.Id);

    public void Change(Caller player, Action<Account> change) => Running.Accounts.Change(player.Id, change);

    public void Dispose()
    {
        Running.Dispose();
        reservation.Dispose();
        folder.Delete(recursive: true);
    }

    private GameServer Open() => GameServer.Start(new GameServerOptions
    {
        DataFolder = folder.FullName,
        ContentFolder = BuiltContent.Folder,
        Port = reservation.Port,
        Clock = Clock,
        Random = new Random(7),
    });
}
