using System.Collections;
using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Play;
using Vivevu.Player;
using Vivevu.Server.Player;
using Vivevu.Server.Tables;
using Vivevu.Tests.Server;

namespace Vivevu.Tests.Play;

/// <summary>
/// The whole game without its window, in front of a real server of its own. The commands of a drive are its methods;
/// one that can't be done fails the test, and so does any error in the game. Chance and clock are the same in every run.
/// </summary>
/// <example>
/// <code>
/// using var game = new TestGame(SceneName.Home);
/// var before = game.Account;
/// game.Tap("プレゼント").Tap("うけとる").Until("うけとりました");
/// Assert.That(game.Account.Purse.Coins, Is.EqualTo(before.Purse.Coins + 500));
/// </code>
/// </example>
internal sealed partial class TestGame : IDisposable
{
    private readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("game");
    private Options options;
    private Session session = null!;
    private Drive drive = null!;

    /// <summary>Opens a scene with a player who is past all tutorials; the title opens with no player at all.</summary>
    /// <param name="prepare">Changes the player on the server before the login.</param>
    /// <param name="server">Plays on a server elsewhere instead; such a game begins at the title.</param>
    public TestGame(string scene = SceneName.Home, Action<Account>? prepare = null, int seed = 1, TestServer? server = null)
    {
        options = Usual(folder.FullName) with { Seed = seed, Server = server is null ? null : new Uri(server.Address) };

        try
        {
            Start(scene, prepare);
        }
        catch
        {
            End();
            throw;
        }
    }

    public World World => session.App.World;

    public Mixer Sound => session.App.Sound;

    public Driver Driver => drive.Driver;

    public LocalServer Server => session.Server!;

    /// <summary>The player as the server has them now. It is a copy, so an earlier one can be compared with a later one.</summary>
    public Account Account => Server.Accounts.Read(UserData.user_id);

    /// <summary>The reminder that stands in the title of a minimised window, if one is due.</summary>
    public string? Reminder => session.Reminders.Due;

    public GameTables Tables => Server.Accounts.Tables;

    /// <summary>Where the player's files, the server's database and the error log lie.</summary>
    public string DataFolder => folder.FullName;

    public string Scene => World.Scenes.Current;

    /// <summary>The time of game and server, in Unix seconds.</summary>
    public long Now => session.Clock.GetUtcNow().ToUnixTimeSeconds();

    /// <summary>The game has asked to end the program.</summary>
    public bool HasQuit => session.MustEnd;

    /// <summary>What tests and drives under test start with.</summary>
    public static Options Usual(string dataFolder)
    {
        return new Options
        {
            Data = dataFolder,
            Content = BuiltContent.Folder,
            HasWindow = false,
            Seed = 1,
            Time = new DateTimeOffset(2031, 7, 10, 20, 0, 0, TimeSpan.Zero),
        };
    }

    /// <summary>The topmost node of a class that shows.</summary>
    public T Find<T>()
        where T : Node
        => Driver.Sight.Visible().OfType<T>().LastOrDefault() ?? throw new DriveException($"No {typeof(T).Name} shows.");

    /// <summary>Changes the player on the server, and lets the game fetch their data anew.</summary>
    public TestGame Change(Action<Account> change)
    {
        Server.Accounts.Change(UserData.user_id, change);
        return Play(SessionCommands.RefreshPlayer());
    }

    /// <summary>Closes game and server and starts both again on the same files, with nothing left in memory.</summary>
    public TestGame Restart(string scene = SceneName.Home)
    {
        session.EndPlay();
        options = options with { Time = session.Clock.GetUtcNow(), Restarts = options.Restarts + 1 };
        session.Dispose();
        StaticState.OfGame.Restore();
        Start(scene, prepare: null);
        return this;
    }

    public void Dispose() => End();

    private void Start(string scene, Action<Account>? prepare)
    {
        session = new Session(options with { Scene = scene }, TestContext.Out);
        drive = session.MakeDrive(new Driver(World) { MoveOn = session.Step });

        if (prepare is not null)
            Server.Accounts.Change(UserData.user_id, prepare);

        UntilScene(scene);
    }

    private void End()
    {
        session?.Dispose();
        StaticState.OfGame.Restore();
        folder.Delete(recursive: true);
    }

    private TestGame Play(IEnumerable steps)
    {
        Driver.Play(steps);
        return this;
    }
}
