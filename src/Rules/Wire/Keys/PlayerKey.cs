/*
 * Gives the wire names for the player's own record as constants: identity, currencies, rank,
 * stamina, chosen units, tutorials and caps. Some of the same things have other texts elsewhere,
 * so a constant from ProfileKey or TutorialKey can't be used in its place.
 */
namespace Vivevu.Rules.Wire;

/// <summary>What the game knows about its player, and the caps.</summary>
public static class PlayerKey
{
    public const string UserId = "user_id";
    public const string Name = "user_name";
    /// <summary>
    /// The text is "friend_mes" here but "message" in ProfileKey; likewise Name is "user_name" here
    /// and "name" there.
    /// </summary>
    public const string Message = "friend_mes";
    public const string TotalLogins = "user_total_login";
    public const string Background = "home_bg";
    /// <summary>
    /// Prime is kept as two balances, free and bought, in separate fields. What a player has in all
    /// is therefore their sum, not either one alone.
    /// </summary>
    public const string FreePrime = "currency_prime";
    public const string BoughtPrime = "currency_prime_buy";
    public const string Coins = "currency_game";
    public const string Rank = "rank";
    public const string RankExp = "rank_exp";
    public const string RankExpNext = "rank_exp_next";
    public const string Stamina = "stamina";
    public const string StaminaMax = "stamina_max";
    /// <summary>
    /// Goes with Stamina and StaminaMax as a third field; a reader of Stamina alone misses the
    /// time.
    /// </summary>
    public const string StaminaTime = "stamina_time";
    public const string StageProgress = "stage_progress";
    public const string Partner = "my_unit_id";
    public const string FirstSub = "my_sub1_unit_id";
    public const string SecondSub = "my_sub2_unit_id";
    public const string MixingSlots = "item_prepara_max";
    public const string Tutorial = "tutorial";
    public const string MenuTutorials = "tutorial_menu";
    /// <summary>
    /// The four gimmick fields and the four item fields are numbered alike, so only the middle of
    /// the text tells "tutorial_gimmick1" from "tutorial_item1".
    /// </summary>
    public const string GimmickTutorials1 = "tutorial_gimmick1";
    public const string GimmickTutorials2 = "tutorial_gimmick2";
    public const string GimmickTutorials3 = "tutorial_gimmick3";
    public const string GimmickTutorials4 = "tutorial_gimmick4";
    public const string ItemTutorials1 = "tutorial_item1";
    public const string ItemTutorials2 = "tutorial_item2";
    public const string ItemTutorials3 = "tutorial_item3";
    public const string ItemTutorials4 = "tutorial_item4";
    /// <summary>
    /// From here on come the caps. Each ends in "_max", but the rest doesn't always follow the C#
    /// name: MaterialsMax is "preframe_item_max".
    /// </summary>
    public const string PrimeMax = "currency_prime_max";
    public const string CoinsMax = "currency_game_max";
    public const string FriendsMax = "friend_max";
    public const string FriendRequestsMax = "friend_apply_max";
    public const string UnitsMax = "unit_max";
    public const string PuzzleItemsMax = "puzzle_item_max";
    public const string UnitItemsMax = "unit_item_max";
    public const string MaterialsMax = "preframe_item_max";
    public const string PeachesMax = "peach_item_max";
    public const string GardenItemsMax = "kingyo_item_max";
    public const string CardsMax = "card_item_max";
    public const string TicketsMax = "gacha_item_max";
}
