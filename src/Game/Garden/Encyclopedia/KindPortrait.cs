using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Garden;

/// <summary>The portrait of a kind; of one that the player hasn't grown yet, only the shadow.</summary>
public sealed class KindPortrait : Sprite
{
    public void Show(PlantKind kind)
    {
        Source = GoldFishResourceManager.GetBodyColor(kind.Breed, kind.Colour);
        (Pivot, Fit) = (Corner.Centre, Fit.Inside);
        (Bleach, Tint, Alpha) = kind.IsObtained ? (0, Color.White, 1f) : (1, Palette.Violet, 0.35f);
    }
}
