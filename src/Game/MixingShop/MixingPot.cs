using Vivevu.Assets;
using Vivevu.Engine;

namespace Vivevu.MixingShop;

/// <summary>The shop's pot on its fire. Its position is the ground between its legs.</summary>
public sealed class MixingPot : Node
{
    private readonly MotionPlayer motion;

    public MixingPot()
    {
        ShippedPictures.Use("mixing_shop", "mix_pot");
        motion = Add(Motions.Shared.Make("mix_pot"));
    }

    public void Boil() => motion.Play("boil");

    public void Simmer() => motion.Play("simmer", fade: 0.3f);

    protected override void OnEnabled()
    {
        foreach (var spring in motion.All<Emitter>())
            spring.Play();
    }
}
