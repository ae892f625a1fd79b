using Vivevu.Engine;

namespace Vivevu.Garden;

/// <summary>Fits the garden to a screen that is shorter than the design; on any other it changes nothing.</summary>
public static class GoldfishBgLayoutAdjuster
{
    private const float DesignRatio = Screen.Height / Screen.Width;

    /// <summary>The screen's height as a share of the design's at the same width, and at most 1.</summary>
    public static float Shrink(Vector2 screen) => Math.Min(screen.Y / screen.X / DesignRatio, 1);

    public static void Execute(Node garden, Node background, Node rooms)
    {
        var offset = garden.Size.Y * (1 - Shrink(garden.World!.Root.Size)) / 2;
        garden.Position += new Vector2(0, offset);
        background.Position -= new Vector2(0, offset / 2);
        rooms.Position -= new Vector2(0, offset);
    }
}
