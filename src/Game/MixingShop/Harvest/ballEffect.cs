/*
 * Draws one spinning sparkle of a burst. Init rolls its lifetime, size, spin and arc, then starts
 * a routine that springs it to a random offset and sends it on to the target. Update turns it
 * every frame and, once the routine has raised isFading, shrinks it until it destroys itself.
 */
using System.Collections;
using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.MixingShop;

/// <summary>A sparkle of the rarest peach: it springs out, then follows the peach in an arc and fades.</summary>
public sealed class ballEffect : Sprite
{
    private const int minDist = -170;
    private const int maxDist = 170;
    private const int trimmingValue = 40;

    private float animTime;
    private float spin;
    private bool isFading;

    public ballEffect()
        : base("spark")
        => (Tint, IsLight) = (Palette.Gold, true);

    public void Init(Vector2 targetPos)
    {
        var random = World!.LookRandom;
        // Lasts 0.5 to 2 seconds. Size grows with that time (25 to 100) and spin falls with it
        // (2000 down to 500 a second), so big sparkles turn slowly.
        animTime = 0.5f + (random.NextSingle() * 1.5f);
        Size = new(50 * animTime);
        spin = (random.Next(2) == 0 ? 1000 : -1000) / animTime;
        Run(IEFly(new Vector2(Offset(random), Offset(random)), targetPos, degrees: (random.NextSingle() * 150) - 75));
    }

    public override void Update(float seconds)
    {
        Rotation += spin * seconds;

        if (!isFading)
            return;

        // Counts twentieths of animTime, so the fade doesn't depend on the frame rate. The arc
        // lasts ten steps, which leave about 0.90 of the alpha and 0.60 of the size.
        var steps = seconds / (animTime * 0.05f);
        Alpha *= MathF.Pow(0.99f, steps);
        Size *= MathF.Pow(0.95f, steps);

        if (Alpha <= 0.05f || Size.X < 1)
            Destroy();
    }

    /// <summary>At least <see cref="trimmingValue"/> to either side.</summary>
    private static int Offset(Random random)
    {
        // Gives -129 to 128; the trim then makes it 41 to 168 or -40 to -169, with 0 going to the
        // negative side.
        var offset = random.Next(-random.Next(-(minDist + trimmingValue)), random.Next(maxDist - trimmingValue));
        return offset >= 1 ? offset + trimmingValue : offset - trimmingValue;
    }

    private IEnumerator IEFly(Vector2 offset, Vector2 targetPos, float degrees)
    {
        yield return this.MoveTo(offset, animTime / 2, Ease.OutBack);
        isFading = true;
        yield return TransHelper.IEMoveToParabora(this, targetPos, animTime / 2, degrees);
    }
}
