/*
 * Gives the wire names for the version check, the first start and the login as constants. The C#
 * names say more than the texts, which are as general as "system", "info" and "key", so a text
 * found in a message should be looked up here with its surroundings in mind.
 */
namespace Vivevu.Rules.Wire;

/// <summary>Version check, first start and login.</summary>
public static class StartKey
{
    public const string TermsPage = "kiyaku_url";
    public const string TermsPageOther = "kiyaku_url_ios";
    public const string PaymentLawPage = "shiki_url";
    public const string CommercialLawPage = "toku_url";
    public const string AssetRoot = "asset_url";
    public const string UpdateDemand = "android_app_force";
    public const string ReleasedVersion = "android_app_var";
    public const string NoticeFlag = "system";
    public const string NoticeText = "info";
    public const string DeviceId = "device_id";
    public const string SystemKind = "os_type";
    public const string UserStatus = "user_status";
    public const string PushToken = "push_token";
    public const string User = "user";
    /// <summary>
    /// This is the name within a message. The header that carries a user key with each call is
    /// RequestHeaders.UserKey, with another text.
    /// </summary>
    public const string UserKey = "key";
    public const string Units = "unit";
    public const string HelpPage = "help_url";
    public const string CoinPacks = "game_coin_list";
    /// <summary>
    /// Name, price and coins are the fields of one entry of CoinPacks; "param" holds the coins.
    /// </summary>
    public const string CoinPackName = "name";
    public const string CoinPackPrice = "price";
    public const string CoinPackCoins = "param";
}
