using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Home.Menus;

/// <summary>The menu's first page: round buttons into the town, plain ones to the papers. What can't be opened yet isn't there.</summary>
[Template("Prefab/MenuList/Menu/MenuList_00_Top")]
public sealed class MenuListTop : SceneSubMenuBase
{
    private const float Width = 700;

    private readonly Grid places;
    private readonly Grid papers;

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
                Spacing = 26,
                Padding = new(0, 0, 26, 30),
                Children =
                [
                    new Chip("まちの あちこち", fontSize: 24),
                    places = new Grid { Columns = 4, CellSize = new(166, 172), CentresLastRow = true },
                    new Chip("きろくと きまり", fontSize: 24),
                    papers = new Grid { Columns = 2, CellSize = new(338, 98), CentresLastRow = true },
                ],
            },
        };

        Children = [new Backdrop("background_menu"), new Motes { FillsParent = true }, sheet];
    }

    protected override void OnCreated()
    {
        Place("icon_friend", "フレンド", SceneName.Friend);
        Place("icon_library", "書庫", SceneName.Library);
        Place("icon_profile", "プロフィール", SceneName.Profile);
        Place("icon_quiz", "クイズ", SceneName.Quiz);
        Place("icon_garden", "お庭", SceneName.Garden);
        Place("icon_mix", "調合屋", SceneName.MixingShop);
        Menu("icon_mission", "ミッション", SceneInitializeMenuList.MenuIndex.MenuList_01_Mission, "Prefab/MenuList/Menu/");
        Menu("icon_cards", "花札", SceneInitializeMenuList.MenuIndex.Library_07_Hanafuda, "Prefab/LibraryMenu/Menu/");
        Menu("icon_menu", "設定", SceneInitializeMenuList.MenuIndex.MenuList_02_Config, "Prefab/MenuList/Menu/");

        Paper("お知らせ", MypageTopMenu.Notices);
        Paper("あそびかた", "Menu_Help");
        Paper("通知の設定", "Menu_Push");
        Paper("お問い合わせ", "Menu_QA");
        Paper("データ引き継ぎ", "Menu_TROVEL_Init");
        Paper("利用規約", "Menu_Contract");
        Paper("特定商取引法", "Menu_Tokusyoho");
        Paper("資金決済法", "Menu_Kessaiho");
        Paper("タイトルへ", StaticFunctions.GoToTitle);
        Paper("ゲームを おわる", StaticFunctions.QuitCheck);
    }

    private void Place(string icon, string text, string scene)
    {
        if (World!.Scenes.Has(scene))
            places.Add(new RoundButton(icon, text, () => StaticFunctions.NextScene(scene)));
    }

    private void Menu(string icon, string text, SceneInitializeMenuList.MenuIndex menu, string path)
    {
        if (PopupManager.instance?.Templates.Has(path + menu) == true)
            places.Add(new RoundButton(icon, text, () => SceneInitializeMenuList.OpenMenu(menu)));
    }

    private void Paper(string text, string popup)
    {
        if (PopupManager.instance?.Templates.Has(popup) == true)
            Paper(text, () => StaticFunctions.OpenPopup(popup));
    }

    private void Paper(string text, Action open)
        => papers.Add(new GameButton(text, ButtonTone.Cream, open) { Size = new(320, 84) }).Label.FontSize = 26;
}
