/*
 * Builds the home page and fills it from one server reply. Loading fetches the reply, shows the
 * partner, hands the banners to the carousel and sets the badges, then waits for the background.
 * The banner list is shared with the carousel, which knows banners only by their index. The
 * balloon shares the badges of presents and notices, so the partner speaks of what the player can
 * see. Refreshing later renews the badges but leaves banners and partner alone.
 */
using System.Collections;
using Vivevu.Api;
using Vivevu.App;
using Vivevu.Assets.Sound;
using Vivevu.Engine;
using Vivevu.Gacha;
using Vivevu.Player;
using Vivevu.Rules.Puzzle;
using Vivevu.Ui;
using Vivevu.Ui.Pages;

namespace Vivevu.Home;

/// <summary>The home page: the partner, the banners, and the buttons to stages, presents, missions and notices.</summary>
[Template("Prefab/Mypage/Menu/Mypage_00_Top")]
public sealed class MypageTopMenu : SceneSubMenuBase
{
    private const float FirstButton = -396;
    private const float ButtonStep = 150;
    private const float FirstSmallButton = 342;
    private const float SmallButtonStep = 132;
    private const float SmallScale = 0.84f;

    private readonly HomeBgAnimControll background;
    private readonly PartnerFigure partner;
    private readonly MypageSetBalloonTextVoice talk;
    private readonly MenuActionManager action;
    private readonly QuestButton quest;
    private readonly RoundButton present;
    private readonly RoundButton mission;
    private readonly RoundButton news;
    private readonly FeatureButtons features = new();
    private readonly Sprite alartPresent;
    /// <summary>
    /// Its indices are the numbers that the carousel passes to the two banner methods below.
    /// </summary>
    private IReadOnlyList<HomeBanner> listGacha = [];

    public MypageTopMenu()
    {
        Fill();
        // These buttons are made before the children, because the balloon's initializer needs the
        // badges of two of them.
        present = new RoundButton("icon_present", "プレゼント", OnTapPresent);
        mission = new RoundButton("icon_mission", "ミッション", OpenMissionMenu);
        news = new RoundButton("icon_news", "お知らせ", () => this.RunGuarded(IEShowNotices()));
        alartPresent = present.Add(new Sprite("icon_clock")
        {
            Anchor = Corner.TopLeft,
            Position = new(14, -14),
            Size = new(38, 38),
            IsActive = false,
            Children = [new NotificationAnim()],
        });

        // The partner's tap handler names the balloon before it is assigned. That works because
        // the field is read at the tap, not here.
        Children =
        [
            background = new HomeBgAnimControll(),
            new Motes { FillsParent = true },
            new Lantern { Anchor = Corner.Top, Position = new(-297, -110), Scale = new(0.78f) },
            new Lantern { Anchor = Corner.Top, Position = new(297, -110), Scale = new(0.78f) },
            partner = new PartnerFigure { Anchor = Corner.Bottom, Position = new(0, 316), Tapped = () => talk!.StartBalloon() },
            action = new MenuActionManager(GetGachaBanner, OnSelectBanner) { Anchor = Corner.Top, Position = new(0, -202) },
            new AndroidBackEvent(StaticFunctions.QuitCheck),
            quest = new QuestButton { Anchor = Corner.Bottom, Position = new(0, 218) },
            talk = new MypageSetBalloonTextVoice
            {
                Anchor = Corner.Bottom,
                Position = new(-6, 898),
                notiPresent = present.Badge,
                notiInfo = news.Badge,
            },
        ];
    }

    public override IEnumerator IEOnLoading()
    {
        DeliveryDataManager.instance?.SetEventType(0);

        // Stays in place if the callback never runs; the page then has no banners and its counts
        // are 0.
        var page = HomePageData.None;
        yield return StaticAPI.IEMypageMaster(this, data => page = HomePageData.Read(data));

        // Without a unit, no figure is loaded and the rest of the page still fills. A unit
        // reported as missing is first set through the API, then shown.
        if (UnitResources.instance?.getUserLikeUnitData(out var isMissing) is { } unit)
        {
            if (isMissing)
                yield return StaticAPI.IESetLikeUnit(this, unit, 0);

            yield return partner.Show(unit);
        }

        // Must come before the carousel is started, since its cells look up their pictures in this
        // list by index.
        listGacha = page.Banners;
        action.InitGachaBanner(listGacha.Count);
        quest.ShowNext();
        ShowBadges(page);
        // Loading doesn't end before the background is ready.
        yield return Wait.Until(() => background.IsReady);
    }

