using Vivevu.Server;

namespace Vivevu.Tests.Server;

/// <summary>A server of its own for one test, with an empty database and a clock that is moved by hand.</summary>
public sealed class TestServer : IDisposable
{
    private readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("server");

    // The same address after a restart, so that existing clients can reconnect.
    private int port;

    public TestServer()
    {
        Running = Open();
        port = new Uri(Running.Address).Port;
    }

    public HandClock Clock { get; } = new(new DateTimeOffset(2031, 7, 10, 20, 0, 0, TimeSpan.Zero));

    public GameServer Running { get; private set; }

    public string Address => Running.Address;

    public void Restart()
    {
        Running.Dispose();
        Running = Open();
    }

    public void Dispose()
    {
        Running.Dispose();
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
