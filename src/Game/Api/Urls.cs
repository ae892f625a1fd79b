/*
 * Builds the addresses of the game's calls and pages from a few roots. The calls hang on _home
 * through _api, and the downloads on _asset_bundle_base. The addresses are put together anew at
 * each reading, so a new root holds from the next reading on, while a text that a caller kept
 * still has the old one. Only _home passes through Check, which also settles its closing slash;
 * the joins below rely on that slash and add none.
 */
using Vivevu.Rules.Wire;

namespace Vivevu.Api;

/// <summary>Every address that the game uses. Most web pages are named by the server.</summary>
public static class Urls
{
    /// <summary>The web root of the game server, with a slash at the end. Plain addresses are for this machine only.</summary>
    public static string _home
    {
        get;
        // A root that Check refuses throws before the field is written, so the former root stays
        // in force. The initial value goes straight to the field without passing through here, so
        // it has to carry its closing slash itself.
        set => field = Check(value);
    } = "http://127.0.0.1/";

    /// <summary>
    /// Nothing is put between the parts: _home brings the slash before the prefix, and whatever has
    /// to stand between the prefix and a call's name must be part of one of those constants.
    /// </summary>
    public static string _api => _home + ApiAddress.Prefix;

    /// <summary>The root of everything that is downloaded, as the version check gave it.</summary>
    public static string? _asset_bundle_base { get; set; }

    /// <summary>
    /// The slash is added here, so the base is to be kept without one, other than _home, which
    /// holds its own. Until the base is set this gives "/" alone, because null joins as an empty
    /// text; read it only after the version check.
    /// </summary>
    public static string _asset_bundle => _asset_bundle_base + "/";

    /// <summary>
    /// This address and the five after it are null until somebody sets them, so a reader has to be
    /// ready for null. They are held as whole addresses and do not follow a change of _home.
    /// </summary>
    public static string? web_info { get; set; }
    public static string? web_help { get; set; }
    public static string? web_contract { get; set; }
    public static string? web_contract_ios { get; set; }
    public static string? web_tokusyoho { get; set; }
    public static string? web_kessaiho { get; set; }

    /// <summary>The root of the pages for a device transfer, which the game server shows itself.</summary>
    public static string _trovel_home => _home;

    /// <summary>The page that issues a device transfer code; {0} is this device's id.</summary>
    public static string _trovel_init => _trovel_home + "reg/top?UUID={0}&type=2";

    /// <summary>The page that takes a device transfer code.</summary>
    public static string _trovel_login => _trovel_home + "update/top?UUID={0}&type=2";

    /// <summary>
    /// The bare root, with its slash and no page name.
    /// </summary>
    public static string web_app_store => _home;
    public static string web_q_and_a => _home + "support";

