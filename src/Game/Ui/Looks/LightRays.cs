using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>Rays that turn behind something that was won. They are golden unless tinted.</summary>
public sealed class LightRays : Sprite
{
    public LightRays(float size)
        : base("light_rays")
    {
        Size = new(size);
        Tint = Palette.Gold;
    }

    public float DegreesASecond { get; init; } = 20;

    public override void Update(float seconds) => Rotation = (Rotation + (DegreesASecond * seconds)) % 360;
}
