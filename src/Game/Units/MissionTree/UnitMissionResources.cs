/*
 * Maps prize types, condition types and missions to picture names and writes them into the sprite
 * it is given. ShowPrize and ShowCondition are the entrances for rows and descriptions: they send
 * items to GetItemSprite and other types to the matching GetSprite. The menu's constructor calls
 * Load before it builds the map. Since an unmapped type keeps the present source, a sprite used
 * for a second entry can go on showing the first one's picture.
 */
using Vivevu.Assets;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules;

using static Vivevu.Rules.Tables.MissionTreeDataList;

namespace Vivevu.Units;

/// <summary>The pictures for a mission tree's nodes, prizes and conditions. A type that has none leaves its target as it is.</summary>
public static class UnitMissionResources
{
    private const string iconLevel = "tree_level";
    private const string iconCoin = "icon_ryo";
    private const string iconMonetize = "icon_gem";
    private const string iconScore = "tree_score";
    private const string iconSkin = "icon_gacha";
    private const string iconStory = "icon_news";
    private const string iconVoice = "icon_mission";
    private const string iconBubble = "tree_bubble";
    private const string iconSkill = "tree_skill";
    private const string iconStage = "tree_stage";

    private const string massNormal = "tree_ground";
    private const string massConnect = "tree_ground_story";

    private const string massGold = "tree_plate_gold";
    private const string massSilver = "tree_plate_silver";
    private const string massBronze = "tree_plate_bronze";

    /// <summary>
    /// The second set of names, used by GetHousePriceIconSprite. Four of them are aliases, so
    /// changing iconCoin, for example, changes iconPriceMoney too.
    /// </summary>
    private const string iconPriceItem = "icon_present";
    private const string iconPriceCrystal = iconMonetize;
    private const string iconPriceStory = iconStory;
    private const string iconPriceMoney = iconCoin;
    private const string iconPriceLevel = iconLevel;

    /// <summary>Makes the tree's own pictures known.</summary>
    public static void Load() => ShippedPictures.Use("mission_tree");

    /// <summary>A node's ground: the plain one for 0, else that of a tale.</summary>
    public static void GetSpriteMass(int id, Sprite target) => target.Source = id != 0 ? massConnect : massNormal;

    /// <summary>The plate on a node's ground tells how much its best prize is worth.</summary>
    public static void GetSpriteMassBg(Mission? mission, Sprite target)
    {
        // A node without a mission keeps the plate it has.
        if (mission is null)
            return;

        // The highest rank wins: prizes ranked 0, 2 and 1 give gold. DefaultIfEmpty supplies a 0
        // for a mission without prizes, so that Max doesn't throw and the plate is bronze.
        target.Source = mission.price.Select(RankOf).DefaultIfEmpty().Max() switch
        {
            2 => massGold,
            1 => massSilver,
            _ => massBronze,
        };
    }

    /// <summary>
    /// Item isn't listed and would leave the sprite unchanged, which is why ShowPrize handles items
    /// before it comes here.
    /// </summary>
    public static void GetSprite(PriceType type, Sprite image) => image.Source = type switch
    {
        PriceType.CoinMonetize => iconMonetize,
        PriceType.CoinFree => iconCoin,
        PriceType.LevelcapRelease or PriceType.SkillLevelcapRelease => iconLevel,
        PriceType.ScoreUp => iconScore,
        PriceType.Story => iconStory,
        PriceType.GachaTicket => iconSkin,
        _ => image.Source,
    };

    /// <summary>
    /// Coarser than GetSprite: a gacha ticket shares the gem and a score prize shares the level
    /// icon, while items get a common present icon instead of their own picture.
    /// </summary>
    public static void GetHousePriceIconSprite(PriceType type, Sprite image) => image.Source = type switch
    {
        PriceType.Item => iconPriceItem,
        PriceType.CoinMonetize or PriceType.GachaTicket => iconPriceCrystal,
        PriceType.CoinFree => iconPriceMoney,
        PriceType.LevelcapRelease or PriceType.ScoreUp or PriceType.SkillLevelcapRelease => iconPriceLevel,
        PriceType.Story => iconPriceStory,
        _ => image.Source,
    };

    /// <summary>
    /// As with prizes, Item has no entry here, and ShowCondition takes it to GetItemSprite.
    /// </summary>
    public static void GetSprite(TeamsType type, Sprite image) => image.Source = type switch
    {
        TeamsType.UnitLv or TeamsType.SkillLv => iconLevel,
        TeamsType.StageClear or TeamsType.StageClearCount => iconStage,
        TeamsType.FullScore => iconScore,
        TeamsType.Story => iconStory,
        TeamsType.SkillCount => iconSkill,
        TeamsType.BubbleBreak => iconBubble,
        TeamsType.MissionClear => iconVoice,
        _ => image.Source,
    };

    /// <summary>A prize's icon, or the picture of its item.</summary>
    public static void ShowPrize(Teams prize, Sprite image)
    {
        if (prize.type_price == PriceType.Item)
            GetItemSprite(prize, image);
        else
            GetSprite(prize.type_price, image);
    }

    /// <summary>A condition's icon, or the picture of its item.</summary>
    public static void ShowCondition(Teams condition, Sprite image)
    {
        // Looks at type_teams where ShowPrize looks at type_price. Both kinds of entry are Teams,
        // so the caller must pick the method that fits.
        if (condition.type_teams == TeamsType.Item)
            GetItemSprite(condition, image);
        else
            GetSprite(condition.type_teams, image);
    }

    /// <summary>The own picture of the item that a condition or a prize names.</summary>
    public static void GetItemSprite(Teams item, Sprite image)
        => image.Source = ItemResources.GetItemSprite(PresentIconUtil.PresentToItemType(item.ConvertItemTypeFromKey()), item.id)?.Name
            ?? iconPriceItem;

    /// <summary>
    /// Ranks a prize from 0 to 2 for GetSpriteMassBg. Tales and tickets stand highest, then caps,
    /// score and ItemPazzle items; coins and other items fall to 0, as does a type that isn't named
    /// here. A rank above 2 would need its own plate there, or it would show as bronze.
    /// </summary>
    private static int RankOf(Teams prize) => prize.type_price switch
    {
        PriceType.Story or PriceType.GachaTicket => 2,
        PriceType.LevelcapRelease or PriceType.ScoreUp or PriceType.SkillLevelcapRelease => 1,
        PriceType.Item when prize.ConvertItemTypeFromKey() == PresentType.ItemPazzle => 1,
        _ => 0,
    };
}
