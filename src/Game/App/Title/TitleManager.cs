using System.Collections;
using System.Reflection;
using System.Security.Cryptography;
using Vivevu.Api;
using Vivevu.Assets;
using Vivevu.Assets.Sound;
using Vivevu.Assets.Tables;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules.Features;
using Vivevu.Rules.Wire;
using Vivevu.Ui;
using Vivevu.Ui.Pages;

namespace Vivevu.App;

/// <summary>From the first tap to the home page: version check, terms or login, and the player's own data.</summary>
public sealed class TitleManager(TitleScene scene, TitleView view) : Node
{
    private const int titleVoiceId = 1;

    // The road runs from a tap until it has failed or has asked the player something.
    private bool isOnTheWay;
    private string destination = SceneName.Home;

    /// <summary>The account page of another device has asked for a fresh start on this one.</summary>
    public static bool reInit { get; set; }

    public static void EnsureManagers(World world)
    {
        if (SequenceManager.instance is null)
            world.Scenes.OpenBeside(SceneName.Managers);
    }

    /// <summary>Logs in without waiting for a tap, and goes to a scene instead of home.</summary>
    public void EnterAt(string sceneName)
    {
        destination = sceneName;
        isOnTheWay = true;
        Run(Enter());
    }

    protected override void OnCreated()
    {
        EnsureManagers(World!);
        view.Version = $"Ver {GameVersion}" + (UserData.user_id != 0 ? $"   UserID:{UserData.user_id}" : "");
        view.ClearButton.Clicked = OnTapCachClear;
    }

    protected override void OnStarted() => Run(Begin());

    private static string GameVersion => typeof(TitleManager).Assembly.GetCustomAttribute<AssemblyInformationalVersionAttribute>()!.InformationalVersion.Split('+')[0];

    private IEnumerator Begin()
    {
        yield return null;
        scene.PlayBGM();
        yield return Wait.Seconds(0.25f);
        view.PlayOpening();
        view.Tapped = OnTapLogin;
    }

    private void OnTapLogin()
    {
        if (!view.objSkipTgt.IsActive)
        {
            view.SkipOpening();
            return;
        }

        if (isOnTheWay || SequenceManager.instance is null or { isLoading: true })
            return;

        isOnTheWay = true;
        Run(Enter());
        DeliveryDataManager.instance?.SetFromTitleFlag(true);
        SoundManager.PlayVoice(SystemFileFavoriteUnit.instance.GetData<int>(SystemFileFavoriteUnit.Keys.Favorite_Chara_Id), titleVoiceId);
        SoundManager.PlaySe(SE_PACK00.Cue.ALL_TBUTTON);
    }

    private IEnumerator Enter()
    {
        var mayGoOn = false;
        yield return StaticAPI.IEVarsionCheck(this, result => mayGoOn = result);

        if (!mayGoOn)
            isOnTheWay = false;
        else if (UserData.user_id != 0)
            Login();
        else if (reInit)
            yield return StaticAPI.IEReInit(this, FixUser);
        else
            AskForConsent();
    }

    private void AskForConsent()
    {
        PopupManager.instance?.Open<PopupWebContract>("Menu_Contract")?.Setup(Init, () => isOnTheWay = false);
    }

    private void Init() => API.Connection(
        this,
        Urls.api_user_init,
        API.HTTP.POST,
        new Dictionary<string, object?>
        {
            [StartKey.DeviceId] = UUID.Get(),
            [StartKey.SystemKind] = 0,
            [StartKey.UserStatus] = 0,
            [StartKey.PushToken] = Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(16)),
        },
        (json, request) =>
        {
            if (API.SuccessTemplate(json, request) is { } reply)
                FixUser(reply.Record(ReplyKey.Data));
        });

    /// <summary>Keeps the new player's name and key, and goes in.</summary>
    private void FixUser(Dictionary<string, object?> data)
    {
        var file = SystemFileUser.instance;
        file.SetData(SystemFileUser.Keys.User_Id, data.Record(StartKey.User).Long(PlayerKey.UserId));
        file.SetData(SystemFileUser.Keys.User_Key, data.Text(StartKey.UserKey));
        file.Save();
        UUID.Fix();
        Login();
    }

    private void Login() => API.Connection(
        this, Urls.api_title_login, API.HTTP.POST, new Dictionary<string, object?> { [PlayerKey.UserId] = UserData.user_id }, OnSuccessLoginAPI);

    private void OnSuccessLoginAPI(string json, API.Data request)
    {
        if (API.SuccessTemplate(json, request, out var code) is not { } reply || code < 0)
            return;

        if (code == (int)LoginCode.MovedAway)
        {
            isOnTheWay = false;
            PopupManager.instance?.OpenSimple(
                "ごのデータは既に引き継ぎ済みです\n\n引き継ぎを行った新しい端末で\nお楽しみください", "タムソルのヴェルモ", "閉じる");
            return;
        }

        if (code > (int)LoginCode.MovedAway)
        {
            API.ErrorNetwork(request);
            return;
        }

        SystemFileReservePush.instance.SetData(SystemFileReservePush.Keys.Login, UnixDatetime.ToUnixTime(reply.Text(ReplyKey.RequestTime)));
        SystemFileReservePush.instance.Save();

        var data = reply.Record(ReplyKey.Data);
        UserData.SetAPIData(data.Record(StartKey.User));
        Urls.web_help = data.Text(StartKey.HelpPage);
        SequenceManager.instance!.login_api_json = json;
        SequenceManager.instance.NextSceneAndAbLoad(destination);
    }

    private static void OnTapCachClear()
    {
        var title = TextTable.Get("cash_clear_title");

        PopupManager.instance?.OpenSelectable(
            TextTable.Get("cash_clear_check"),
            title,
            TextTable.Get("common_yes"),
            TextTable.Get("common_no"),
            okAction: () =>
            {
                AssetBundleManager.instance?.CachClear();
                PopupManager.instance?.OpenSimple(TextTable.Get("cash_clear_finish"), title);
            });
    }
}
