/*
 * Boots a real GameApp on the title scene, with a test server, a temporary data folder and the
 * built content, and lets a Driver play it. The app is started before the Driver is made, and the
 * Driver moves time on by stepping the app one GameTime.Step at a time. Folder, clock, loaded
 * tables and exit hook are static state shared by the process, so two instances must not overlap
 * and Dispose has to run.
 */
using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Tests.Server;

namespace Vivevu.Tests.Play;

/// <summary>The whole game without its window, in front of a server of its own, from the title on.</summary>
internal sealed class WholeGame : IDisposable
{
    /// <summary>
    /// Field initialisers run before the constructor body, so the folder and clock in use until now
    /// are remembered before they are replaced.
    /// </summary>
    private readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("game");
    private readonly string oldFolder = SystemFiles.Folder;
    private readonly TimeProvider oldClock = UnixDatetime.Clock;
    private readonly GameApp app;

    public WholeGame()
    {
        BuiltGame.Expect();
        Fonts.Folder = Path.Combine(BuiltGame.Content, "fonts");
        UnixDatetime.Clock = Server.Clock;
        UserData.Reset();
        Tutorial.InitFlagMain(0);
        UnitResources.getUserUnitData().Clear();
        StaticFunctions.ExitProgram = () => HasQuit = true;

        app = new GameApp(new GameOptions
        {
            DataFolder = folder.FullName,
            ContentFolder = Path.Combine(BuiltGame.Content, "app"),
            Server = Server.Address,
            Scene = "01_Title",
        });

        app.Start();
        Driver = new Driver(app.World) { MoveOn = () => app.Step(GameTime.Step) };
    }

    public TestServer Server { get; } = new();

    public World World => app.World;

    public Mixer Sound => app.Sound;

    public Driver Driver { get; }

    public bool HasQuit { get; private set; }

    /// <summary>Ends the opening and taps the title.</summary>
    public Driver TapTitle()
    {
        if (!Driver.Sees("はじめる"))
            Driver.Wait(0.5f).Tap(375, 600).Until("はじめる").Wait(0.5f);

        return Driver.Tap(375, 600);
    }

    /// <summary>Plays on until no scene is being changed.</summary>
    public void WaitForScene(string name)
    {
        // Being on the named scene is not enough, since it may still be loading. The loop gives up
        // after 3600 frames and the assertions below then report which condition failed.
        for (var frames = 0; frames < 3600 && (World.Scenes.Current != name || SequenceManager.instance!.isLoading); frames++)
            Driver.Step();

        Assert.That(World.Scenes.Current, Is.EqualTo(name));
        Assert.That(SequenceManager.instance!.isLoading, Is.False);
    }

    public void Dispose()
    {
        // The app goes first, while its server and folder still exist, and the folder is deleted
        // last.
        app.Dispose();
        LoadedTables.Reset();
        Server.Dispose();
        StaticFunctions.ExitProgram = null;
        SystemFiles.Folder = oldFolder;
        UnixDatetime.Clock = oldClock;
        folder.Delete(recursive: true);
    }
}
