using System.ComponentModel;
using Vivevu.Assets.Sound;
using Vivevu.Assets.Tables;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules.Features;
using Vivevu.Shop;
using Vivevu.Ui;
using Vivevu.Ui.Pages;

namespace Vivevu.App;

/// <summary>What buttons everywhere do: change the scene, go back, open a page or a common popup, leave the game.</summary>
public static class StaticFunctions
{
    public enum ShopResultPopupType
    {
        Stamina = 0,
        Capacity = 1,
        GameCurrency = 2,
        Goldfish = 4,
        MixFrame = 5,
    }

    /// <summary>Ends the program; whoever owns the window sets it.</summary>
    public static Action? ExitProgram { get; set; }

    /// <summary>Hands an address to the system's browser; whoever owns the window sets it.</summary>
    public static Action<Uri>? StartBrowser { get; set; }

    public static void NextScene(string sceneName)
    {
        if (SequenceManager.instance is not { } sequence)
            return;

        // A voice of the home or a shop would go on into the next scene.
        if (SceneInitializeBase.instance is { StopsVoiceOnLeaving: true })
            SoundManager.VoiceStop();

        if (DeliveryDataManager.instance is { } board)
        {
            if (board.GetUnitReturnType() != 0)
                board.SetUnitReturnType(0);

            if (board.GetStageId() != 0 && board.GetNextStageId() != -1)
                board.SetNextStageId(-1);
        }

        // Home, units, friends, profile and menu share their music.
        sequence.LockBGM();
        sequence.NextSceneAndAbLoad(sceneName);
    }

    /// <summary>Follows a tab or a link. The map then shows the main stages, also if the player is in an event.</summary>
    public static void NextMainScene(string sceneName)
    {
        if (sceneName == SceneName.Quest)
            SetEventType(0);

        NextScene(sceneName);
    }

    public static void BackScene() => NextScene(DeliveryDataManager.instance?.GetBackScene() ?? SceneName.Title);

    /// <summary>Leaves a scene that both the home page and the menu list lead to, for the one that the player came from.</summary>
    /// <param name="otherwise">Where to go for a player who came from neither.</param>
    public static void BackToMenus(string otherwise = SceneName.MenuList)
        => NextScene(DeliveryDataManager.instance?.GetBackScene() is { } from and (SceneName.Home or SceneName.MenuList) ? from : otherwise);

    public static void SetEventType(int type)
    {
        if (SequenceManager.instance is not null)
            DeliveryDataManager.instance?.SetEventType(type);
    }

    public static void LockBGM() => SequenceManager.instance?.LockBGM();

    /// <summary>Opens a web address in the system's browser. Anything else that the system could start is refused.</summary>
    public static void OpenUrl(string url)
    {
        if (!Uri.TryCreate(url, UriKind.Absolute, out var address) || address.Scheme is not ("https" or "http"))
            return;

        try
        {
            StartBrowser?.Invoke(address);
        }
        catch (Win32Exception)
        {
            PopupManager.instance?.OpenSimple("ブラウザを 開けませんでした。", "エラー", "閉じる");
        }
    }

    public static void SePlay(string name) => SoundManager.PlaySe(name);

    public static void SePlay(SE_PACK00.Cue cue) => SoundManager.PlaySe(cue);

    public static void SePlay(SE_PACK01.Cue cue) => SoundManager.PlaySe(cue);

    public static void SePlay(SE_AMBIENT_PACK00.Cue cue) => SoundManager.PlaySeAmbient(cue);

    public static void GoToTitle() => PopupManager.instance?.OpenSelectable(
        "タイトルへ戻りますか？", "メニュー", "はい", "いいえ", okAction: () => SequenceManager.instance?.NextSceneAndAbLoad(SceneName.Title));

    public static void OpenPopup(string name) => PopupManager.instance?.Open(name);

    public static void OpenPopupStaminaHeal() => SceneInitializeShop.OpenPopupStaminaHeal();

    /// <param name="bought">Told after a purchase, so that the screen can show it.</param>
    public static void OpenPopupUnitCapacity(Action? bought = null) => SceneInitializeShop.OpenPopupUnitCapacity(bought);

    /// <inheritdoc cref="OpenPopupUnitCapacity"/>
    public static void OpenPopupGoldfishAddFrame(Action? bought = null) => SceneInitializeShop.OpenPopupGoldfishAddFrame(bought);

