using static Vivevu.Rules.Puzzle.PazzleItemManage;
using static Vivevu.Rules.Puzzle.PazzleItemManage.ItemId;

namespace Vivevu.Rules.Puzzle;

/// <summary>What an item's id tells of it.</summary>
public static class ItemKinds
{
    extension(ItemId id)
    {
        /// <summary>The largest item of those that differ only in size.</summary>
        public ItemId Family => id switch
        {
            ItemAddBubble_Mini or ItemAddBubble_Middle => ItemAddBubble,
            ItemAddTime_Mini or ItemAddTime_Middle => ItemAddTime,
            ItemBomb_Mini or ItemBomb_Middle => ItemBomb,
            ItemTimeStop_Mini or ItemTimeStop_Middle => ItemTimeStop,
            ItemVacuum_Mini or ItemVacuum_Middle => ItemVacuum,
            ItemHerbicide_Mini or ItemHerbicide_Middle => ItemHerbicide,
            _ => id,
        };

        /// <summary>From 1 for the smallest of a family to 3.</summary>
        public int Size => 3 - (id.Family - id);

        /// <summary>Shots or seconds that it adds, turns that it lasts, or vines that it cuts.</summary>
        public int Amount => id switch
        {
            ItemAddBubble_Mini or ItemHerbicide_Mini => 1,
            ItemHerbicide_Middle => 2,
            ItemAddBubble_Middle or ItemHerbicide => 3,
            ItemAddBubble or ItemAddTime_Mini or ItemTimeStop_Mini or ItemVacuum_Mini => 5,
            ItemAddTime_Middle or ItemTimeStop_Middle or ItemVacuum_Middle => 10,
            ItemAddTime => 20,
            ItemTimeStop or ItemVacuum => 30,
            _ => 0,
        };

        /// <summary>It acts from the start of the play, without a tap.</summary>
        public bool IsStartBuff
            => id.Family is ItemAddBubble or ItemAddTime or ItemChangeUp or ItemMinusOff or ItemHoneycombOff or ItemScoreUp;

        /// <summary>What it turns the bubble in the launcher into, if anything.</summary>
        public BubbleType? Bubble => id switch
        {
            ItemBomb_Mini => BubbleType.Skill_Bomb_Mini,
            ItemBomb_Middle => BubbleType.Skill_Bomb_Middle,
            ItemBomb => BubbleType.Skill_Bomb,
            ItemMetal => BubbleType.Skill_Metal,
            ItemUnlimited => BubbleType.Skill_Unlimited,
            ItemEarthquake => BubbleType.Skill_Earthquake,
            ItemIce => BubbleType.Skill_Ice,
            ItemFire => BubbleType.Skill_Fire,
            ItemBackLight => BubbleType.Skill_BackLight,
            _ => null,
        };
    }
}
