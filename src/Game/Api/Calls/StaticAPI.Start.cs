/*
 * Checks the game's version and fetches or changes what belongs to the player: their data, the
 * home page, notices, stamina and tutorial flags. Each public method builds its values and hands
 * them to Strict, Tell, Mention or Coded, which send them and then call endAction. The private
 * Take methods are the readers: they run on the reply and write it into shared state such as Urls,
 * UserData, UnitResources and PlaySession, before endAction hears of it. Several calls share that
 * state, so a later reply overwrites what an earlier one stored.
 */
using System.Collections;
using Vivevu.App;
using Vivevu.Assets;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules.Features;
using Vivevu.Rules.Wire;

namespace Vivevu.Api;

/// <summary>The version check, and what keeps the player's own state fresh.</summary>
public static partial class StaticAPI
{
    /// <summary>
    /// The {0} takes the released version named by the reply; this text only tells, while the next
    /// one asks.
    /// </summary>
    private const string MustUpdate = "バージョン【{0}】が\nリリースされました。\n\nストアページへ移動します。";
    private const string MayUpdate = "バージョン【{0}】が\nリリースされました。\n\nストアページへ移動しますか？";

    /// <summary>
    /// Values of UpdateDemand. Any other number, 0 for instance, shows no update dialog.
    /// </summary>
    private const int AskForUpdate = 1;
    private const int ForceUpdate = 2;

    /// <summary>Learns where everything is. The result tells whether the player may go on.</summary>
    public static IEnumerator IEVarsionCheck(Node tgt, Action<bool>? endAction)
    {
        // Filled by the last callback below, which runs before the yield comes back, so the code
        // after it reads the server's answer and not this default.
        VersionNews news = default;
        yield return Strict(
            tgt, Urls.api_title_version, new Values(withUser: false), reply => TakeSystemInfo(DataOf(reply)), read => news = read);

        var mayGoOn = true;

        // Only a demand of 1 or 2 has a case; with others mayGoOn stays true and the notice below
        // decides.
        switch (news.UpdateDemand)
        {
            case ForceUpdate:
                mayGoOn = false;
                Dialogs.Simple(
                    string.Format(MustUpdate, news.Released), GameApp.Title, "確認", () => Dialogs.OpenBrowser(Urls.web_app_store));
                break;

            case AskForUpdate:
                // Showing the popup doesn't hold up this task, so the wait does; without it the
                // result would be handed over before the player had chosen.
                Dialogs.Selectable(
                    string.Format(MayUpdate, news.Released), GameApp.Title, ("はい", Update), ("いいえ", null), isCritical: false);
                yield return Wait.While(() => Dialogs.IsOpen);
                break;
        }

        // Looked at only while the player may still go on, so an update popup isn't followed by a
        // notice on the way to the store. A notice also stops the player: demand 1, answered with
        // いいえ, plus a notice gives false.
        if (mayGoOn && news.HasNotice)
        {
            mayGoOn = false;
            Dialogs.Simple(news.Notice, GameApp.Title, "確認");
        }

        // Called once on every path. After a forced update or a notice it runs right after the
        // popup is opened, without waiting for it to close.
        endAction?.Invoke(mayGoOn);

        // Changes the captured local, which is how the button's answer reaches the result.
        void Update()
        {
            mayGoOn = false;
            Dialogs.OpenBrowser(Urls.web_app_store);
        }
    }

    public static IEnumerator IEGetUserData(Node tgt, Action? endAction = null)
        => Strict(tgt, Urls.api_user_get, [], reply => Take(DataOf(reply).Record(MyPageKey.UserData)), Quiet(endAction));

    /// <summary>Refreshes player, items, events, units and notices. The result is what the home page shows, if the reply has it.</summary>
    public static IEnumerator IEMypageMaster(Node tgt, Action<Dictionary<string, object?>?>? endAction = null)
    {
        // The request itself reads from UnitResources, so the store must exist before the values
        // are built; TakeMyPage relies on it again.
        yield return Wait.Until(() => UnitResources.instance is not null);

        yield return Strict(
            tgt, Urls.api_mypage_master,
            new Values { { UnitKey.UniqueId, UnitResources.instance!.getLikeData() } },
            reply => TakeMyPage(DataOf(reply)), endAction);
    }

