using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Player;

/// <summary>A glow and slowly turning rays behind a unit.</summary>
public sealed class Spotlight : Node
{
    public Spotlight() => Children =
    [
        new Sprite("soft_light") { Size = new(820), Tint = new(217, 140, 240), Alpha = 0.5f, IsLight = true },
        new LightRays(1000) { DegreesASecond = 4, Tint = new(255, 233, 255), Alpha = 0.16f, IsLight = true },
    ];
}
