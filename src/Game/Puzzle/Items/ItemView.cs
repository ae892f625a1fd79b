using System.Collections;
using Vivevu.Api;
using Vivevu.App;
using Vivevu.Assets;
using Vivevu.Assets.Sound;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Puzzle.Board;
using Vivevu.Puzzle.Play;
using Vivevu.Puzzle.Tutorials;
using Vivevu.Rules.Puzzle;
using static Vivevu.Rules.Puzzle.PazzleItemManage;

namespace Vivevu.Puzzle.Items;

/// <summary>The items on the screen: their bar, their effects, and what the server hears of them.</summary>
public sealed class ItemView : Node, IItemScene
{
    private const float SlotStep = 124;

    private readonly PazzleView view;
    private readonly PazzleItemManage bar;
    private readonly ItemShowcase showcase;
    private readonly ItemFieldEffects effects;
    private readonly Sprite thirdSeat = new("ring_bed") { Size = new(100, 100), IsActive = false };

    private ItemView(PazzleView view, IReadOnlyList<ItemId> items)
    {
        (this.view, bar) = (view, view.Play.item);
        FillsParent = true;
        showcase = Add(new ItemShowcase(items));
        effects = view.FieldNode.Add(new ItemFieldEffects(view.Play, items));
        thirdSeat.Position = Field.ChangeUp.ToPixels() + new Vector2(0, -8);
        view.FieldNode.Children.Insert(0, thirdSeat);
        bar.scene = this;

        for (var slot = 0; slot < Slots; slot++)
        {
            Node place = slot < items.Count ? CreateItem(items[slot]) : new Sprite("item_socket");
            place.Position = new Vector2(slot * SlotStep, 0);
            view.Footer.Items.Add(place);
        }

        PazzleTutorial.instance?.AddTutorialUI(PazzleTutorial.Item, TutorialTargetUI.On(view.Footer.Items.Children[0]));
    }

    /// <summary>Loads all that the carried items will show, and fills the bar. The guided stage lends a bomb instead.</summary>
    public static IEnumerator IECreateItemButtons(PazzleView view)
    {
        var (bar, stock, assets) = (view.Play.item, ItemResources.instance!, AssetBundleManager.instance!);
        bar.isRetry = DeliveryDataManager.instance?.GetRetryFlag() == true;
        bar.IsLent = !Tutorial.GetFlag(Tutorial.MainID.InGame);
        var items = bar.IsLent ? [ItemId.ItemBomb_Middle] : CarriedItems.Of(stock, bar.isRetry);

        yield return assets.IECachAssetBundle(null, AB_Category.Chara, ItemResources.AtlasName.common);
        yield return assets.IECachAssetBundles(AB_Category.Main, items.SelectMany(id => ItemLooks.Of(id).Files).Prepend("items"));

        // Over the field, under the gauges: the dial that an item raises stays bright.
        view.Children.Insert(view.Camera.SiblingIndex + 1, new ItemView(view, items));
    }

    public void OnUsed(int slot)
    {
        // The result pays for a rented item, so a retry doesn't bring it again.
        if (ItemResources.instance is { } stock && stock.RentedItem == (int)bar.listItems[slot].itemId)
            stock.RentedItem = 0;

        view.Run(StaticAPI.IEPazzleLog(view, slot == 0, slot == 1, slot == 2, slot == 3, use_skill: false));
    }

    public void OnLog() => view.Run(StaticAPI.IEPazzleLog(view, false, false, false, false, use_skill: false));

    public float ShowMain(PazzleItem item, string? trigger) => showcase.Show(item.itemId, trigger);

    public void HideMain(PazzleItem item) => showcase.Hide();

    public void ShowChange(PazzleItem item) => effects.ShowChange(item.itemId);

    public void StopSounds() => SoundManager.SeStop();

    public bool ShowItemEffect(BubbleType shot, System.Numerics.Vector2 place) => effects.ShowBreak(shot, place.ToPixels());

    public void HideItemEffect() => effects.HideBreak();

    // A won stage clears the launcher away together with the bar.
    public override void Update(float seconds) => thirdSeat.IsActive = bar.isChangeUp && view.Footer.IsActive;

    private ItemButton CreateItem(ItemId id) => new(bar.Add(id), view);
}
