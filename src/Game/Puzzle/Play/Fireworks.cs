using System.Collections;
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Puzzle.Play;

/// <summary>Rockets that rise from the launcher and open over the field of a won stage.</summary>
public sealed class Fireworks : Node
{
    public const string Effect = "eff_firework";

    private const int Colours = 5;
    private const float RiseTime = 0.4f;

    // Left and right in turn, round the sign in the middle.
    private static readonly Vector2[] places = [new(-170, 400), new(190, 330), new(-200, -50), new(20, 470), new(170, -30), new(-150, 290)];

    private readonly EffectPlayers effects;
    private readonly Vector2 start;
    private readonly Action<int> opened;

    /// <param name="opened">Told the colour of each rocket as it opens, from 0 on.</param>
    public Fireworks(Vector2 start, Action<int> opened)
    {
        (this.start, this.opened) = (start, opened);
        effects = Add(new EffectPlayers());
    }

    /// <summary>Sends up so many rockets, evenly over a time.</summary>
    public void Launch(int count, float seconds)
    {
        for (var number = 0; number < count; number++)
            Run(IERocket(number, delay: seconds * number / count));
    }

    private IEnumerator IERocket(int number, float delay)
    {
        yield return Wait.Seconds(delay);

        var way = places[number % places.Length] - start;
        var rocket = Add(new Sprite("streak")
        {
            Position = start,
            Rotation = float.RadiansToDegrees(MathF.Atan2(way.Y, way.X)),
            Tint = Palette.Gold,
            IsLight = true,
        });
        yield return rocket.MoveTo(start + way, RiseTime, Ease.OutQuad);

        rocket.Destroy();
        effects.Burst(Effect, start + way, size: 0.8f + (0.4f * World!.LookRandom.NextSingle()), kind: number % Colours);
        opened(number % Colours);
    }
}
