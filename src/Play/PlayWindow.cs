/*
 * Runs the game in a window on fixed steps. Update asks StepClock how many steps the elapsed time
 * is worth, takes them in the world and suppresses drawing if there were none; Draw has the world
 * fill the canvas and the painter put it on the graphics device. Both go by the one Screen, which
 * FitWindow matches to the back buffer before the steps. The constructor only states wishes, since
 * the device that Initialize needs for the painter comes later.
 */
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;
using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Rules;
using FrameTime = Microsoft.Xna.Framework.GameTime;

namespace Vivevu.Play;

/// <summary>
/// The game's window. It moves the game on sixty times a second, draws it whenever it has moved, and goes on
/// whatever happens to the window, the graphics card or the sound.
/// </summary>
public sealed class PlayWindow : Microsoft.Xna.Framework.Game, IScreen
{
    private readonly Options options;
    private readonly ErrorLog log;
    private readonly GraphicsDeviceManager graphics;
    private readonly Screen screen = new();
    private readonly Canvas canvas = new();
    private readonly StepClock clock = new();
    private GameApp app = null!;
    private WindowInput input = null!;
    private Painter painter = null!;

    public PlayWindow(Options options)
    {
        this.options = options;
        log = new ErrorLog(options.Data);

        // Without this, Windows draws the game small and blows it up.
        Environment.SetEnvironmentVariable("SDL_WINDOWS_DPI_AWARENESS", "permonitorv2");

        var (width, height) = options.Size ?? SizeForDesktop();
        graphics = new GraphicsDeviceManager(this)
        {
            PreferredBackBufferWidth = width,
            PreferredBackBufferHeight = height,
            PreferredDepthStencilFormat = DepthFormat.None,
            SynchronizeWithVerticalRetrace = true,
        };

        // The game counts its steps itself; see StepClock.
        IsFixedTimeStep = false;
        IsMouseVisible = true;
        // By default the loop sleeps while the window lacks focus, which would slow the game.
        InactiveSleepTime = TimeSpan.Zero;
        Window.AllowUserResizing = true;
        Window.Title = "タムソルのヴェルモ";
    }

    /// <inheritdoc/>
    public void Save(string path)
    {
        // Pictures arrive over some frames; a saved one shows all of them.
        for (var tries = 0; tries < 500; tries++)
        {
            DrawWorld();

            if (painter.WasWhole)
                break;

            // After 500 tries, at least a second of waiting, the picture is saved as it is.
            Thread.Sleep(2);
        }

        var (width, height) = (GraphicsDevice.PresentationParameters.BackBufferWidth, GraphicsDevice.PresentationParameters.BackBufferHeight);
        var pixels = new Color[width * height];
        GraphicsDevice.GetBackBufferData(pixels);
        Png.Save(path, width, height, pixels);
    }

    protected override void Initialize()
    {
        base.Initialize();
        painter = new Painter(GraphicsDevice);
        Fonts.Folder = FontFolder.Path;
        Pictures.Shared.NameMissing += name => log.Write($"There is no picture \"{name}\".");

        app = new GameApp(options.Open, options.Pictures);
        app.World.Failed += log.Write;
        input = new WindowInput(Window, app.World.Input, screen);
        Sdl.SetMinimumSize(Window.Handle, (int)Screen.Width / 3, (int)Screen.Height / 3);
        FitWindow();
    }

    protected override void Update(FrameTime time)
    {
        FitWindow();
        // Time spent minimized never reaches the clock, so the game stands still and has nothing
        // to catch up on.
        var steps = input.IsMinimized ? 0 : clock.Advance(time.ElapsedGameTime.TotalSeconds);

        for (var i = 0; i < steps; i++)
            app.World.Step();

        if (steps == 0)
        {
            // Nothing has moved, so there is nothing new to draw.
            SuppressDraw();
            // With drawing suppressed nothing waits for the display, so the sleep keeps the loop
            // from spinning.
            Thread.Sleep(input.IsMinimized ? 50 : 1);
        }

        if (options.Shot is { } shot && app.World.Time.RealSeconds >= shot.Seconds)
        {
            Save(shot.Path);
            Exit();
        }
    }

    protected override void Draw(FrameTime time) => DrawWorld();

    protected override void Dispose(bool disposing)
    {
        if (disposing)
        {
            // Initialize may not have run when the window is disposed, so these can still be null.
            input?.Dispose();
            app?.Dispose();
            painter?.Dispose();
        }

        base.Dispose(disposing);
    }

    private static (int Width, int Height) SizeForDesktop()
    {
        // Room for the title bar and the system's own bars.
        var free = GraphicsAdapter.DefaultAdapter.CurrentDisplayMode.Height - 64;
        // A desktop 1080 high leaves 1016: if Screen.Height is more, the window gets 975; if not,
        // 812 or Screen.Height, whichever is larger.
        var height = free < Screen.Height ? free * 0.96f : Math.Max(Screen.Height, free * 0.8f);
        return ((int)(height * Screen.Width / Screen.Height), (int)height);
    }

    private void FitWindow()
    {
        // Read anew at each update, so a resize needs no event.
        var size = GraphicsDevice.PresentationParameters;
        screen.Fit(size.BackBufferWidth, size.BackBufferHeight);
        app.World.Root.Size = screen.Size;
    }

    private void DrawWorld()
    {
        canvas.Begin(screen.View, screen.PixelsPerUnit);

        try
        {
            app.World.Draw(canvas);
        }
        catch (Exception error)
        {
            // What was drawn before the error is still painted, and the next frame tries again.
            log.Write(error);
        }

        // An error can leave a clip, mask, place or alpha set, which would spoil the side bars.
        canvas.EndClip(null);
        canvas.EndMask();
        canvas.Place = System.Numerics.Matrix3x2.Identity;
        canvas.Alpha = 1;
        SideBars.Draw(canvas, screen);

        // Clearing this late wipes nothing, as the canvas reaches the device only in Paint.
        GraphicsDevice.Clear(Color.Black);
        painter.Paint(canvas);
    }
}
