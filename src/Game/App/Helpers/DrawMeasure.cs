using Vivevu.Engine;

namespace Vivevu.App;

/// <summary>Tells how large the room between header and footer is, compared with the one that the screens were drawn for.</summary>
public sealed class DrawMeasure : Singleton<DrawMeasure>
{
    public static readonly Vector2 defaultSize = new(750, 1141);

    private const float DesignHeight = 1334;

    public DrawMeasure()
    {
        Fill();
        SizeDelta = new(0, defaultSize.Y - DesignHeight);
    }

    public Vector2 size => Size;

    public Node rt => this;

    public Vector2 aspect => size / defaultSize;
}
