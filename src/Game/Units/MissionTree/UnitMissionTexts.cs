using Vivevu.Assets.Tables;
using Vivevu.Player;

using static Vivevu.Rules.Tables.MissionTreeDataList;

namespace Vivevu.Units;

/// <summary>The words for the conditions and the prizes of a mission tree.</summary>
internal static class UnitMissionTexts
{
    public const string UnknownStory = "???";

    /// <summary>How much a condition asks for, in a few letters.</summary>
    public static string Amount(Teams condition) => condition.type_teams switch
    {
        TeamsType.UnitLv => $"Lv.{condition.num}",
        TeamsType.StageClear => $"ST.{condition.id}",
        TeamsType.FullScore => $"{condition.num:N0}pt",
        TeamsType.SkillCount => $"{condition.num}回",
        TeamsType.BubbleBreak => $"{condition.num:N0}個",
        TeamsType.MissionClear or TeamsType.StageClearCount => $"{condition.num}種類",
        TeamsType.SkillLv => $"SLv.{condition.num}",
        _ => "",
    };

    /// <summary>A condition as a sentence, in up to two short lines.</summary>
    public static string Task(Teams condition) => condition.type_teams switch
    {
        TeamsType.UnitLv => $"ユニットのレベルを\n{condition.num}にする",
        TeamsType.Item => $"{ItemName(condition)}x{condition.num}",
        TeamsType.StageClear => $"ステージ{condition.id}を\n☆{condition.num}でクリアする",
        TeamsType.FullScore => $"累計スコアが\n{condition.num:N0}点を超える",
        TeamsType.Story => $"シナリオ「{StoryName(condition)}」を読む",
        TeamsType.SkillCount => $"スキルを\n{condition.num}回発動する",
        TeamsType.BubbleBreak => $"累計で消したバブルが\n{condition.num:N0}個を超える",
        TeamsType.MissionClear => $"ミッションを\n{condition.num}種類クリアする",
        TeamsType.SkillLv => $"スキルレベルを\n{condition.num}にする",
        TeamsType.StageClearCount => $"ステージを\n{condition.num}種類クリアする",
        _ => "",
    };

    /// <summary>The same for a whole popup, where only the longest sentence needs two lines. An item tells what it is.</summary>
    public static string Description(Teams condition) => condition.type_teams switch
    {
        TeamsType.Item => ItemResources.GetItemDetail(KindOf(condition), condition.id) ?? "",
        TeamsType.BubbleBreak => Task(condition),
        _ => Task(condition).Replace("\n", ""),
    };

    /// <summary>How far a unit has come, such as "7/10"; empty where nothing is counted.</summary>
    public static string Progress(Teams condition, UnitBubbleData unit)
        => condition.ValueOf(new UnitTreeProgress(unit)) is { } value ? $"{Math.Clamp(value, 0, condition.num):N0}/{condition.num:N0}" : "";

    public static string PrizeName(Teams prize) => prize.type_price switch
    {
        PriceType.Item => ItemName(prize),
        PriceType.CoinMonetize => TextTable.Get("team_currency_prime_num", prize.num),
        PriceType.CoinFree => TextTable.Get("team_currency_game_num", prize.num),
        PriceType.LevelcapRelease => TextTable.Get("mission_tree_price_lv"),
        PriceType.ScoreUp => TextTable.Get("mission_tree_price_score"),
        PriceType.SkillLevelcapRelease => TextTable.Get("mission_tree_price_lv_s"),
        PriceType.Story => TextTable.Get("mission_tree_price_story"),
        PriceType.GachaTicket => ItemResources.GetItemName(ItemResources.Type.GachaTicket, prize.id) ?? "",
        _ => "",
    };

    public static string PrizeAmount(Teams prize) => prize.type_price switch
    {
        PriceType.Item or PriceType.GachaTicket => $"x{prize.num}",
        PriceType.CoinMonetize or PriceType.CoinFree => $"{prize.num:N0}",
        PriceType.LevelcapRelease => $"Lv.{prize.num}",
        PriceType.ScoreUp => $"+{prize.num}",
        PriceType.SkillLevelcapRelease => $"SLv.{prize.num}",
        _ => "",
    };

    /// <summary>Name and amount in one line; the name of money holds its amount already.</summary>
    public static string Prize(Teams prize) => prize.type_price is PriceType.CoinMonetize or PriceType.CoinFree
        ? PrizeName(prize)
        : $"{PrizeName(prize)} {PrizeAmount(prize)}".TrimEnd();

    public static string ItemName(Teams item) => ItemResources.GetItemName(KindOf(item), item.id) ?? "";

    private static ItemResources.Type KindOf(Teams item) => PresentIconUtil.PresentToItemType(item.ConvertItemTypeFromKey());

    private static string StoryName(Teams condition)
        => StoryTableManager.GetStory(condition.key, condition.id, condition.num)?.name ?? UnknownStory;
}
