using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>The coloured bar of a gauge. It lies inside its parent's edge, and is empty at first.</summary>
public sealed class GaugeFilling : Sprite
{
    private const float Edge = 4;

    /// <param name="colour">gold, green, red, blue or pink.</param>
    public GaugeFilling(string colour)
        : base($"gauge_{colour}")
    {
        Anchor = Pivot = Corner.Left;
        Position = new(Edge, 0);
        IsActive = false;
    }

    /// <summary>Fills a share of its parent, from 0 to 1. It is never shorter than its round ends.</summary>
    public void Show(float share)
    {
        var room = Parent!.Size - new Vector2(2 * Edge);
        IsActive = share > 0;
        Size = new(Math.Max(room.X * Math.Min(share, 1), room.Y), room.Y);
    }
}