    /// <summary>What the home page shows, without all else that <see cref="IEMypageMaster"/> brings.</summary>
    public static IEnumerator IEGetMypage(Node tgt, Action<Dictionary<string, object?>>? endAction)
        => Strict(tgt, Urls.api_mypage_get, [], DataOf, endAction);

    /// <summary>Forgets the notice page and asks for it anew.</summary>
    public static IEnumerator IEGetInfo(Node tgt, Action? endAction = null)
    {
        // Cleared before sending because ChooseNotice writes only when it finds a running notice;
        // otherwise an expired page would stay.
        Urls.web_info = null;

        yield return Strict(tgt, Urls.api_info, new Values(withUser: false), reply =>
        {
            ChooseNotice(reply.Records(ReplyKey.Data));
            return true;
        }, Quiet(endAction));
    }

    /// <summary>Buys all stamina back.</summary>
    public static IEnumerator IEStaminaHeal(Node tgt, bool isShop, Action<StaminaHealCode>? endAction)
    {
        // The shop flag wins over the scene. Without it the current scene decides, and a node
        // without a world falls to the default, the shop.
        var place = isShop ? StaminaRequest.HealInShop : tgt.World?.Scenes.Current switch
        {
            SceneName.Puzzle => StaminaRequest.HealInPuzzle,
            SceneName.Quest => StaminaRequest.HealOnMap,
            _ => StaminaRequest.HealInShop,
        };

        // There is no yield in this method, so the place is fixed when it is called, not when the
        // task first runs.
        return Coded(tgt, Urls.api_stamina_set, new Values { { StageKey.Type, (int)place } }, (code, reply) =>
        {
            // Done for refusals too: whatever the code, player data in the reply is stored.
            TakeIfThere(reply);
            return (StaminaHealCode)code;
        }, endAction);
    }

    /// <summary>Pays for a play, or for another try of the one that runs.</summary>
    public static IEnumerator IEStaminaUse(Node tgt, bool isPazzle, Action<bool>? endAction)
    {
        var values = new Values { { StageKey.Type, (int)(isPazzle ? StaminaRequest.SpendForRetry : StaminaRequest.SpendForPlay) } };

        // Only another try names the running play; a new play has no key to send yet.
        if (isPazzle)
            values.Add(StageKey.PlayKey, PlaySession.game_key);

        return Coded(tgt, Urls.api_stamina_set, values, (code, reply) =>
        {
            // TakeIfThere must stand first: it stores the player, and with the operands swapped
            // that would be skipped for a new play. The key is replaced only on another try whose
            // reply has data.
            if (TakeIfThere(reply) && isPazzle)
                PlaySession.game_key = DataOf(reply).Text(StageKey.PlayKey);

            // Refusals end the call as well, with false, since no isAnswer is given to turn them
            // into another try.
            return code == 0;
        }, endAction);
    }

    /// <summary>
    /// The empty list still builds Values with its default, so the player's id is sent.
    /// </summary>
    public static IEnumerator IEUpdateTutorialMain(Node tgt, Action? endAction = null)
        => Tell(tgt, Urls.api_update_tutorial, [], endAction);

    public static IEnumerator IEUpdateTutorialMenu(Node tgt, Action? endAction = null)
        => Tell(tgt, Urls.api_update_tutorial_sub, new Values { { TutorialKey.Menu, Tutorial.flag_menu } }, endAction);

    public static IEnumerator IEUpdateTutorialPazzle(Node tgt, Tutorial.PazzleID type, Action? endAction = null)
    {
        // Sends only the four flags of the group asked for; other kinds send the player's id
        // alone.
        Values values = type switch
        {
            Tutorial.PazzleID.Item => new()
            {
                { TutorialKey.Item1, Tutorial.flag_item1 },
                { TutorialKey.Item2, Tutorial.flag_item2 },
                { TutorialKey.Item3, Tutorial.flag_item3 },
                { TutorialKey.Item4, Tutorial.flag_item4 },
            },
            Tutorial.PazzleID.Gimmick => new()
            {
                { TutorialKey.Gimmick1, Tutorial.flag_gimmick1 },
                { TutorialKey.Gimmick2, Tutorial.flag_gimmick2 },
                { TutorialKey.Gimmick3, Tutorial.flag_gimmick3 },
                { TutorialKey.Gimmick4, Tutorial.flag_gimmick4 },
            },
            _ => [],
        };

        // If it gets lost, the page comes up once more.
        return Mention(tgt, Urls.api_update_tutorial_sub, values, endAction);
    }

