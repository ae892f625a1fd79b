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
        Size = new(130, 156);
        Add(new Sprite(kind.IsNew ? "slot_chosen" : "slot") { FillsParent = true });
        Add(new KindPortrait { Size = new(118, 144), Position = new(4, 2) }).Show(kind);
        Add(new Badge(kind.IsNew ? "N" : "") { Position = new(-10, -10) });
    }
}
