using Vivevu.Server;

namespace Vivevu.Tests.Server;

/// <summary>A server of its own for one test, with an empty database and a clock that is moved by hand.</summary>
public sealed class Town : IDisposable
{
    private readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("town");

    // The same address after a restart, so that those who were here before find the way back.
    private int port;

    public Town()
    {
        Server = Open();
        port = new Uri(Server.Address).Port;
    }

    public HandClock Clock { get; } = new(new DateTimeOffset(2031, 7, 10, 20, 0, 0, TimeSpan.Zero));

    public GameServer Server { get; private set; }

    public void Restart()
    {
        Server.Dispose();
        Server = Open();
    }

    public void Dispose()
    {
        Server.Dispose();
        folder.Delete(recursive: true);
    }

    private GameServer Open() => GameServer.Start(new GameServerOptions
    {
        DataFolder = folder.FullName,
        ContentFolder = BuiltContent.Folder,
        Port = port,
        Clock = Clock,
        Random = new Random(7),
    });
}