    public static void OpenRestorePopup()
        => OpenPopup(UserData.user_id != 0 ? "Menu_TROVEL_Init" : "Menu_TROVEL_Restore");

    /// <summary>Shows a page of the server in front of everything.</summary>
    public static void OpenWebview(string url) => PopupManager.Show<PopupWebview>(isCritical: true).SetWebURL(url);

    public static void QuitCheck()
        => PopupManager.instance?.OpenSelectable("アプリを終了します。\n\nよろしいですか？", "アプリ終了", "はい", "いいえ", okAction: Quit);

    public static void PushLogCtrl(string message) => PlayLog.PushCtrl(message);

    public static void CommonError()
        => PopupManager.instance?.OpenSimple(TextTable.Get("error_to_home"), "エラー", "確認", closeAction: GotoHome);

    public static PopupBase? OpenPopupLackCurrency(string titleKey, Action? noAction = null) => PopupManager.instance?.OpenSimple(
        TextTable.Get("team_currency_prime_lack"), TextTable.Get(titleKey), "閉じる", closeAction: noAction);

    /// <summary>Tells how a purchase went. What the value means depends on the purchase.</summary>
    public static void OpenPopupShopResult(ShopResultPopupType type, long value)
    {
        switch (type)
        {
            case ShopResultPopupType.Stamina when value <= 0:
                Notice("team_stamina_heal", "team_stamina_max");
                break;
            case ShopResultPopupType.Stamina:
                Result("team_stamina_heal", "team_stamina_heal_max", UserData.currency_prime);
                break;
            case ShopResultPopupType.Capacity when value >= UserData.unit_capacity:
                Notice("team_unit_frame_add", "team_unit_frame_add_max");
                break;
            case ShopResultPopupType.Capacity:
                Result("team_unit_frame_add", "team_unit_frame_add_success", UserData.unit_capacity);
                break;
            case ShopResultPopupType.GameCurrency when value <= 0:
                Notice("team_currency_game_buy", "team_currency_game_buy_error");
                break;
            case ShopResultPopupType.GameCurrency:
                Result("team_currency_game_buy", "team_currency_game_buy_add", value, UserData.currency_game);
                break;
            case ShopResultPopupType.Goldfish when value >= GardenRules.MostFrames:
                Notice("gold_fish_shop_frame", "gold_fish_shop_frame_error");
                break;
            case ShopResultPopupType.Goldfish:
                Result("gold_fish_shop_frame", "gold_fish_shop_frame_success");
                break;
            case ShopResultPopupType.MixFrame:
                Result("gokuraku_shop_frame", "gokuraku_shop_frame_success");
                break;
        }
    }

    /// <summary>Without a player, home is the title: a call may still fail after the account was given up.</summary>
    public static void GotoHome()
        => SequenceManager.instance?.NextSceneAndAbLoad(UserData.user_id == 0 ? SceneName.Title : SceneName.Home);

    /// <summary>Where unexpected failures end: each is logged, the player is told once, and the game closes.</summary>
    public static void SystemError(Exception error)
    {
        Faults.Report($"System Error\n{error}");
        var text = TextTable.Get("system_error");

        // One failure tends to bring others, or to come again with every frame.
        if (PopupManager.instance is not { World: { } world } popups
            || world.Root.All<PopupCommonSelectable>().Any(popup => popup.IsLive && popup.txtText.Text == text))
        {
            return;
        }

        popups.OpenSimple(text, TextTable.Get("system_error_title"), TextTable.Get("common_exit"), isCritical: true, closeAction: Quit);
    }

    /// <summary>Asks the program to end. The scene runs on until then, so its bundles are unloaded only when their manager ends.</summary>
    public static void Quit()
    {
        ExitProgram?.Invoke();
        NotificationManager.instance?.OnApplicationPause(true);
    }

    private static void Notice(string title, string text)
        => PopupManager.instance?.OpenSimple(TextTable.Get(text), TextTable.Get(title), "閉じる");

    private static void Result(string title, string text, params ReadOnlySpan<object?> args)
    {
        var popup = PopupManager.Show<CommonSimple>();
        popup.SetOnOpenSE(SE_PACK00.Cue.ALL_LVUP2);
        popup.SetupText(TextTable.Get(title), TextTable.Get(text, args));
        popup.SetupTiming();
    }
}