    /// <summary>
    /// From here on each address is _api and one constant of CallNames. The two names of a pair
    /// often differ, so go by the constant to learn which call is really made; renaming the
    /// property does not change what is sent.
    /// </summary>
    public static string api_title_version => _api + CallNames.SystemInfo;
    public static string api_title_login => _api + CallNames.Login;
    public static string api_user_init => _api + CallNames.Init;
    public static string api_re_init => _api + CallNames.ReInit;
    public static string api_mypage_get => _api + CallNames.Mypage;
    public static string api_login_bonus => _api + CallNames.LoginBonus;
    public static string api_info => _api + CallNames.InfoList;
    public static string api_info_trovel_list => _api + CallNames.OshiraseList;
    public static string api_info_trovel_detail => _api + CallNames.OshiraseDetail;
    public static string api_mypage_master => _api + CallNames.NewMyPage;
    public static string api_user_get => _api + CallNames.UserData;
    public static string api_user_update => _api + CallNames.UserDataUpdate;
    public static string api_stage_update => _api + CallNames.UserStageSingleUpdate;
    /// <summary>
    /// Takes name, message and background in one call, so a sender has to give all three even when
    /// one changes.
    /// </summary>
    public static string api_prof_set => _api + CallNames.ProfileSet;
    public static string api_stamina_set => _api + CallNames.StaminaRecover;
    public static string api_update_tutorial => _api + CallNames.TutorialSet;
    public static string api_update_tutorial_sub => _api + CallNames.TutorialSubSet;
    public static string api_pazzle_start => _api + CallNames.InGameStart;
    public static string api_pazzle_end => _api + CallNames.InGameClear;
    public static string api_pazzle_continue => _api + CallNames.InGameContinue;
    public static string api_pazzle_log => _api + CallNames.InGameLog;
    public static string api_next_stage_check => _api + CallNames.NextStageCheck;
    public static string api_next_stage_open => _api + CallNames.NextStageOpen;
    public static string api_pazzle_drop_list => _api + CallNames.InGameItemCheck;
    public static string api_unit_get_list => _api + CallNames.UserUnit;
    public static string api_unit_get => _api + CallNames.UserUnitSingle;
    public static string api_unit_update => _api + CallNames.UserUnitSingleUpdate;
    public static string api_unit_frame_add => _api + CallNames.UnitFrameAdd;
    public static string api_unit_to_item => _api + CallNames.CharaToItem;
    public static string api_unit_enhance => _api + CallNames.UnitEnhancement;
    public static string api_unit_set_new => _api + CallNames.UnitNewFlag;
    public static string api_unit_set_like => _api + CallNames.NakamaUnit;
    public static string api_unit_mission => _api + CallNames.MissionTree;
    public static string api_unit_mission_item_use => _api + CallNames.MissionTreeItemUse;
    public static string api_unit_library => _api + CallNames.ZukanUnitList;
    public static string api_item_get_list => _api + CallNames.UserItem;
    public static string api_item_sub => _api + CallNames.UserItemUse;
    public static string api_skin_get_list => _api + CallNames.UserSkin;
    public static string api_skin_add => _api + CallNames.UserSkinInsert;
    public static string api_gokuraku_recipe_list => _api + CallNames.UserPreparationList;
    public static string api_gokuraku_prep_get_list => _api + CallNames.UserPreparation;
    public static string api_gokuraku_prep_update => _api + CallNames.UserPreparationUpdate;
    public static string api_gokuraku_prep_delete => _api + CallNames.UserPreparationDelete;
    public static string api_gokuraku_prep_immediate => _api + CallNames.UserPreparationImmediateUpdate;
    public static string api_gokuraku_purchase_frame => _api + CallNames.GokuItemPreFrameAdd;
    public static string api_gokuraku_peach_get_list => _api + CallNames.GokuPeachList;
    public static string api_gokuraku_peach_update => _api + CallNames.GokuPeachGet;
    public static string api_goldfish_status => _api + CallNames.KingyoStatus;
    public static string api_goldfish_reinforce => _api + CallNames.KingyoWater;
    public static string api_goldfish_recover => _api + CallNames.KingyoRecover;
    public static string api_goldfish_friend_status => _api + CallNames.KingyoFriendPara;
    public static string api_goldfish_friend_care => _api + CallNames.KingyoFriendCare;
    public static string api_goldfish_buy => _api + CallNames.KingyoAdd;
    public static string api_goldfish_purchace_frame => _api + CallNames.KingyoFrameAdd;
    public static string api_goldfish_cooltime_end => _api + CallNames.KingyoTimeBuy;
    public static string api_goldfish_contest => _api + CallNames.KingyoContest;
    public static string api_goldfish_ornament_set => _api + CallNames.KingyoOrnamentSet;
    public static string api_goldfish_log => _api + CallNames.KingyoLogList;
    public static string api_goldfish_zukan => _api + CallNames.ZukanKingyoList;
    public static string api_gacha_get_list => _api + CallNames.GachaList;
    public static string api_gacha_get_ratio => _api + CallNames.GachaRatio;
    public static string api_gacha_draw => _api + CallNames.GachaDraw;
    public static string api_shop_buy_money => _api + CallNames.GameCoinBuy;
    public static string api_shop_get_money_list => _api + CallNames.ShopMoneyList;
    public static string api_present_list => _api + CallNames.PresentList;
    public static string api_present_get => _api + CallNames.PresentGet;
    public static string api_hanafuda_list => _api + CallNames.HanaYakuList;
    public static string api_hanafuda_exchange => _api + CallNames.HanaCardGet;
    /// <summary>
    /// IEGetFriendList also searches for an id through this address, with type 4, and not through
    /// api_friend_search. The type is mapped before it is sent: the game's 1 goes out as 2 and its
    /// 2 as 1, while 0, 3 and 4 stay.
    /// </summary>
    public static string api_friend_get_list => _api + CallNames.FriendList;
    public static string api_friend_search => _api + CallNames.FriendSearch;
    public static string api_friend_get_data => _api + CallNames.FriendData;
    public static string api_friend_update => _api + CallNames.FriendUpdate;
    /// <summary>
    /// IEFriendUpdate sends all five of its changes here, from asking to denying, and the type from
    /// 0 to 4 tells them apart. It does not use the addresses for denying, applying or releasing
    /// below.
    /// </summary>
    public static string api_friend_add => _api + CallNames.FriendChange;
    public static string api_friend_abort => _api + CallNames.FriendAbout;
    public static string api_friend_deny => _api + CallNames.FriendDeny;
    public static string api_friend_apply => _api + CallNames.FriendApply;
    public static string api_friend_release => _api + CallNames.FriendRelease;
    public static string api_friend_my_qrcode => _api + CallNames.FriendQRMake;
    /// <summary>
    /// The code in the reply becomes a FriendChangeCode, as with api_friend_add, but here
    /// IEFriendToQRCode shows it to the player first.
    /// </summary>
    public static string api_friend_add_qrcode => _api + CallNames.FriendQRAdd;
    public static string api_quiz_get_list => _api + CallNames.QuizList;
    public static string api_quiz_get_data => _api + CallNames.QuizData;
    public static string api_quiz_update => _api + CallNames.QuizUpdate;
    public static string api_mission => _api + CallNames.MissionCheck;
    /// <summary>
    /// The reply may carry two lists, events and prologues, and one that is null leaves what
    /// EventResources already holds.
    /// </summary>
    public static string api_event_get_list => _api + CallNames.IventList;
    /// <summary>
    /// IEUpdateClearLoopData posts five status values here together with a made-up stage of id 1,
    /// since the call wants a stage even for an event that has none.
    /// </summary>
    public static string api_event_set_state => _api + CallNames.IventStateSet;
    /// <summary>
    /// A code other than 0 gives the caller null, while a code of 0 without offers gives an empty
    /// list, so the two can be told apart.
    /// </summary>
    public static string api_event_get_exchange_list => _api + CallNames.DropItemList;
    public static string api_event_exchange => _api + CallNames.DropItemChange;
    public static string api_event_prologue_end => _api + CallNames.IventPrologueSet;
    public static string api_event_get_clearloop => _api + CallNames.MarasonIventState;
    /// <summary>
    /// Wants the event and the row of the reward; the answer is a code only, which
    /// IEGetClearLoopReward casts to ClearLoopRewardCode.
    /// </summary>
    public static string api_event_get_clearloop_reward => _api + CallNames.MarasonIventGet;

    /// <summary>
    /// Lets a root through if it is https, or if it points to this machine under any scheme, and
    /// gives it back with exactly one slash at the end: a root without a slash gains one, and a
    /// root with two loses one.
    /// </summary>
    private static string Check(string root)
    {
        // A text that is not an absolute address already throws here, with a UriFormatException,
        // and null with an ArgumentNullException; the ArgumentException below is for well-formed
        // roots only.
        var address = new Uri(root);

        // The scheme can be compared directly because Uri holds it in lower case. The result is
        // made from the given text and not from the parsed address, so its spelling stays as it
        // was.
        return address.Scheme == Uri.UriSchemeHttps || address.IsLoopback
            ? root.TrimEnd('/') + "/"
            : throw new ArgumentException($"{root} is neither encrypted nor on this machine.", nameof(root));
    }
}
