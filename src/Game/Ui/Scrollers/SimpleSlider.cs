using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>A strip that is wider than its parent, and slides from its left end (0) to its right end (1).</summary>
public class SimpleSlider : Node
{
    public SimpleSlider() => Anchor = Pivot = Corner.Left;

    public float offset
    {
        get;
        set
        {
            field = value;
            Excute();
        }
    }

    public void Excute()
    {
        var overflow = Math.Max(Size.X - (Parent?.Size.X ?? Size.X), 0);
        Position = new Vector2(-overflow * Math.Clamp(offset, 0, 1), Position.Y);
    }
}
