using Vivevu.Engine;

namespace Vivevu.Player;

/// <summary>A glow and slowly turning rays behind a unit.</summary>
public sealed class Spotlight : Node
{
    private const float DegreesASecond = 4;

    private readonly Sprite rays;

    public Spotlight() => Children =
    [
        new Sprite("soft_light") { Size = new(820), Tint = new(217, 140, 240), Alpha = 0.5f, IsLight = true },
        rays = new Sprite("light_rays") { Size = new(1000), Tint = new(255, 233, 255), Alpha = 0.16f, IsLight = true },
    ];

    public override void Update(float seconds) => rays.Rotation = (rays.Rotation + (DegreesASecond * seconds)) % 360;
}
