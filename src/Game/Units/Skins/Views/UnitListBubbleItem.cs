/*
 * Shows the unit that the menu has for this item's id. The constructor's isBubble settles the kind
 * for good: imgBubble exists only in a bubble item, and the other methods tell the two kinds apart
 * by whether it is null. Only an item without a bubble tells the menu when it reaches the centre.
 */
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Units;

/// <summary>A character on one of the picker's two rolls: from head to foot, or in its bubble.</summary>
public sealed class UnitListBubbleItem : ListItemBase
{
    private readonly UnitMainMenuSkinSet menu;
    private readonly Sprite imgChara;
    private readonly Sprite? imgBubble;

    public UnitListBubbleItem(UnitMainMenuSkinSet menu, bool isBubble)
    {
        this.menu = menu;
        Size = isBubble ? new(132) : new(300, 480);
        imgBubble = isBubble ? Add(new Sprite { FillsParent = true }) : null;
        // The standing picture is 420 wide in an item of 300, so its frame reaches beyond the
        // item.
        imgChara = Add(new Sprite { Size = isBubble ? Size : new(420, 480), Fit = Fit.Inside });
    }

    public override void OnUpdate()
    {
        // An id without a unit leaves the pictures as they were.
        if (menu.GetUnit(id) is not { } unit)
            return;

        if (imgBubble is null)
            unit.SetSpriteMain(imgChara, isNativeSize: false);
        else
            unit.SetSpriteBubble(imgChara, imgBubble);
    }

    public override void SetColor(Color col)
    {
        imgChara.Tint = col;
        imgBubble?.Tint = col;
    }

    public override void OnCenter()
    {
        (Order, Alpha) = (1, 1);

        if (imgBubble is null)
            menu.SetCenter(id);
    }

    // A single character would stand beside itself.
    public override void OnNotCenter() => (Order, Alpha) = (0, parent!.arrayMax > 1 ? 1 : 0);
}
