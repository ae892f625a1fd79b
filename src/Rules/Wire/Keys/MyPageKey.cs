/*
 * Gives the wire names for the combined reply as constants: the player's data, items, units,
 * events, gachas and notices. Texts such as "UserItem" and "MyPage" begin with capitals while
 * others are lower case, and both styles must be kept, since JSON names are case-sensitive.
 */
namespace Vivevu.Rules.Wire;

/// <summary>The reply that refreshes everything at once.</summary>
public static class MyPageKey
{
    public const string UserData = "user_data";
    public const string Items = "UserItem";
    public const string Units = "UserUnitSingle";
    public const string Events = "IventList";
    public const string Prologues = "list_prologue";
    public const string Notices = "InfoList";
    public const string NoticeUrl = "url";
    public const string NoticeStart = "start";
    public const string NoticeEnd = "end";
    public const string Page = "MyPage";
    public const string Gachas = "list_gacha";
    /// <summary>
    /// The three gacha fields repeat texts from GachaKey but are declared apart, so a change of the
    /// wire name must be made in both classes.
    /// </summary>
    public const string GachaId = "gacha_id";
    public const string GachaCategory = "category_id";
    public const string GachaBanner = "bundle_banner";
    public const string Presents = "notice_present";
    /// <summary>
    /// News is the "notice_info" field, whereas the notices themselves are listed under Notices,
    /// "InfoList".
    /// </summary>
    public const string News = "notice_info";
    public const string MixingShop = "notice_gokuraku";
    public const string Garden = "notice_kingyo";
    public const string FriendRequests = "notice_friend";
    public const string CardSets = "notice_hanafuda";
    public const string Missions = "notice_mission";
    public const string EventStories = "list_ivent_story";
    public const string BestLaps = "best_laps";
    public const string PresentEndsSoon = "present_limit";
}
