using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Gacha;

/// <summary>The stars of a rarity, as they stand over its units in the rate lists.</summary>
public sealed class GachaPickupRareItem : Node
{
    public GachaPickupRareItem(int rarity)
    {
        Size = new(GachaMenuPickup.RowWidth, 48);
        Add(new TiledImage("icon_rarity") { Anchor = Corner.Left, Pivot = Corner.Left, Position = new(20, 0), Size = new(38) })
            .tileCountX = rarity;
    }
}
