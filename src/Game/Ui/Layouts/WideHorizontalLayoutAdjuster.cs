using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>Below a layer: keeps all of a layout in sight on screens that are wider than it was drawn for.</summary>
public sealed class WideHorizontalLayoutAdjuster : Node
{
    private const float asp_game = 1334f / 750;

    /// <summary>The screen's height in widths.</summary>
    public static float asp_screen(World world) => world.Root.Size.Y / world.Root.Size.X;

    public void Excute()
    {
        var scale = Math.Min(asp_screen(World!) / asp_game, 1);
        var screen = World!.Root.Size;
        Parent!.Scale = new Vector2(scale);
        Parent.SizeDelta = (screen / scale) - screen;
    }

    protected override void OnCreated() => Excute();
}
