using System.Collections;
using Vivevu.Api;
using Vivevu.App;
using Vivevu.Assets;
using Vivevu.Engine;
using Vivevu.Gacha;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Home;

/// <summary>The home scene with its three menus: home page, present box and missions.</summary>
[Scene(SceneName.Home)]
public sealed class SceneInitializeMypage : SceneInitializeBaseSequence
{
    public SceneInitializeMypage()
        : base("Prefab/Mypage/Menu/{0}")
    {
        bgmCue = BGM_PACK00.Cue.BGM02_UI_HOME;

        // The top page asks for the player's data itself, each time that it opens.
        isGetUserDataToAPI = false;

        Add(new GachaResources());
        parentMenu = Add(new Node { Name = "menus", FillsParent = true });
        header = Add(new HeaderUI());
        fotter = Add(new FotterUI(SceneName.Home));
        tutorialBG = Add(new Backdrop("background_home") { Name = "tutorialBG", IsActive = false });
    }

    public enum MenuIndex
    {
        Mypage_00_Top,
        Mypage_01_PresentBox,
        MenuList_01_Mission,
    }

    /// <summary>Covers the page under a tutorial's story, whose speaker would stand there twice.</summary>
    public Sprite tutorialBG { get; }

    public override bool StopsVoiceOnLeaving => true;

    public static void OpenMenu(MenuIndex menu, bool isQuick = false) => OpenMenu(menu.ToString(), isQuick);

    /// <summary>Opens a menu that belongs to another scene, always behind the cover.</summary>
    public static void OpenOtherMenu(MenuIndex menu) => OpenMenu(menu, isQuick: false);

    public override void OnOpenScene()
    {
        if (Tutorial.GetFlag(Tutorial.MainID.End))
            this.RunGuarded(OpenLoginBounusPop());
    }

    protected override IEnumerator IEInitScene() => IEOpenMenu(nameof(MenuIndex.Mypage_00_Top), isQuick: true);

    /// <summary>The missions are shared with the menu list, and stand there.</summary>
    protected override string PathOf(string menu)
        => menu == nameof(MenuIndex.MenuList_01_Mission) ? $"Prefab/MenuList/Menu/{menu}" : base.PathOf(menu);

    protected override string LoadFailure(string template)
        => template == PathOf(nameof(MenuIndex.MenuList_01_Mission)) ? $"{template}\nユニットメニュー読み込み失敗" : base.LoadFailure(template);

    /// <summary>Shows the day's login bonuses, then the notices if the player comes from the title.</summary>
    private IEnumerator OpenLoginBounusPop()
    {
        LoginbounusData[] sets = [];
        yield return StaticAPI.IEGetHomeLoginBounus(this, rows => sets = [.. LoginbounusData.Read(rows ?? [])]);

        if (sets.Length > 0 && AssetBundleManager.instance is { } assets)
            yield return assets.IEGetAssetBundle<Picture>(null, AB_Category.Main, "bg_popup_loginbonus");

        yield return SequenceManager.SceneShown;

        if (sets.Length > 0)
        {
            var popup = PopupManager.Show<PopupLoginBounus>();
            popup.StartLoginBouns(sets);
            yield return popup.Closed;

            // The bonuses lie in the present box now.
            if (parentMenu?.Find<MypageTopMenu>() is { IsLive: true } page)
                yield return page.IERefreshBadges();
        }

        if (DeliveryDataManager.instance is not { } board || !board.GetFromTitleFlag())
            yield break;

        board.SetFromTitleFlag(false);

        if (parentMenu?.Find<MypageTopMenu>() is { IsLive: true } top)
            yield return top.IEShowNotices();
    }
}
