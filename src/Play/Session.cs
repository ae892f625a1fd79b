using System.Diagnostics;
using System.Runtime.InteropServices;
using Vivevu.Api;
using Vivevu.App;
using Vivevu.Assets;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Puzzle.Play;
using Vivevu.Rules;
using Vivevu.Rules.Wire;
using Vivevu.Server;
using Vivevu.Server.Player;

namespace Vivevu.Play;

/// <summary>One run of the program: the server, the game that talks to it, and, if asked for, a driver that plays it.</summary>
public sealed class Session : IDisposable
{
    private static readonly TimeSpan longestEnd = TimeSpan.FromSeconds(2);

    private readonly Options options;
    private readonly TextWriter output;
    private readonly Task<LocalServer?> server;
    private readonly Task<GameApp> app;
    private PosixSignalRegistration[] signals = [];
    private Task loginWarmUp = Task.CompletedTask;
    private volatile bool mustEnd;
    private CancellationTokenSource? patience;

    /// <param name="output">Where a drive prints its steps.</param>
    public Session(Options options, TextWriter output)
    {
        this.options = options;
        this.output = output;
        Clock = new MovedClock(options.Time);
        Reminders = new DesktopReminders(Clock);
        Log = new ErrorLog(options.Data);

        // Servers and game get ready while the window opens. From then on the game belongs to the window's thread.
        server = Task.Run(StartServer);
        app = Task.Run(StartGame);
    }

    public GameApp App => app.GetAwaiter().GetResult();

    public ErrorLog Log { get; }

    public MovedClock Clock { get; }

    public DesktopReminders Reminders { get; }

    /// <summary>The game's own server; none if it plays on one elsewhere.</summary>
    public LocalServer? Server => server.GetAwaiter().GetResult();

    public Drive? Drive { get; private set; }

    public bool HasFailed { get; private set; }

    /// <summary>The player or the system wants the program to end.</summary>
    public bool MustEnd => mustEnd;

    /// <summary>What the program starts with again, if the drive has come to a <c>restart</c>.</summary>
    public Options? Next => !HasFailed && options.Drive is { } file and not "-" && options.Restarts + 1 < DriveFile.Runs(file).Count
        ? options with { Restarts = options.Restarts + 1, Time = Clock.GetUtcNow() }
        : null;

    public void Play()
    {
        // Whoever ends the program from outside ends the game as if its window were closed.
        PosixSignal[] endings = [PosixSignal.SIGTERM, PosixSignal.SIGINT, PosixSignal.SIGHUP];
        signals = [.. endings.Select(signal => PosixSignalRegistration.Create(signal, End))];

        try
        {
            if (options.HasWindow)
            {
                using var window = new PlayWindow(this, options);

                if (Sdl.HasDisplay)
                {
                    window.Run();
                }
                else
                {
                    HasFailed = true;
                    Faults.Report("There is no display to open the game's window on.");
                }
            }
            else
            {
                _ = App;

                while (!mustEnd && Drive is { IsDone: false } drive)
                    drive.Play();
            }

            EndPlay();
        }
        catch (Exception error)
        {
            HasFailed = true;

            // What can't be read at the start is no mistake of the code, and its name says all.
            var reason = app.IsCompletedSuccessfully ? null : error switch
            {
                NewerDatabaseException => Installation.OutdatedText,
                InvalidDataException => Installation.BrokenText,
                _ => null,
            };

            Faults.Report(reason is null ? error.ToString() : error.Message);

            if (options is { HasWindow: true, Drive: null })
                Sdl.ShowMessage(
                    GameApp.Title, $"{reason ?? $"エラーが起きたため、ゲームを終了します。\n{Log.FilePath}\n"}\n{error.Message}");
        }

        HasFailed |= Drive is { HasFailed: true } or { IsDone: false } || (Drive is not null && Log.HasErrors);
    }

    /// <summary>Moves game and clock on by one frame.</summary>
    public void Step()
    {
        Clock.CountFrame();
        App.Step(GameTime.Step);
    }

    /// <summary>
    /// Lets a play whose last shot may have won it go on, undrawn and as fast as it can, until the server knows: whoever closed
    /// the window has seen the board burst.
    /// </summary>
    public void EndPlay()
    {
        using var limit = new CancellationTokenSource(longestEnd);
        PlayedStage.Current?.GoOnUnseen();

        while (PlayedStage.Current is { IsUndecided: true } && !limit.IsCancellationRequested)
        {
            Step();

            if (API.isConnection)
                Thread.Sleep(1);
        }
    }

