using System.Collections;

namespace Vivevu.Rules.Puzzle;

/// <summary>The items of one play: the bar, what they have switched on, and which of them are used up.</summary>
public sealed partial class PazzleItemManage(PazzleManager stage)
{
    public const int Slots = 4;

    private readonly List<PazzleItem> items = [];
    private readonly List<int> used = [];

    public IItemScene scene { get; set; } = new QuietScene();

    /// <summary>The bar from left to right.</summary>
    public IReadOnlyList<PazzleItem> listItems => items;

    /// <summary>What the result takes out of the stock: one entry for each use.</summary>
    public IReadOnlyList<int> listUseItems => used;

    /// <summary>The play begins anew; its start buffs were paid by the first try.</summary>
    public bool isRetry { get; set; }

    /// <summary>The items are a gift of the tutorial, and no use is recorded.</summary>
    public bool IsLent { get; set; }

    /// <summary>An item is being used: nobody aims or swaps meanwhile.</summary>
    public bool isItemUsing { get; internal set; }

    /// <summary>An item has changed the bubble to throw.</summary>
    public bool isBubbleChanged { get; internal set; }

    /// <summary>The item whose bubble waits in the launcher. It counts as used only when that is thrown.</summary>
    public PazzleItem? Loaded { get; internal set; }

    /// <summary>The colour that comes back after the item's bubble.</summary>
    public int RedoBubbleId { get; internal set; }

    /// <summary>A third bubble waits in the queue.</summary>
    public bool isChangeUp { get; set; }

    public bool isMinusOff { get; set; }

    public bool isHoneycombOff { get; set; }

    /// <summary>Each turn's bonus is doubled.</summary>
    public bool isScoreUp { get; set; }

    /// <summary>Turns for which timer bombs stand still.</summary>
    public int timeStop { get; set; }

    /// <summary>Turns for which the clouds stay away.</summary>
    public int vacuum { get; internal set; }

    public ItemId PurchaseItemId { get; private set; }

    /// <summary>Puts an item into the next slot. A start buff is in force, and used, from here on.</summary>
    public PazzleItem Add(ItemId id)
    {
        var item = new PazzleItem(stage, id, items.Count);
        items.Add(item);
        item.IEItemAwake();
        return item;
    }

    /// <summary>Shows the start buffs one after the other; extra shots and seconds come during their effects.</summary>
    public IEnumerator IEPlayStartItemEffect()
    {
        foreach (var item in items.Where(item => item.isBuff))
            yield return item.IEPlayItemEffect();
    }

    /// <summary>Counts a turn off the items that last for some.</summary>
    public IEnumerator IERestDecrease()
    {
        var cloudsReturn = vacuum == 1;
        timeStop = Math.Max(0, timeStop - 1);
        vacuum = Math.Max(0, vacuum - 1);

        foreach (var item in items)
            item.UpdateUI_EffectRest();

        if (!cloudsReturn)
            yield break;

        yield return stage.sky.IESetCloudOn();
        yield return stage.pazzle.IECheckCloudLock();
        yield return stage.pazzle.IECheckTunnelOut();
    }

    public void SetPurchaseItemId(ItemId id) => PurchaseItemId = id;

    /// <summary>Makes the bought item ready once more, in every slot that holds it.</summary>
    public void ItemPurchase()
    {
        foreach (var item in items.Where(item => item.itemId == PurchaseItemId))
            item.IEItemAwake();
    }

    internal void ItemUse(PazzleItem item)
    {
        if (!IsLent && !(isRetry && item.isBuff))
        {
            used.Add((int)item.itemId);
            scene.OnUsed(item.Slot);
        }

        scene.OnLog();
    }

    /// <summary>The changed bubble leaves the launcher.</summary>
    internal void OnThrown()
    {
        if (Loaded is { } item)
            ItemUse(item);

        (Loaded, isBubbleChanged) = (null, false);
    }

    private sealed class QuietScene : IItemScene;
}
