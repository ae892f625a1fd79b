using System.Collections;
using Vivevu.Engine;
using Vivevu.Player;

namespace Vivevu.Units;

/// <summary>
/// A strip of a unit's three pictures, full, bubble and cut-in, of which one shows. The full one can fade between two skins.
/// </summary>
public sealed class UnitScrollImage : ClipFrame
{
    private const int SKIN_COUNT = 2;
    private const float DEF_WIDTH_SIZE = 550;
    private const float SlideTime = 0.2f;
    private const float FadeTime = 0.25f;

    private readonly Sprite mainImage;
    private readonly UnitBubbleColorImage bubble;
    private readonly Sprite cutin;
    private readonly Node[] unitObject;
    private Picture?[] skinInfo = [];
    private int nowSkinNumber;
    private Routine? job;

    public UnitScrollImage()
    {
        Size = new(DEF_WIDTH_SIZE, 560);
        mainImage = new Sprite { Name = "main" };
        bubble = new UnitBubbleColorImage(260);
        cutin = new Sprite { Size = new(260) };
        unitObject = [new Node { Children = [mainImage] }, new Node { Children = [bubble] }, new Node { Children = [cutin] }];
        Children = [.. unitObject];
        mainImage.Add(new UnitImageSizeAdjuster(mainImage));
    }

    /// <summary>A fade or a slide runs.</summary>
    public bool jobState => job is { IsRunning: true };

    /// <summary>The full picture is in the middle, not the bubble or the cut-in.</summary>
    public bool IsFull => Math.Abs(unitObject[0].Position.X) < DEF_WIDTH_SIZE / 2;

    public void setImage(UnitBubbleData unit)
    {
        if (UnitResources.instance is not { } store)
            return;

        job?.Stop();
        (unitObject[0].Position, unitObject[1].Position, unitObject[2].Position) =
            (new(0), new(DEF_WIDTH_SIZE, 0), new(-DEF_WIDTH_SIZE, 0));
        (skinInfo, nowSkinNumber, mainImage.Alpha) = (new Picture?[SKIN_COUNT], 1, 1);
        SetSprite(null);

        var character = unit.getUnitCharacterID();
        store.getSpriteMainUnit(character, unit.getUnitMainImageNumber(), Filler(skinInfo, 0));
        store.getSpriteMainUnit(character, unit.getSelectUnitMainImageNumber(), Filler(skinInfo, 1));
        store.getSpriteCutinUnitIcon(character, unit.getSelectUnitCutinImageNumber(), LatePicture.For(cutin));
        bubble.setImageUnit(unit.getUnitID(), character, unit.getSelectUnitBubbleImageNumber());
    }

    public void SetSprite(Picture? picture) => mainImage.Source = picture?.Name;

    /// <summary>Fades from the chosen skin to the unit's own, or back.</summary>
    public void changeSkin()
    {
        if (!jobState && skinInfo.Length == SKIN_COUNT)
            job = Run(IEChangeSkin());
    }

    public void moveUnit(bool isForward)
    {
        if (!jobState)
            job = Run(IEMoveUnit(isForward ? -DEF_WIDTH_SIZE : DEF_WIDTH_SIZE));
    }

    /// <summary>Puts a picture into its slot when it comes, and shows it if that slot's turn has come first.</summary>
    private Action<Picture?> Filler(Picture?[] slots, int slot) => picture =>
    {
        slots[slot] = picture;

        if (slots == skinInfo && slot == nowSkinNumber)
            SetSprite(picture);
    };

    private IEnumerator IEChangeSkin()
    {
        yield return mainImage.FadeTo(0, FadeTime, Ease.Linear);
        nowSkinNumber = (nowSkinNumber + 1) % SKIN_COUNT;
        SetSprite(skinInfo[nowSkinNumber]);
        yield return mainImage.FadeTo(1, FadeTime, Ease.Linear);
    }

    private IEnumerator IEMoveUnit(float way)
    {
        var starts = Array.ConvertAll(unitObject, page => page.Position.X);

        yield return this.Change(SlideTime, share =>
        {
            for (var at = 0; at < unitObject.Length; at++)
                unitObject[at].Position = new(starts[at] + (way * share), 0);
        });

        foreach (var page in unitObject.Where(page => Math.Abs(page.Position.X) > DEF_WIDTH_SIZE))
            page.Position = new(-Math.Sign(page.Position.X) * DEF_WIDTH_SIZE, 0);
    }
}
