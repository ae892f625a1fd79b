using System.Collections;
using Vivevu.Api;
using Vivevu.App;
using Vivevu.Engine;
using Vivevu.MixingShop;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Home.Menus;

/// <summary>The menu's first page: round buttons to scenes and menus, plain ones to popups.</summary>
[Template("Prefab/MenuList/Menu/MenuList_00_Top")]
public sealed class MenuListTop : SceneSubMenuBase
{
    private const float Width = 700;

    private readonly NoticeBoard notices;
    private readonly Grid places;
    private readonly Grid links;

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
                    places = new Grid { Columns = 4, CellSize = new(166, 158), CentresLastRow = true },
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
        places.Add(new RoundButton("icon_friend", "フレンド", () => StaticFunctions.NextScene(SceneName.Friend))).Badge.Count =
            FriendData.RequestCount;
        AddScene("icon_library", "記録室", SceneName.Library);
        AddScene("icon_profile", "プロフィール", SceneName.Profile);
        AddScene("icon_quiz", "クイズ", SceneName.Quiz);
        AddScene("icon_garden", "お庭", SceneName.Garden);
        AddScene("icon_mix", "調合屋", SceneName.MixingShop);
        places.Add(new RoundButton("icon_bag", "もちもの", DirectItemListButton.OnClick));
        AddMenu("icon_mission", "ミッション", SceneInitializeMenuList.MenuIndex.MenuList_01_Mission);
        places.Add(new RoundButton("icon_cards", "花札", OpenHanafudaMenu));
        AddMenu("icon_menu", "設定", SceneInitializeMenuList.MenuIndex.MenuList_02_Config);

        AddLink("お知らせ", MypageTopMenu.Notices);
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

    private void ShowBadges(HomePageData page)
    {
        notices.Show(page);
        BadgeOf("icon_library").Count = BadgeOf("icon_cards").Count = page.CardSets;
        BadgeOf("icon_quiz").Text = QuizQuestionData.IsUnfinished ? "!" : "";
        BadgeOf("icon_mix").Text = page.IsMixingDone ? "!" : "";
        BadgeOf("icon_garden").Text = page.IsGardenWaiting ? "!" : "";

        Badge BadgeOf(string icon) => places.All<RoundButton>().First(button => button.Icon.Source == icon).Badge;
    }

    private void AddScene(string icon, string text, string scene)
        => places.Add(new RoundButton(icon, text, () => StaticFunctions.NextScene(scene)));

    private void AddMenu(string icon, string text, SceneInitializeMenuList.MenuIndex menu)
        => places.Add(new RoundButton(icon, text, () => SceneInitializeMenuList.OpenMenu(menu)));

    private void AddLink(string text, string popup) => AddLink(text, () => StaticFunctions.OpenPopup(popup));

    private void AddLink(string text, Action open)
        => links.Add(new GameButton(text, ButtonTone.Cream, open) { Size = new(320, 84) }).Label.FontSize = TextStyles.Body.Size;
}