    /// <summary>Brings the badges up to date after something has come or was read.</summary>
    public IEnumerator IERefreshBadges() => StaticAPI.IEMypageMaster(this, data => ShowBadges(HomePageData.Read(data)));

    /// <summary>Opens the notices; once they are closed, the badge counts only the unread ones.</summary>
    public IEnumerator IEShowNotices()
    {
        yield return PopupManager.Show<PopupInfoList>().Closed;
        yield return IERefreshBadges();
    }

    public override void OnMenuStart()
    {
        // Runs on each start of the menu until the flag for the end of the main tutorial is set.
        if (!Tutorial.GetFlag(Tutorial.MainID.End))
            Run(HomeTutorial.IETutorial(Above<SceneInitializeMypage>()!));
    }

    protected override void OnCreated()
    {
        // Buttons are given from top to bottom. The sign of x moves a column inwards from its
        // edge: negative on the right, positive on the left.
        PutInColumn(Corner.TopRight, -74, present, mission, news);
        PutInColumn(Corner.TopLeft, 74, features.Garden, features.Mixing);
        PutBesideQuest(Corner.BottomLeft, 74, features.Library, features.Quiz);
        PutBesideQuest(Corner.BottomRight, -74, features.Friends, features.Profile);
    }

    /// <summary>What isn't needed every day is smaller and stands low, so that the partner keeps the picture.</summary>
    private void PutBesideQuest(Vector2 side, float x, params ReadOnlySpan<RoundButton> column)
    {
        // Counted from the bottom edge: the first button stands at 342, the second at 342 - 132 =
        // 210.
        var y = FirstSmallButton;

        foreach (var button in column)
        {
            button.AddNamePlate();
            // The outer node carries place and scale, so the button's own values stay untouched.
            Add(new Node { Anchor = side, Position = new(x, y), Scale = new(SmallScale), Children = [button] });
            y -= SmallButtonStep;
        }
    }

    private void PutInColumn(Vector2 side, float x, params ReadOnlySpan<RoundButton> column)
    {
        // The left column begins one step lower, at -546 and then -696, level with the second and
        // third button on the right, which begins at -396.
        var y = side == Corner.TopLeft ? FirstButton - ButtonStep : FirstButton;

        foreach (var button in column)
        {
            button.AddNamePlate();
            button.Anchor = side;
            button.Position = new Vector2(x, y);
            y -= ButtonStep;
            Add(button);
        }

        // The buttons just added come after the balloon among the children, so it is raised again
        // to lie over them.
        talk.BringToFront();
    }

    /// <summary>
    /// The number must lie within the list; the carousel is given the list's count for that.
    /// </summary>
    private string GetGachaBanner(int id) => listGacha[id].Picture;

    private void OnSelectBanner(GachaUIBanner cell)
    {
        // A tap while the banners move is ignored, as it may not be meant for the banner under the
        // finger.
        if (action.isMoveScroll)
            return;

        var banner = listGacha[cell.id];
        UiSound.Play(UiSound.Button);
        StaticFunctions.LockBGM();

        // The next scene learns from static state what was tapped, so this is set before the
        // change of scene. An event passes its type, a gacha its id and category.
        if (banner.Event != EventType.None)
            StaticFunctions.SetEventType((int)banner.Event);
        else
            (GachaMenuTop.banner_select_id, GachaMenuTop.banner_select_category) = (banner.GachaId, banner.CategoryId);

        SequenceManager.instance?.NextSceneAndAbLoad(banner.Scene);
    }

    /// <summary>
    /// Serves both the first load and later refreshes. The balloon holds the same present and news
    /// badges and looks at them when it picks a line.
    /// </summary>
    private void ShowBadges(HomePageData page)
    {
        present.Badge.Count = page.Presents;
        mission.Badge.Count = page.Missions;
        news.Badge.Count = page.News;
        features.ShowBadges(page);
        alartPresent.IsActive = page.IsPresentEndingSoon;
    }

    private static void OnTapPresent()
    {
        // Cuts off a line that the partner may still be saying before the present box opens.
        SoundManager.VoiceStop();
        SceneInitializeMypage.OpenMenu(SceneInitializeMypage.MenuIndex.Mypage_01_PresentBox);
    }

    private static void OpenMissionMenu()
    {
        SoundManager.VoiceStop();
        SceneInitializeMypage.OpenOtherMenu(SceneInitializeMypage.MenuIndex.MenuList_01_Mission);
    }
}
