using Vivevu.Assets;
using Vivevu.Engine;

namespace Vivevu.Player;

/// <summary>Shows the unit, in the skin that the player chose or in its default one.</summary>
public sealed partial class UnitBubbleData
{
    public void SetSpriteMain(Sprite image, bool isNativeSize) => ShowMain(image, getSelectUnitMainImageNumber(), isNativeSize);

    public void SetSpriteMain_1st(Sprite image) => ShowMain(image, getUnitMainImageNumber(), isNativeSize: true);

    public void SetSpriteBubble(Sprite imageChara, Sprite imageBack) => ShowBubble(imageChara, imageBack, getSelectUnitBubbleImageNumber());

    public void SetSpriteBubble_1st(Sprite imageChara, Sprite imageBack) => ShowBubble(imageChara, imageBack, getUnitBubbleImageNumber());

    public void SetSpriteCutin(Sprite image) => ShowCutin(image, getSelectUnitCutinImageNumber());

    public void SetSpriteCutin_1st(Sprite image) => ShowCutin(image, getUnitCutinImageNumber());

    public void SetSpriteSD(Sprite image) => ShowFigure(image, getSelectUnitSDImageNumber());

    public void SetSpriteSD_1st(Sprite image) => ShowFigure(image, getUnitSDImageNumber());

    private void ShowMain(Sprite image, int skin, bool isNativeSize)
    {
        image.Source = AssetBundleManager.spriteLoadingIcon;

        UnitResources.instance?.getSpriteMainUnit(getUnitCharacterID(), skin, LatePicture.For(image, picture =>
        {
            if (!isNativeSize)
                return;

            image.Size = picture.Size;
            image.Pivot = new Vector2(picture.Pivot.X, image.Pivot.Y);
        }));
    }

    private void ShowBubble(Sprite imageChara, Sprite imageBack, int skin)
    {
        UnitResources.instance?.getSpriteUnit(getUnitCharacterID(), skin, LatePicture.For(imageChara));
        UnitResources.instance?.getSpriteBubble(getUnitID(), LatePicture.For(imageBack));
    }

    private void ShowCutin(Sprite image, int skin)
    {
        image.Source = AssetBundleManager.spriteLoadingIcon;
        UnitResources.instance?.getSpriteMainIcon(getUnitCharacterID(), skin, LatePicture.For(image));
    }

    private void ShowFigure(Sprite image, int skin)
    {
        image.Source = AssetBundleManager.spriteLoadingIcon;
        UnitResources.instance?.getSpriteSDUnit(getUnitCharacterID(), skin, LatePicture.For(image));
    }
}
