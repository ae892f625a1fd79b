using Vivevu.Api;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules;
using Vivevu.Ui;

namespace Vivevu.StageSelect;

/// <summary>What can drop in a stage: 両 first, then items, and one card for all cards.</summary>
public sealed class DropIcons : Node
{
    private const int Places = 4;
    private const float Distance = 73;

    private readonly Node[] slots;
    private readonly Sprite[] dropItemImage;
    private readonly CountTag maxCoinText;

    public DropIcons()
    {
        dropItemImage = [.. Enumerable.Range(0, Places).Select(_
            => new Sprite { Size = new(52), Position = new(0, 2), Fit = Fit.Inside })];
        slots = [.. dropItemImage.Select((image, i)
            => Add(new Sprite("slot") { Position = new((i - 1.5f) * Distance, 0), Size = new(69, 76), Children = [image] }))];
        maxCoinText = slots[0].Add(new CountTag { Pivot = Corner.Centre, Position = new(0, -28) });
    }

    /// <param name="keepsCardPlace">No item takes the last place, which is the card's.</param>
    public void Show(DropItemList? drops, bool keepsCardPlace = true)
    {
        foreach (var slot in slots)
            slot.IsActive = drops is not null;

        if (drops is null)
            return;

        dropItemImage[0].Source = ItemResources.GetItemSprite(ItemResources.CommonItem.CurrencyGame)?.Name;
        maxCoinText.Text = $"〜{drops.maxCoin}";
        maxCoinText.Scale = new(Math.Min(1, slots[0].Size.X / maxCoinText.Size.X));

        var (next, end) = (1, keepsCardPlace ? Places - 1 : Places);

        foreach (var drop in drops.datas)
        {
            if (next < end && drop.item_type is >= PresentType.ItemPazzle and <= PresentType.Jewel and not PresentType.ItemHanafuda)
                dropItemImage[next++].Source =
                    ItemResources.GetItemSprite(PresentIconUtil.PresentToItemType(drop.item_type), drop.item_id)?.Name;
        }

        if (next < Places && drops.datas.Any(drop => drop.item_type == PresentType.ItemHanafuda))
            dropItemImage[next++].Source = "icon_cards";

        for (; next < Places; next++)
            slots[next].IsActive = false;
    }

    /// <summary>The one reward that the play leads towards. Once there is none left, only 両 are to be had.</summary>
    public void ShowNextReward(RewardItem? reward)
    {
        foreach (var slot in slots)
            slot.IsActive = slot == slots[0];

        slots[0].Add(new RewardIcon(56) { Name = "nextReward" }).Show(reward ?? new RewardItem(PresentType.CurrencyGame, 0, 1));
    }
}
