/*
 * One place in the skin list, filled from the entry of UnitVartial.CurrentSkins that has this
 * item's id as its index. OnUpdate copies that entry into the card's nodes, while a tap hands the
 * item to the menu and a long press opens the preview. Which skin counts as chosen is the menu's
 * knowledge, so a change of selectId shows only after the next OnUpdate.
 */
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Units;

/// <summary>A skin in the list: its picture, name and stars, the "new" mark, and an edge while it is chosen.</summary>
public sealed class UnitListSkinItem : ListItemBase
{
    private readonly UnitMainMenuSkinSetSub menu;
    private readonly Button card;
    private readonly SlotFace slot;
    private readonly SkinPicture picture;
    private readonly UnitRareImage stars;
    private readonly Label skinName;
    private readonly Sprite objSelection;
    private readonly Badge objNew;

    public UnitListSkinItem(UnitMainMenuSkinSetSub menu)
    {
        this.menu = menu;
        card = Add(new Button(() => menu.OnSelect(this))
        {
            FillsParent = true,
            Children =
            [
                slot = new SlotFace(),
                picture = new SkinPicture(new(280, 290)) { Position = new(0, 36) },
                stars = new UnitRareImage(28) { Anchor = Corner.Bottom, Position = new(0, 74) },
                skinName = new Label("", TextStyles.Body) { Anchor = Corner.Bottom, Position = new(0, 36), Size = new(290, 38) },
                objSelection = new Sprite("tick") { Size = new(56) }.At(36, 36),
                objNew = new Badge { Position = new(-24, -24) },
                new LongPressUI { onLongPress = OnLongPress },
            ],
        });
    }

    /// <summary>
    /// Looked up anew at each call, so it follows the current list; an id outside the list gives
    /// null.
    /// </summary>
    public SkinEntry? Entry => UnitVartial.CurrentSkins.ElementAtOrDefault(id);

    public override void OnUpdate()
    {
        // A place without a skin hides the card and keeps its old content, which OnUpdate
        // overwrites before the card is of use again.
        card.IsActive = Entry is not null;

        if (Entry is not { } skin)
            return;

        card.Name = $"skin_{skin.Id}";
        picture.SetSkinGraphic(UnitVartial.select_skin_unit, UnitVartial.select_skin_parts, skin.Id);
        stars.setImage(UnitVartial.GetRare(skin.Id));
        skinName.Text = UnitVartial.GetSkinName(skin.Id);
        objNew.Text = skin.IsNew ? "N" : "";
        objSelection.IsActive = skin.Id == menu.selectId;
        slot.Show(objSelection.IsActive);
    }

    public void OnLongPress()
    {
        // An empty place opens no preview.
        if (Entry is { } skin)
            PopupManager.Show<PopupUnitSkinPreview>().Setup(skin.Id);
    }
}
