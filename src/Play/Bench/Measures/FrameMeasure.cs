using System.Diagnostics;
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;
using Vivevu.Engine;
using FrameTime = Microsoft.Xna.Framework.GameTime;

namespace Vivevu.Play.Bench;

/// <summary>
/// Times what the processor does for a frame with as many sprites as the fullest play, and what MonoGame's own
/// SpriteBatch needs for the same ones. The pixels are the graphics card's work and don't count.
/// </summary>
public sealed class FrameMeasure : Microsoft.Xna.Framework.Game
{
    private const int Quads = 1500;
    private const int Size = 30;
    private const int WarmUp = 60;
    private const int Frames = 200;

    private readonly string content;
    private readonly World world = new();
    private readonly Canvas canvas = new();
    private readonly List<Sprite> sprites = [];
    private readonly List<double> playTimes = [];
    private readonly List<double> bareTimes = [];
    private Painter painter = null!;
    private SpriteBatch batch = null!;
    private Texture2D texture = null!;
    private long frame;

    public FrameMeasure(string content)
    {
        this.content = content;
        _ = new GraphicsDeviceManager(this) { PreferredBackBufferWidth = 375, PreferredBackBufferHeight = 667, SynchronizeWithVerticalRetrace = false };
        IsFixedTimeStep = false;
    }

    /// <summary>Milliseconds for a frame of the game.</summary>
    public double Play => Middle(playTimes);

    /// <summary>Milliseconds for the same sprites alone.</summary>
    public double Bare => Middle(bareTimes);

    /// <summary>What a steady frame leaves on the heap.</summary>
    public long Bytes { get; private set; } = long.MaxValue;

    protected override void LoadContent()
    {
        painter = new Painter(GraphicsDevice);
        batch = new SpriteBatch(GraphicsDevice);
        texture = new Texture2D(GraphicsDevice, Size, Size);

        var white = new byte[Size * Size * 4];
        Array.Fill(white, (byte)255);
        texture.SetData(white);
        Pictures.Shared.Add([new Picture("measure", new PictureSheet(Size, Size, () => white), 0, 0, Size, Size)]);

        // A board in play, and as many sparks as make it the fullest.
        SamplePlay.Open(world, content);
        world.Step(2);
        DrawWorld();

        for (var i = canvas.Quads; i < Quads; i++)
            sprites.Add(world.Root.Add(new Sprite("measure") { Anchor = Corner.BottomLeft, Tint = new Color(i % 256, 128, 200) }));
    }

    protected override void Draw(FrameTime time)
    {
        GraphicsDevice.Clear(Color.Black);

        // By turns, so that a busy moment of the machine meets both.
        if (frame++ % 2 == 0)
            DrawPlay();
        else
            DrawBare();

        if (playTimes.Count >= WarmUp + Frames)
            Exit();
    }

    private static double Middle(List<double> times) => times.Skip(WarmUp).Order().ElementAt(Frames / 2);

    private void DrawPlay()
    {
        var bytes = GC.GetAllocatedBytesForCurrentThread();
        var start = Stopwatch.GetTimestamp();

        for (var i = 0; i < sprites.Count; i++)
        {
            sprites[i].Position = PlaceOf(i);
            sprites[i].Rotation = frame;
        }

        world.Step();
        DrawWorld();

        playTimes.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);

        if (playTimes.Count > WarmUp)
            Bytes = Math.Min(Bytes, GC.GetAllocatedBytesForCurrentThread() - bytes);
    }

    private void DrawBare()
    {
        var start = Stopwatch.GetTimestamp();
        batch.Begin();

        for (var i = 0; i < Quads; i++)
            batch.Draw(texture, PlaceOf(i) / 2, null, Color.White, frame * 0.02f, new Vector2(Size / 2f), 0.5f, SpriteEffects.None, 0);

        batch.End();
        bareTimes.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
    }

    private void DrawWorld()
    {
        canvas.Begin(new Box(Vector2.Zero, world.Root.Size), 0.5f);
        world.Draw(canvas);
        painter.Paint(canvas);
    }

    private Vector2 PlaceOf(int sprite) => new(((sprite * 37) + frame) % 750, (sprite * 53) % 1334);
}
