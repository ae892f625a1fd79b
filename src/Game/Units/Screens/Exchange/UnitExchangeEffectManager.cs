/*
 * Holds a fixed row of cells, one for each rarity, and fills as many as there are items. SetImage
 * hides the remaining cells.
 */
using Vivevu.Engine;
using Vivevu.Player;

namespace Vivevu.Units;

/// <summary>The row of items that an exchange gives: at most one kind for each rarity.</summary>
public sealed class UnitExchangeEffectManager : Row
{
    private readonly ItemCell[] itemImages;

    public UnitExchangeEffectManager()
    {
        Spacing = 8;
        itemImages = [.. Enumerable.Range(0, UnitLevelData.RARE_COUNT).Select(_ => Add(new ItemCell(new(112)) { IsTouchable = false }))];
        SetAllFalse();
    }

    public void SetImage(IReadOnlyList<RewardItem> items)
    {
        for (var at = 0; at < itemImages.Length; at++)
        {
            itemImages[at].IsActive = at < items.Count;

            if (at < items.Count)
                itemImages[at].Show(items[at].Type, items[at].Id, items[at].Count);
        }
    }

    /// <summary>
    /// An empty list makes the index test fail for each cell, so all are hidden.
    /// </summary>
    public void SetAllFalse() => SetImage([]);
}
