using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Server.Player;

namespace Vivevu.Play.Bench;

/// <summary>The whole game with its server and a new player, begun at the title, driven by commands and painted in every frame.</summary>
internal sealed class MeasuredGame : IDisposable
{
    private const int TitleFrames = 90;

    private static readonly TimeSpan splashTime = TimeSpan.FromSeconds(2.5);

    private readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("measure");
    private readonly MeasureWindow window;
    private readonly Session session;
    private readonly Drive drive;
    private readonly Action frame;
    private List<FrameCost>? recorded;

    public MeasuredGame(Options options, MeasureWindow window)
    {
        this.window = window;
        session = new Session(options with { Data = folder.FullName, Scene = SceneName.Title, Seed = 1 }, TextWriter.Null);
        frame = StepAndPaint;
        Driver = new Driver(World) { MoveOn = MoveOn };
        drive = session.MakeDrive(Driver);
        DirectLogin.EnsurePlayer(session.Server!);
        Driver.Play(new ScreenOpener(World).UntilScene(SceneName.Title));

        // A player watches the splash for so long, while other threads compile the game.
        Thread.Sleep(splashTime);

        // Nobody taps before the title has been drawn; its first pictures belong to the start.
        for (var shown = 0; shown < TitleFrames; shown++)
        {
            Driver.Step();
            Thread.Sleep(10);
        }

        window.PaintWhole(World);
    }

    public World World => session.App.World;

    public Driver Driver { get; }

    public AccountEditor Accounts => session.Server!.Accounts;

    public void Play(params string[] commands)
    {
        foreach (var command in commands)
            Driver.Play(drive.Steps(command));

        if (session.Log.HasErrors)
            throw new InvalidOperationException("The game has had an error, so its figures mean nothing.");
    }

    /// <summary>The costs of all frames that pass meanwhile. What the driver does between them is not among them.</summary>
    public List<FrameCost> Record(Action play)
    {
        var frames = recorded = [];
        play();
        recorded = null;
        return frames;
    }

    public void Dispose()
    {
        session.Dispose();
        folder.Delete(recursive: true);
    }

    private void MoveOn()
    {
        var cost = FrameCost.Of(frame);
        recorded?.Add(cost);
        window.Finish();
    }

    private void StepAndPaint()
    {
        session.Step();
        window.Paint(World);
    }
}
