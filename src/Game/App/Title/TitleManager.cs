using System.Collections;
using Vivevu.Api;
using Vivevu.Assets;
using Vivevu.Assets.Sound;
using Vivevu.Assets.Tables;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules.Features;
using Vivevu.Ui;
using Vivevu.Ui.Pages;

namespace Vivevu.App;

/// <summary>From the first tap to the home page: version check, terms or login, and the player's own data.</summary>
public sealed class TitleManager(TitleScene scene, TitleView view) : Node
{
    private const int titleVoiceId = 1;

    private string destination = SceneName.Home;

    /// <summary>The account page of another device has asked for a fresh start on this one.</summary>
    public static bool reInit { get; set; }

    public static void EnsureManagers(World world)
    {
        if (SequenceManager.instance is null)
            world.Scenes.OpenBeside(SceneName.Managers);
    }

    /// <summary>From now on this player plays on this device.</summary>
    public static void FixUser(PlayerCredentials player)
    {
        if (FormerPlayer.IsReplacedBy(player))
            FormerPlayer.Forget();

        var file = SystemFileUser.instance;
        file.SetData(SystemFileUser.Keys.User_Id, player.Id);
        file.SetData(SystemFileUser.Keys.User_Key, player.Key);
        file.GivenUp = null;
        file.Save();
        UUID.Fix();
    }

    /// <summary>Logs in without waiting for a tap, and goes to a scene instead of home.</summary>
    public void EnterAt(string sceneName)
    {
        destination = sceneName;
        this.RunGuarded(Enter());
    }

    public void ShowVersion()
        => view.Version = $"Ver {BuildNumber.Version}" + (UserData.user_id != 0 ? $"   UserID:{UserData.user_id}" : "");

    /// <summary>Creates a player in the place of one whose account is lost.</summary>
    public void BeginAnew()
    {
        DeliveryDataManager.instance?.SetFromTitleFlag(true);
        this.RunGuarded(Enter());
    }

    protected override void OnCreated()
    {
        EnsureManagers(World!);
        ShowVersion();
        view.ClearButton.Clicked = OnTapCachClear;
        view.objEnableTrovel.Clicked = () => this.RunGuarded(IETransfer());
    }

    protected override void OnStarted() => Run(Begin());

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

        // A tap on a resident arrives a moment later, past the guard.
        if (TapGuard.IsScreenBusy)
            return;

        this.RunGuarded(Enter());
        DeliveryDataManager.instance?.SetFromTitleFlag(true);
        SoundManager.PlayVoice(SystemFileFavoriteUnit.instance.GetData<int>(SystemFileFavoriteUnit.Keys.Favorite_Chara_Id), titleVoiceId);
        SoundManager.PlaySe(SE_PACK00.Cue.ALL_TBUTTON);
    }

    private IEnumerator Enter()
    {
        var mayGoOn = false;
        yield return StaticAPI.IEVarsionCheck(this, result => mayGoOn = result);

        if (mayGoOn && UserData.user_id == 0)
            yield return reInit ? StaticAPI.IEReInit(this, FixUser) : Init();

        if (mayGoOn && UserData.user_id != 0)
            yield return LogIn(OnSuccessLoginAPI);
    }

    // Only an account that is still here can be moved from here.
    private IEnumerator IETransfer()
    {
        var code = LoginCode.Done;

        if (UserData.user_id != 0)
            yield return LogIn(login => code = login.Code);

        if (code == LoginCode.Done)
            StaticFunctions.OpenRestorePopup();
        else
            LostAccount.Tell(code);
    }

    // What the last play has won belongs to what the login brings.
    private IEnumerator LogIn(Action<LoginReply> done)
    {
        yield return API.IERepeatPlayEnd(this);
        yield return StaticAPI.IELogin(this, done);
    }

    /// <summary>Creates a player, if they agree to the terms.</summary>
    private IEnumerator Init()
    {
        var hasAgreed = false;
        var terms = PopupManager.Show<PopupWebContract>();
        terms.Setup(() => hasAgreed = true);
        yield return terms.Closed;

        if (hasAgreed)
            yield return StaticAPI.IEUserInit(this, FixUser);
    }

    private void OnSuccessLoginAPI(LoginReply login)
    {
        if (login.Code != LoginCode.Done)
        {
            LostAccount.Tell(login.Code);
            return;
        }

        SystemFileReservePush.instance.SetData(SystemFileReservePush.Keys.Login, login.Time);
        SystemFileReservePush.instance.Save();
        NotificationManager.instance?.isLogin = true;
        SequenceManager.instance!.login_api_json = login.Json;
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
