using System.Runtime.InteropServices;
using Vivevu.App;
using Vivevu.Assets;
using Vivevu.Engine;
using Vivevu.Puzzle.Play;
using Vivevu.Server;

namespace Vivevu.Play;

/// <summary>One evening: the servers, the game that talks to them, and, if asked for, a driver that plays it.</summary>
public sealed class Session : IDisposable
{
    private readonly Options options;
    private readonly MovedClock clock = new();
    private readonly Task<LocalServer?> server;
    private readonly Task<GameApp> app;
    private readonly PosixSignalRegistration[] signals;
    private volatile bool mustEnd;

    public Session(Options options)
    {
        this.options = options;
        Log = new ErrorLog(options.Data);

        // Whoever ends the program from outside ends the game as if its window were closed.
        signals = [.. new[] { PosixSignal.SIGTERM, PosixSignal.SIGINT, PosixSignal.SIGHUP }.Select(signal => PosixSignalRegistration.Create(signal, End))];

        // Servers and game get ready while the window opens. From then on the game belongs to the window's thread.
        server = Task.Run(StartServer);
        app = Task.Run(StartGame);
    }

    public GameApp App => app.GetAwaiter().GetResult();

    public ErrorLog Log { get; }

    public Drive? Drive { get; private set; }

    public bool HasFailed { get; private set; }

    /// <summary>The player or the system wants the program to end.</summary>
    public bool MustEnd => mustEnd;

    public void Play()
    {
        try
        {
            if (options.HasWindow)
            {
                using var window = new PlayWindow(this, options);
                window.Run();
            }
            else
            {
                _ = App;

                while (!mustEnd && Drive is { IsDone: false } drive)
                    drive.Play();
            }
        }
        catch (Exception error)
        {
            HasFailed = true;
            Log.Write(error);

            if (options is { HasWindow: true, Drive: null })
                Sdl.ShowMessage("タムソルのヴェルモ", $"エラーが起きたため、ゲームを終了します。\n{Log.FilePath}\n\n{error.Message}");
        }

        HasFailed |= Drive is { HasFailed: true } or { IsDone: false };
    }

    public void Dispose()
    {
        if (app.IsCompletedSuccessfully)
            App.Dispose();

        if (server.IsCompletedSuccessfully)
            server.Result?.Dispose();

        foreach (var signal in signals)
            signal.Dispose();
    }

    private void End(PosixSignalContext signal)
    {
        // A second signal doesn't wait for a game that hangs.
        signal.Cancel = !mustEnd;
        mustEnd = true;
    }

    private LocalServer? StartServer() => options.Server is not null ? null : new(new GameServerOptions
    {
        DataFolder = Path.Combine(options.Data, "server"),
        ContentFolder = options.Content,
        Clock = clock,
    });

    private GameApp StartGame()
    {
        Fonts.Folder = Path.Combine(options.Content, "fonts");
        Fonts.Of(FontWeight.Heavy);
        Pictures.Shared.NameMissing += name => Log.Write($"There is no picture \"{name}\".");

        if (options.Pictures is { } folder)
            Pictures.Shared.AddFolder(folder);

        UnixDatetime.Clock = clock;
        StaticFunctions.ExitProgram = () => mustEnd = true;

        var settings = new GameOptions
        {
            DataFolder = Path.Combine(options.Data, "player"),
            ContentFolder = Path.Combine(options.Content, "app"),
            Server = server.GetAwaiter().GetResult()?.Address ?? options.Server!.AbsoluteUri,
            IsServerBeside = options.Server is null,
        };

        var game = new GameApp(options.Scene is { } scene ? settings with { Scene = scene } : settings);
        game.World.Scenes.AddFrom(typeof(Session).Assembly);
        game.World.Failed += Log.Write;

        if (options.Drive is { } file)
            BeginDrive(game, file);

        game.Start();
        return game;
    }

    private void BeginDrive(GameApp game, string file)
    {
        var drive = Drive = new Drive(new Driver(game.World) { MoveOn = () => game.Step(GameTime.Step) }, Console.Out) { ShotFolder = options.Shots };
        drive.AddPuzzle(game.World);

        if (server.Result is { } own)
            drive.AddSession(clock, own);

        game.World.Failed += error => drive.Fail(error.Message);

        if (file == "-")
            Task.Run(() => drive.Read(Console.In));
        else
            drive.Read(File.OpenText(file));
    }
}
