using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.MixingShop;

/// <summary>The beginning of a mix: a pot comes over the confirm popup, and the materials and the peach hop into it.</summary>
public sealed class GokurakuMixEffect : Node
{
    private const float HopTime = 0.5f;
    private const float HopHeight = 340;
    private const float LastHopAt = 1.2f;
    private const float SteamClearsAt = 2;

    private static readonly Vector2 mouth = new(0, 30);

    private readonly MotionPlayer anim;
    private readonly MixingPot pot;
    private readonly Panel shade;

    public GokurakuMixEffect(MotionPlayer anim)
    {
        Fill();
        Children =
        [
            shade = new Panel { FillsParent = true, Tint = Palette.Night, Alpha = 0 },
            pot = new MixingPot { Position = new(0, -270), Scale = Vector2.Zero },
            this.anim = anim,
        ];
    }

    public bool IsPlaying => anim.Progress < 1;

    /// <summary>Takes over the popup's pictures, each from where it stands. At the end the steam shows what will come of them.</summary>
    public void Begin(IReadOnlyList<Sprite> icons, string? product)
    {
        shade.FadeTo(0.88f, 0.25f);
        pot.ScaleTo(1.2f, 0.35f, Ease.OutBack);
        pot.Boil();

        var promise = Add(new Sprite(product) { Position = new(0, 240), Size = new(180), Fit = Fit.Inside, Scale = Vector2.Zero });
        promise.ScaleTo(1, 0.35f, Ease.OutBack).Delayed(SteamClearsAt);

        for (var i = 0; i < icons.Count; i++)
        {
            var icon = Add(new Sprite(icons[i].Source) { Size = icons[i].Size, Fit = Fit.Inside });
            icon.WorldPosition = icons[i].WorldPosition;
            Hop(icon, delay: 0.1f + (LastHopAt * i / Math.Max(icons.Count - 1, 1)));
        }
    }

    private static void Hop(Sprite icon, float delay)
    {
        var start = icon.Position;

        icon.Change(HopTime, share =>
        {
            icon.Position = Vector2.Lerp(start, mouth, share) + new Vector2(0, HopHeight * 4 * share * (1 - share));
            icon.Rotation = share * 360;
            icon.Scale = new(1 + (0.3f * Ease.Wave(share)) - Ease.InQuart(share));
        }, Ease.Linear).Delayed(delay).Then(icon.Destroy);
    }
}
