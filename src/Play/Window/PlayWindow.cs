using System.Diagnostics;
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;
using Vivevu.App;
using Vivevu.Engine;
using FrameTime = Microsoft.Xna.Framework.GameTime;

namespace Vivevu.Play;

/// <summary>
/// The game's window. It moves the game on sixty times a second, draws it whenever it has moved, and goes on
/// whatever happens to the window, the graphics card or the sound.
/// </summary>
public sealed class PlayWindow : Microsoft.Xna.Framework.Game, IScreen
{
    // A drive plays as fast as it can, but lets the window draw in between.
    private static readonly TimeSpan driveTime = TimeSpan.FromMilliseconds(30);

    private readonly Session session;
    private readonly string iconFile;
    private readonly GraphicsDeviceManager graphics;
    private readonly Screen screen = new();
    private readonly Canvas canvas = new();
    private readonly StepClock clock = new();
    private WindowInput input = null!;
    private Painter painter = null!;
    private ScreenQuality quality = null!;
    private SpriteBatch sprites = null!;
    private RenderTarget2D? coarse;
    private string? reminder;
    private int picturesShown;

    // MonoGame starts the window library before a constructor's own lines run.
    static PlayWindow()
    {
        // Without this, Windows draws the game small and blows it up.
        Sdl.SetHint("SDL_WINDOWS_DPI_AWARENESS", "permonitorv2");

        // Without these, Windows hides what an input method offers, and long words arrive in pieces.
        Sdl.SetHint("SDL_IME_SHOW_UI", "1");
        Sdl.SetHint("SDL_IME_SUPPORT_EXTENDED_TEXT", "1");
    }

    public PlayWindow(Session session, Options options)
    {
        this.session = session;
        iconFile = Path.Combine(options.Content, "icon.png");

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
        InactiveSleepTime = TimeSpan.Zero;
        Window.AllowUserResizing = true;
        Window.Title = GameApp.Title;
    }

    private GameApp App => session.App;

    /// <inheritdoc/>
    public void Save(string path)
    {
        // Pictures arrive over some frames; a saved one shows all of them.
        for (var tries = 0; tries < 500; tries++)
        {
            DrawWorld();

            if (painter.WasWhole)
                break;

            Thread.Sleep(2);
        }

        var (width, height) = (GraphicsDevice.PresentationParameters.BackBufferWidth,
            GraphicsDevice.PresentationParameters.BackBufferHeight);
        var pixels = new Color[width * height];
        GraphicsDevice.GetBackBufferData(pixels);
        Png.Save(path, width, height, pixels);
    }

    protected override void Initialize()
    {
        base.Initialize();
        painter = new Painter(GraphicsDevice);
        input = new WindowInput(Window, App.World.Input, screen);
        App.World.Input.Clipboard = new WindowClipboard();

        // A drive has its own clock, so its sounds play in silence on that one.
        if (session.Drive is { } drive)
            drive.Screen = this;
        else
            App.Sound.Connect();

        var size = GraphicsDevice.PresentationParameters;
        quality = App.World.Scenes.Lasting.Add(new ScreenQuality(size.BackBufferWidth, size.BackBufferHeight));
        sprites = new SpriteBatch(GraphicsDevice);

        Sdl.SetIcon(Window.Handle, iconFile);
        Sdl.SetMinimumSize(Window.Handle, (int)Screen.Width / 3, (int)Screen.Height / 3);
        FitWindow();
    }

    protected override void Update(FrameTime time)
    {
        FitWindow();
        ShowReminder();

        if (session.MustEnd)
        {
            Exit();
            return;
        }

        if (session.Drive is { } drive)
        {
            // The window takes on its size with its first pictures.
            if (picturesShown > 2)
                PlayDrive(drive);

            return;
        }

        App.World.IsPutAway = input.IsMinimized;
        var steps = input.IsMinimized ? 0 : clock.Advance(time.ElapsedGameTime.TotalSeconds);

        for (var i = 0; i < steps; i++)
            session.Step();

        if (steps > 0)
            return;

        // Nothing has moved, so there is nothing new to draw.
        SuppressDraw();
        Thread.Sleep(input.IsMinimized ? 50 : 1);
    }

