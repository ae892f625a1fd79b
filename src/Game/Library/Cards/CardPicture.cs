using Vivevu.Engine;
using Vivevu.Player;

namespace Vivevu.Library;

/// <summary>A flower card in any size. Wider than in a list, it takes its large picture.</summary>
public sealed class CardPicture : Sprite
{
    private const float HeightToWidth = 570f / 420;
    private const float WidestSmall = 80;

    public CardPicture(float width) => Size = new(width, width * HeightToWidth);

    /// <summary>Shows a card as soon as its picture has come; nothing for 0.</summary>
    public void Show(int card)
    {
        var arrived = LatePicture.For(this);
        Source = ItemResources.GetItemSprite(ItemResources.Type.Hanahuda, card)?.Name;

        if (card > 0)
            ItemResources.instance!.GetItemSprite(arrived, ItemResources.Type.Hanahuda, card, isLarge: Size.X > WidestSmall);
    }
}
