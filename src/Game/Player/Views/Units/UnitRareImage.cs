/*
 * Draws a rarity as a row of repeated stars, spaced at -8% of their size; numbers outside 0 to
 * RARE_COUNT are clamped.
 */
using Vivevu.Ui;

namespace Vivevu.Player;

/// <summary>A row of up to five stars.</summary>
public sealed class UnitRareImage : TiledImage
{
    public UnitRareImage(float starSize)
        : base("icon_rarity")
    {
        Size = new(starSize);
        space = new(starSize * -0.08f, 0);
        tileCountX = 0;
    }

    public void setImage(int rarity) => tileCountX = Math.Clamp(rarity, 0, UnitLevelData.RARE_COUNT);
}