    /// <summary>A drive that knows all commands and has no lines yet.</summary>
    public Drive MakeDrive(Driver driver)
    {
        var drive = new Drive(driver, output) { ShotFolder = options.Shots };
        drive.AddPuzzle(driver.World, stage => Server?.Accounts.Admit(UserData.user_id, stage));
        drive.AddStories();
        drive.AddWindow();
        drive.AddPatience();
        drive.AddSceneCheck();
        drive.AddNotes(Path.Combine(options.Data, "notes"), isRestarted: options.Restarts > 0);
        drive.Add("open", words => new ScreenOpener(driver.World).Open(Drive.Word(words, 0)));

        if (Server is { } own)
            drive.AddSession(Clock, own);

        return drive;
    }

    public void Dispose()
    {
        loginWarmUp.Wait();

        if (app.IsCompletedSuccessfully)
            App.Dispose();

        if (server.IsCompletedSuccessfully)
            server.Result?.Dispose();

        foreach (var signal in signals)
            signal.Dispose();

        patience?.Dispose();
        Log.Dispose();
    }

    private void End(PosixSignalContext signal)
    {
        // Several can come at once, and mean the same. A later one doesn't wait for a game that hangs.
        patience ??= new CancellationTokenSource(longestEnd);
        signal.Cancel = !patience.IsCancellationRequested;
        mustEnd = true;
    }

#pragma warning disable RS0030 // All chance of game and server begins here.
    private Random MakeRandom() => options.Seed is { } seed ? new Random(seed) : new Random();
#pragma warning restore RS0030

    private LocalServer? StartServer() => options.Server is not null ? null : new(new GameServerOptions
    {
        DataFolder = options.ServerData,
        ContentFolder = options.Content,
        Port = Settings.Current.Server.Port,
        Clock = Clock,
        Random = MakeRandom(),
    });

    private GameApp StartGame()
    {
        Fonts.Folder = Installation.FontFolder(options.Content);
        Fonts.Of(FontWeight.Heavy);

        if (options.Pictures is { } folder)
            Pictures.Shared.AddFolder(folder);

        UnixDatetime.Clock = Clock;
        StaticFunctions.ExitProgram = () => mustEnd = true;

        if (options.HasWindow)
            StaticFunctions.StartBrowser = address => Process.Start(new ProcessStartInfo(address.AbsoluteUri) { UseShellExecute = true });

        var settings = new GameOptions
        {
            DataFolder = Path.Combine(options.Data, "player"),
            ContentFolder = Path.Combine(options.Content, "app"),
            Server = Server?.Address ?? options.Server!.AbsoluteUri,
            Notifications = Reminders,
            Push = new NoPushService(),
            Tracking = new TrackingFile(options.Data, Clock),
            ServerAssets = options.Server is null ? Path.Combine(options.Content, ApiAddress.Assets) : null,
        };

        var scene = options.Scene ?? settings.Scene;
        var logsIn = ScreenOpener.NeedsPlayer(scene);
        var game = new GameApp(settings with { Scene = logsIn ? SceneName.Title : scene });
        game.World.Random = MakeRandom();
        game.World.Scenes.AddFrom(typeof(Session).Assembly);

        if (options.Drive is { } file)
            BeginDrive(game, file);

        if (logsIn && Server is { } own)
            DirectLogin.EnsurePlayer(own);

        game.Start();

        if (options.HasWindow)
            CodeWarmUp.Start();

        if (options.HasWindow && settings.ServerAssets is { } assets)
            loginWarmUp = LoginWarmUp.Run(settings.Server, assets);

        if (logsIn)
        {
            game.World.Scenes.Lasting.Run(DirectLogin.Enter(game.World, scene));
            Drive?.BeginWith(new ScreenOpener(game.World).UntilScene(scene));
        }

        return game;
    }

    private void BeginDrive(GameApp game, string file)
    {
        var drive = Drive = MakeDrive(new Driver(game.World) { MoveOn = Step });
        Log.ErrorWritten += drive.Fail;

        if (file == "-")
            Task.Run(() => drive.Read(Console.In));
        else
            drive.Read(new StringReader(DriveFile.Runs(file)[options.Restarts]));
    }
}
