using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;
using Vivevu.Engine;
using FrameTime = Microsoft.Xna.Framework.GameTime;

namespace Vivevu.Play.Bench;

/// <summary>
/// A window that is open for as long as its measures run. Pixels are the graphics card's work and don't count, so a measured frame
/// makes all its drawing calls in full size, but onto a target of a few pixels.
/// </summary>
internal sealed class MeasureWindow : Microsoft.Xna.Framework.Game
{
    private const int TargetSide = 4;

    private readonly Action<MeasureWindow> measure;
    private readonly Canvas canvas = new();
    private readonly Color[] pixels = new Color[TargetSide * TargetSide];
    private Painter painter = null!;
    private RenderTarget2D target = null!;

    public MeasureWindow(Action<MeasureWindow> measure)
    {
        this.measure = measure;

        _ = new GraphicsDeviceManager(this)
        {
            PreferredBackBufferWidth = (int)Screen.Width,
            PreferredBackBufferHeight = (int)Screen.Height,
            PreferredDepthStencilFormat = DepthFormat.None,
            SynchronizeWithVerticalRetrace = false,
        };
    }

    /// <summary>How many quads the last frame had.</summary>
    public int Quads => canvas.Quads;

    public void Paint(World world)
    {
        canvas.Begin(new Box(Vector2.Zero, world.Root.Size), 1);
        world.Draw(canvas);
        painter.Paint(canvas);
    }

    /// <summary>Paints until all pictures have arrived.</summary>
    public void PaintWhole(World world)
    {
        for (Paint(world); !painter.WasWhole; Paint(world))
            Thread.Sleep(1);
    }

    public BareFrame CopyLastFrame() => new(canvas, GraphicsDevice);

    /// <summary>Waits for the graphics card, so that no frame pays for the one before.</summary>
    public void Finish() => target.GetData(pixels);

    /// <summary>Paints one frame with all its pixels into the window.</summary>
    public void Show(World world)
    {
        GraphicsDevice.SetRenderTarget(null);
        Paint(world);
        GraphicsDevice.Present();
        GraphicsDevice.SetRenderTarget(target);
    }

    protected override void LoadContent()
    {
        painter = new Painter(GraphicsDevice);
        target = new RenderTarget2D(GraphicsDevice, TargetSide, TargetSide);
    }

    protected override void Update(FrameTime time)
    {
        GraphicsDevice.SetRenderTarget(target);
        measure(this);
        GraphicsDevice.SetRenderTarget(null);
        Exit();
    }
}
