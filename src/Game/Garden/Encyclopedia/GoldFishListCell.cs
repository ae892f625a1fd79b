using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Garden;

/// <summary>One kind in the encyclopedia. A tap opens its page.</summary>
public sealed class GoldFishListCell : SoundButton
{
    public GoldFishListCell(PlantKind kind)
        : base(() => PopupManager.Show<PopupZukanDetail>().Init(kind))
    {
        Name = $"kind_{kind.Breed}_{kind.Colour}";
        Size = new(128, 168);

        // The chosen slot's picture has a glow round its edge.
        Add(new Sprite(kind.IsNew ? "slot_chosen" : "slot")).Fill(kind.IsNew ? -14 : 0);
        Add(new KindPortrait { Size = new(118, 150), Position = new(4, 2) }).Show(kind);
        Add(new Badge(kind.IsNew ? "N" : "") { Position = new(-10, -10) });
    }
}