    protected override void Draw(FrameTime time)
    {
        DrawWorld();
        picturesShown++;

        // A drive plays the same frames however slow the machine is, and its shots wait by themselves.
        App.World.ArePicturesLate = session.Drive is null && !painter.WasWhole;
    }

    protected override void OnExiting(object sender, ExitingEventArgs arguments)
    {
        App.World.IsPutAway = true;
        base.OnExiting(sender, arguments);
    }

    protected override void Dispose(bool disposing)
    {
        if (disposing)
        {
            input?.Dispose();
            painter?.Dispose();
            sprites?.Dispose();
            coarse?.Dispose();
        }

        base.Dispose(disposing);
    }

    private static (int Width, int Height) SizeForDesktop()
    {
        // Room for the title bar.
        var free = (Sdl.FindFreeArea()?.Height ?? GraphicsAdapter.DefaultAdapter.CurrentDisplayMode.Height) - 32;
        var height = free < Screen.Height ? free * 0.96f : Math.Max(Screen.Height, free * 0.8f);
        return ((int)(height * Screen.Width / Screen.Height), (int)height);
    }

    private void PlayDrive(Drive drive)
    {
        var start = Stopwatch.GetTimestamp();

        while (!drive.IsDone && !session.MustEnd && Stopwatch.GetElapsedTime(start) < driveTime)
            drive.Play();

        if (drive.IsDone)
            Exit();
    }

    /// <summary>A reminder that falls due stands in the title, and the window asks for attention until the player is back.</summary>
    private void ShowReminder()
    {
        var due = session.Reminders.Due;

        if (due == reminder)
            return;

        reminder = due;
        Window.Title = due ?? GameApp.Title;
        Sdl.Flash(Window.Handle, isOn: due is not null);
    }

    private void FitWindow()
    {
        var size = GraphicsDevice.PresentationParameters;
        screen.Fit(size.BackBufferWidth, size.BackBufferHeight);
        App.World.Root.Size = screen.Size;
    }

    private void DrawWorld()
    {
        canvas.Begin(screen.View, screen.PixelsPerUnit);

        try
        {
            App.World.Draw(canvas);
        }
        catch (Exception error)
        {
            Faults.Report(error);
        }

        canvas.EndClip(null);
        canvas.Place = System.Numerics.Matrix3x2.Identity;
        canvas.Alpha = 1;
        SideBars.Draw(canvas, screen);

        try
        {
            if (quality.Share < 1)
                PaintCoarsely();
            else
                Paint();
        }
        catch (Exception error) when (error is not OutOfMemoryException)
        {
            // A graphics card that was away comes back empty.
            Faults.Report(error);
            painter.Dispose();
            painter = new Painter(GraphicsDevice);
        }
    }

    private void Paint()
    {
        GraphicsDevice.Clear(Color.Black);
        painter.Paint(canvas);
    }

    /// <summary>Paints a smaller picture and blows it up.</summary>
    private void PaintCoarsely()
    {
        var window = GraphicsDevice.PresentationParameters.Bounds;
        var (width, height) = ((int)(window.Width * quality.Share), (int)(window.Height * quality.Share));

        if (coarse is null || coarse.Width != width || coarse.Height != height)
        {
            coarse?.Dispose();
            coarse = new RenderTarget2D(GraphicsDevice, width, height);
        }

        GraphicsDevice.SetRenderTarget(coarse);
        Paint();
        GraphicsDevice.SetRenderTarget(null);
        sprites.Begin(blendState: BlendState.Opaque, samplerState: SamplerState.LinearClamp);
        sprites.Draw(coarse, window, Color.White);
        sprites.End();
    }
}
