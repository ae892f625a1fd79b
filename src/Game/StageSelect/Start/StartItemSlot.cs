/*
 * Draws one place of StartItems and passes taps on without deciding anything itself. The owner
 * calls Show with the place's data, and after a tap ShowChosen with the state that StartItems
 * allows. A long press opens the balloon with the item's name and detail until it ends.
 */
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.StageSelect;

/// <summary>A place for an item that can be taken into the stage. A long press shows what the item does.</summary>
public sealed class StartItemSlot : Node
{
    private static readonly Vector2 size = new(148, 128);

    private readonly Slot itemButton;
    private readonly Sprite itemImage;
    private readonly CountTag itemNumText;
    private readonly Label itemBuyText;
    private readonly Chip itemUse;
    private readonly Node itemBuy;
    private readonly Node itemDiser;
    private readonly Balloon detail;

    public StartItemSlot(Action tapped)
    {
        Size = size;
        itemButton = Add(new Slot(size) { Clicked = tapped });
        itemButton.Children.Add(itemImage = new Sprite { Position = new(0, 8), Size = new(88), Fit = Fit.Inside });
        itemButton.Children.Add(itemNumText = new CountTag { Anchor = Corner.TopRight, Position = new(-7, -22) });
        itemButton.Children.Add(itemUse = new Chip("無料", Palette.Jade) { Anchor = Corner.BottomLeft, Position = new(44, 24) });
        itemButton.Children.Add(itemBuy = new Sprite("plate_small")
        {
            Name = "itemBuy",
            Anchor = Corner.Bottom,
            Position = new(0, 22),
            Size = new(110, 34),
            Tint = Palette.Indigo,
            Children =
            [
                new Sprite("icon_ryo") { Anchor = Corner.Left, Position = new(14, 0), Size = new(40) },
                itemBuyText = new Label("", TextStyles.NoteOutlined) { Position = new(14, 0) },
            ],
        });
        itemButton.Children.Add(itemDiser = new Label("もってない", TextStyles.Small)
        {
            Name = "itemDiser", Anchor = Corner.Bottom, Position = new(0, 22),
        });
        itemButton.Add(new LongPressUI { onLongPress = () => ShowDetail(true), onEndLongPress = () => ShowDetail(false) });
        // Belongs to the slot rather than the button, and isn't touchable, so it doesn't take the
        // touch that holds it open.
        detail = Add(new Balloon("", 300)
        {
            Anchor = Corner.Top,
            Pivot = Corner.Bottom,
            Position = new(0, 10),
            IsActive = false,
            IsTouchable = false,
        });
    }

    public void Show(StartItems.Place item, float tip)
    {
        itemButton.Name = $"item_{item.Id}";
        itemButton.IsEmpty = item.IsEmpty;
        // An empty place takes no taps, so its action isn't run.
        itemButton.IsTouchable = !item.IsEmpty;
        itemImage.Source = item.IsEmpty ? null : ItemResources.GetItemSprite(ItemResources.Type.Pazzle, item.Id)?.Name;
        // A rental the player can't pay is faint like an item they lack, though its price is still
        // shown.
        itemImage.Alpha = item.CanBeTaken ? 1 : 0.45f;
        itemImage.Grey = item.CanBeTaken ? 0 : 0.6f;
        itemNumText.Text = item.Owned > 0 ? $"×{item.Owned}" : "";
        // Owned items are marked as free, a rental shows its price, and an item with neither shows
        // もってない. An empty place shows none of the three.
        itemUse.IsActive = item.Owned > 0;
        itemBuy.IsActive = item.IsRental;
        itemBuyText.Text = item.Price.ToString();
        itemDiser.IsActive = !item.IsEmpty && !item.IsRental && item.Owned == 0;

        detail.Text = ItemResources.GetItemName(ItemResources.Type.Pazzle, item.Id) + "\n"
            + ItemResources.GetItemDetail(ItemResources.Type.Pazzle, item.Id);

        // The balloons of the outer slots grow towards the middle.
        detail.Tip = tip;
        // The pivot follows the tip: at 0.125 an eighth of the balloon lies left of the slot's
        // middle and the rest to its right.
        detail.Pivot = new(tip, 0);
    }

    public void ShowChosen(bool isChosen) => itemButton.SetQuietly(isChosen);

    private void ShowDetail(bool isHeld)
    {
        detail.IsActive = isHeld && !itemButton.IsEmpty;
        // Slots added later would otherwise cover the balloon, which reaches beyond its own slot.
        BringToFront();
    }
}
