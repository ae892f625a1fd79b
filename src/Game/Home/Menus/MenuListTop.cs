using System.Collections;
using Vivevu.Api;
using Vivevu.App;
using Vivevu.Engine;
using Vivevu.MixingShop;
using Vivevu.Ui;
using Vivevu.Ui.Pages;

namespace Vivevu.Home.Menus;

/// <summary>The menu's first page: round buttons to scenes and menus, plain ones to popups.</summary>
[Template("Prefab/MenuList/Menu/MenuList_00_Top")]
public sealed class MenuListTop : SceneSubMenuBase
{
    private const float Width = 700;

    private readonly NoticeBoard notices;
    private readonly Grid links;
    private readonly FeatureButtons features = new();
    private readonly RoundButton missions = MenuButton("icon_mission", "ミッション", SceneInitializeMenuList.MenuIndex.MenuList_01_Mission);
    private readonly RoundButton cards = new("icon_cards", "花札", OpenHanafudaMenu);

    public MenuListTop()
    {
        Fill();

        var sheet = new ScrollView
        {
            AnchorMin = Corner.Bottom,
            AnchorMax = Corner.Top,
            OffsetMin = new(-Width / 2, 132),
            OffsetMax = new(Width / 2, -122),
            Content = new Column
            {
                Size = new(Width, 0),
                FitsHeight = true,
                Spacing = 18,
                Padding = new(0, 0, 16, 30),
                Children =
                [
                    notices = new NoticeBoard(),
                    new Chip("まちの あちこち", fontSize: TextStyles.Body.Size),
                    new Grid { Columns = 4, CellSize = new(166, 158), CentresLastRow = true, Children = [.. RoundButtons()] },
                    new Chip("きろくと きまり", fontSize: TextStyles.Body.Size),
                    links = new Grid { Columns = 2, CellSize = new(338, 98), CentresLastRow = true },
                ],
            },
        };

        Children =
        [
            new Backdrop("background_menu"),
            new Motes { FillsParent = true },
            sheet,
            new AndroidBackEvent(() => StaticFunctions.NextScene(SceneName.Home)),
        ];
    }

    public override IEnumerator IEOnLoading() => StaticAPI.IEMypageMaster(this, data => ShowBadges(HomePageData.Read(data)));

    public static void OpenHanafudaMenu() => SceneInitializeMenuList.OpenOtherMenu(SceneInitializeMenuList.MenuIndex.Library_07_Hanafuda);

    protected override void OnCreated()
    {
        AddLink("お知らせ", () => this.RunGuarded(IEShowNotices()));
        AddLink("あそびかた", "Menu_Help");
        AddLink("通知の設定", "Menu_Push");
        AddLink("お問い合わせ", "Menu_QA");
        AddLink("データ引き継ぎ", "Menu_TROVEL_Init");
        AddLink("利用規約", "Menu_Contract");
        AddLink("特定商取引法", "Menu_Tokusyoho");
        AddLink("資金決済法", "Menu_Kessaiho");
        AddLink("タイトルへ", StaticFunctions.GoToTitle);
        AddLink("ゲームを おわる", StaticFunctions.QuitCheck);
    }

    private static RoundButton MenuButton(string icon, string text, SceneInitializeMenuList.MenuIndex menu)
        => new(icon, text, () => SceneInitializeMenuList.OpenMenu(menu));

    private RoundButton[] RoundButtons() =>
    [
        features.Friends, features.Library, features.Profile, features.Quiz, features.Garden, features.Mixing,
        new RoundButton("icon_bag", "もちもの", DirectItemListButton.OnClick),
        missions, cards,
        MenuButton("icon_menu", "設定", SceneInitializeMenuList.MenuIndex.MenuList_02_Config),
    ];

    private void ShowBadges(HomePageData page)
    {
        notices.Show(page);
        features.ShowBadges(page);
        missions.Badge.Count = page.Missions;
        cards.Badge.Count = page.CardSets;
    }

    // What was read counts no more.
    private IEnumerator IEShowNotices()
    {
        yield return PopupManager.Show<PopupInfoList>().Closed;
        yield return IEOnLoading();
    }

    private void AddLink(string text, string popup) => AddLink(text, () => StaticFunctions.OpenPopup(popup));

    private void AddLink(string text, Action open)
        => links.Add(new GameButton(text, ButtonTone.Cream, open) { Size = new(320, 84) }).Label.FontSize = TextStyles.Body.Size;
}
