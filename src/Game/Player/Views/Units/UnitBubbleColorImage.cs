using Vivevu.Engine;

namespace Vivevu.Player;

/// <summary>A unit's face in the glass of its colour.</summary>
public sealed class UnitBubbleColorImage : Node
{
    private readonly Sprite rareImage;
    private readonly Sprite bubbleImage;

    public UnitBubbleColorImage(float size)
    {
        Size = new(size);
        Children = [rareImage = new Sprite { FillsParent = true }, bubbleImage = new Sprite { FillsParent = true }];
    }

    /// <summary>With the small pictures of the board and the lists.</summary>
    public void setImage(int unitId, int charaId, int skinId) => Load(unitId, charaId, skinId, isLarge: false);

    /// <summary>With the large pictures.</summary>
    public void setImageUnit(int unitId, int charaId, int skinId) => Load(unitId, charaId, skinId, isLarge: true);

    /// <summary>With the small picture of the shooter's chosen skin; empty without a unit.</summary>
    public void ShowShooter(UnitBubbleData? unit)
    {
        IsActive = unit is not null;

        if (unit is null)
            return;

        UnitResources.instance?.getSpriteBubble(unit.getUnitID(), LatePicture.For(rareImage));
        unit.SetSpriteSD(bubbleImage);
    }

    private void Load(int unitId, int charaId, int skinId, bool isLarge)
    {
        UnitResources.instance?.getSpriteBubble(unitId, LatePicture.For(rareImage), isLarge);
        UnitResources.instance?.getSpriteUnit(charaId, skinId, LatePicture.For(bubbleImage), isLarge);
    }
}
