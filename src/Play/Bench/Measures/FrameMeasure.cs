using Vivevu.Engine;

namespace Vivevu.Play.Bench;

/// <summary>
/// Times what the processor does for a frame of a full board at rest, with moving sprites added up to 1,500, which is about three
/// times what a play shows; and what MonoGame's own SpriteBatch needs for the same sprites.
/// </summary>
internal sealed class FrameMeasure : IDisposable
{
    private const int Quads = 1500;
    private const int Size = 30;
    private const int WarmUp = 500;
    private const int Frames = 2500;

    private readonly World world = new();
    private readonly List<Sprite> sprites = [];
    private readonly MeasureWindow window;
    private readonly BareFrame bareFrame;
    private int frame = 1;

    private FrameMeasure(string content, MeasureWindow window)
    {
        this.window = window;

        var white = new byte[Size * Size * 4];
        Array.Fill(white, (byte)255);
        var sheet = new PictureSheet(Size, Size, pixels => white.CopyTo(pixels));
        Pictures.Shared.Add([new Picture("measure", sheet, 0, 0, Size, Size)]);

        SamplePlay.Open(world, content);
        world.Step(2);
        window.Paint(world);

        for (var i = window.Quads; i < Quads; i++)
            sprites.Add(world.Root.Add(new Sprite("measure") { Anchor = Corner.BottomLeft, Tint = new Color(i % 256, 128, 200) }));

        DrawPlay();
        window.PaintWhole(world);
        bareFrame = window.CopyLastFrame();
    }

    /// <summary>Milliseconds in the middle, for a frame of the game and for the same sprites alone.</summary>
    public static (double Play, double Bare) Take(string content, MeasureWindow window)
    {
        using var measure = new FrameMeasure(content, window);
        List<FrameCost> play = [], bare = [];

        // By turns, so that a busy moment of the machine meets both.
        for (; measure.frame < WarmUp + Frames; measure.frame++)
        {
            play.Add(FrameCost.Of(measure.DrawPlay));
            window.Finish();
            bare.Add(FrameCost.Of(measure.bareFrame.Draw));
            window.Finish();
        }

        return (FrameCost.Percentile(play[WarmUp..], 50), FrameCost.Percentile(bare[WarmUp..], 50));
    }

    public void Dispose()
    {
        world.Dispose();
        bareFrame.Dispose();
    }

    private void DrawPlay()
    {
        for (var i = 0; i < sprites.Count; i++)
        {
            sprites[i].Position = PlaceOf(i);
            sprites[i].Rotation = frame;
        }

        world.Step();
        window.Paint(world);
    }

    private Vector2 PlaceOf(int sprite) => new(((sprite * 37) + frame) % 750, (sprite * 53) % 1334);
}
