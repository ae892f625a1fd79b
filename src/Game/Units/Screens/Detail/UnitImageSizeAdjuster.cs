using Vivevu.Engine;

namespace Vivevu.Units;

/// <summary>Keeps a picture at its own size, and a little larger on tall screens.</summary>
public sealed class UnitImageSizeAdjuster(Sprite img) : Node
{
    private const float asp1 = 1334f / 750;
    private const float asp2 = 1586f / 750;

    public static float ScaleFor(Vector2 screen) => (screen.Y / screen.X) switch
    {
        >= 2 and var ratio => ratio / asp2,
        >= asp1 and var ratio => ratio / asp1,
        _ => 1,
    };

    public override void LateUpdate(float seconds)
    {
        if (img.Picture is { } picture)
            img.Size = picture.Size * ScaleFor(World!.Root.Size);
    }
}