    /// <summary>
    /// Reader for the version check. The asset root is stored before SetupURL runs, so whatever
    /// that reads from Urls is already new.
    /// </summary>
    private static VersionNews TakeSystemInfo(Dictionary<string, object?> info)
    {
        Urls.web_contract = info.Text(StartKey.TermsPage);
        Urls.web_contract_ios = info.Text(StartKey.TermsPageOther);
        Urls.web_kessaiho = info.Text(StartKey.PaymentLawPage);
        Urls.web_tokusyoho = info.Text(StartKey.CommercialLawPage);
        Urls._asset_bundle_base = info.Text(StartKey.AssetRoot);
        AssetBundleManager.instance?.SetupURL();

        return new VersionNews(
            info.Int(StartKey.UpdateDemand), info.Text(StartKey.ReleasedVersion),
            info.Int(StartKey.NoticeFlag) != 0, info.Text(StartKey.NoticeText));
    }

    /// <summary>
    /// Returns true only so that it fits as a reader for Strict and as the last part of
    /// TakeIfThere.
    /// </summary>
    private static bool Take(Dictionary<string, object?> player)
    {
        UserData.SetAPIData(player);
        return true;
    }

    private static bool TakeIfThere(Dictionary<string, object?> reply) => reply.ContainsKey(ReplyKey.Data) && Take(DataOf(reply));

    /// <summary>
    /// Walks the keys that came, so a part missing from the reply leaves its store untouched, and
    /// unknown keys are passed over. Gives null when there is no page.
    /// </summary>
    private static Dictionary<string, object?>? TakeMyPage(Dictionary<string, object?> data)
    {
        Dictionary<string, object?>? page = null;

        foreach (var key in data.Keys)
        {
            switch (key)
            {
                case MyPageKey.UserData:
                    // With the caps, since places for units may have been bought by a call whose reply never came.
                    MaxParams.UpdateAPI(data.Record(key));
                    Take(data.Record(key));
                    break;
                case MyPageKey.Items:
                    ItemResources.instance?.SetItemToAPI(data.Record(key));
                    break;
                case MyPageKey.Events:
                    // Prologues have no case of their own: they are fetched here, wherever they
                    // stand in the reply, and ignored if no events come.
                    TakeEvents(data.ListOrNull(key), data.ListOrNull(MyPageKey.Prologues));
                    break;
                case MyPageKey.Units:
                    UnitResources.instance!.SetUserUnitDataList(data.List(key), isClear: true);
                    break;
                case MyPageKey.Notices:
                    ChooseNotice(data.Records(key));
                    break;
                case MyPageKey.Page:
                    page = data.Record(key);
                    // A count that is missing, null or not an int becomes 0.
                    FriendData.RequestCount = page.GetValueOrDefault(MyPageKey.FriendRequests) as int? ?? 0;
                    break;
            }
        }

        return page;
    }

    /// <summary>The newest notice that still runs gives the notice page; without one the page stays.</summary>
    private static void ChooseNotice(IEnumerable<Dictionary<string, object?>> rows)
    {
        // Backslashes are stripped from the address, so a\/b becomes a/b. At time 1000, a notice
        // from 500 to 900 is dropped, and of 600 to 1000 and 400 to 2000 the first wins, for its
        // later start. On equal starts the earlier row wins.
        var newest = rows
            .Select(row => new InfoData(
                row.Text(MyPageKey.NoticeUrl).Replace("\\", ""),
                row.Long(MyPageKey.NoticeStart),
                row.Long(MyPageKey.NoticeEnd)))
            .Where(notice => notice.end >= UnixDatetime.Now)
            .OrderByDescending(notice => notice.start)
            .FirstOrDefault();

        // With no row left, FirstOrDefault gives a default struct whose url is null, and the old
        // page is kept.
        if (newest.url is { } url)
            Urls.web_info = url;
    }

    /// <summary>A notice page and its time, in Unix seconds.</summary>
    public readonly record struct InfoData(string url, long start, long end);

    private readonly record struct VersionNews(int UpdateDemand, string Released, bool HasNotice, string Notice);
}
