/*
 * Lets the player browse the open gachas. IEOnLoading fetches the list, picks the gacha to open
 * on, and sets up the carousel and one panel. Arrows and flicks go through Turn, the carousel
 * through OnSelectBanner, and both end in Choose, which records the index in current and starts
 * IEChangeGachaUI. That coroutine slides two panels past each other until the shown one matches
 * current. The indices of the carousel, the panels and current all refer to the same list.
 */
using System.Collections;
using Vivevu.Api;
using Vivevu.App;
using Vivevu.Assets;
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Gacha;

/// <summary>The open gachas: a carousel of their banners, and the chosen one below it. Arrows and flicks turn to the next.</summary>
[Template("Prefab/Gacha/Menu/Gacha_00_Top")]
public sealed class GachaMenuTop : SceneSubMenuBase
{
    private const int None = -1;

    private readonly SelectableDramroll bannerView;
    private readonly PageControll dots;
    private readonly IconButton btnL;
    private readonly IconButton btnR;
    /// <summary>
    /// The two panels swap roles at each slide: shown is the one in view or coming in, spare the
    /// one leaving or hidden.
    /// </summary>
    private GachaUIPanel shown;
    private GachaUIPanel spare;
    private List<GachaData> list = [];
    /// <summary>
    /// Index of the chosen gacha. It runs ahead of shown.arrayId while a slide is under way.
    /// </summary>
    private int current;
    /// <summary>
    /// True while IEChangeGachaUI runs, so that no second one starts and swaps the panels under it.
    /// </summary>
    private bool isMove;

    public GachaMenuTop()
    {
        Fill();
        dots = new PageControll("dot", "dot_on") { Anchor = Corner.Top, Position = new(0, -260), space = new(4, 0) };
        Children =
        [
            new Backdrop("bg_menu_gacha_stage"),
            new MotionPlayer(LastingMotions.Find("gacha_stage")),
            new Motes { FillsParent = true },
            new Node { Name = "gachaUIParent", FillsParent = true, Children = [shown = new GachaUIPanel(), spare = new GachaUIPanel()] },
            bannerView = new SelectableDramroll(() => new GachaUIBanner(id => GetGachaData(id).Banner))
            {
                Anchor = Corner.Top,
                Position = new(0, -184),
                Size = new(750, 124),
                viewCount = 3,
                border = -110,
                nonSelectScale = new(0.74f),
                nonCenterColor = new(170, 150, 200),
                easeType = Ease.OutCubic,
                pageCtrl = dots,
                onSelect = OnSelectBanner,
            },
            dots,
            btnL = new IconButton("arrow_left", OnButtonLeft) { Name = "left", Position = new(-329, 193), Size = new(84), Sound = null },
            btnR = new IconButton("arrow_right", OnButtonRight) { Name = "right", Position = new(329, 193), Size = new(84), Sound = null },
            new InputMobileSimple { OnFrick = OnFrick },
            new AndroidBackEvent(() => StaticFunctions.NextScene(SceneName.Home)),
        ];
    }

    /// <summary>The gacha to open on, once; the home page's banners set it.</summary>
    public static int banner_select_id { get; set; } = None;

    public static int banner_select_category { get; set; } = None;

    /// <summary>The gacha whose panel shows; none while no gacha is open.</summary>
    public GachaData? Shown => list.ElementAtOrDefault(shown.arrayId);

    /// <summary>
    /// The index must lie within the list; unlike Shown, this throws when it does not.
    /// </summary>
    public GachaData GetGachaData(int index) => list[index];

    public override IEnumerator IEOnLoading()
    {
        yield return StaticAPI.IEGetGachaList(this, rows => list = GachaData.OpenOnes(rows, UnixDatetime.Now));

        // Id and category must both match. Without a match the menu stays on the index of the last
        // visit, clamped because the list may have shrunk: index 4 with three gachas left becomes
        // 2, and with none it becomes 0.
        var wanted = list.FindIndex(gacha => gacha.Id == banner_select_id && gacha.Category == banner_select_category);
        current = Math.Clamp(wanted >= 0 ? wanted : current, 0, Math.Max(list.Count - 1, 0));
        // Cleared once used, so the next visit doesn't jump to the same banner again.
        banner_select_id = banner_select_category = None;

        (isMove, spare.IsActive, shown.Position) = (false, false, Vector2.Zero);
        shown.IsActive = bannerView.IsActive = list.Count > 0;
        btnL.IsActive = btnR.IsActive = dots.IsActive = list.Count > 1;

        // Leaves before anything below indexes the list, which would throw when it is empty.
        if (list.Count == 0)
        {
            PopupManager.instance?.OpenSimple(
                "現在、ガチャは開催しておりません。", "ガチャ", "閉じる", closeAction: () => SceneInitializeGacha.LeaveFor(SceneName.Home));
            yield break;
        }

        yield return IEFetchPictures();
        bannerView.arrayMax = list.Count;
        bannerView.Initialized(current);
        shown.Setup(list[current], current);
    }

    public override void OnMenuStart() => Run(Tutorial.GetFlag(Tutorial.MainID.Gacha) ? IEMenuTutorial() : IETutorial());

    /// <summary>The host's greeting; then the pointer shows the ten-draw, and again until the draw has begun.</summary>
    public IEnumerator IETutorial()
    {
        yield return Tutorial.IETalk(4, 2);

        // Ends as soon as tutorial_id is no longer Unknown, and also when there is no
        // GachaResources instance, since the pattern doesn't match null.
        while (GachaResources.instance is { tutorial_id: GachaResources.TutorialId.Unknown })
        {
            Tutorial.PlayTutorialUI();
            yield return Wait.While(Tutorial.IsPlayTutorialUI);
            yield return null;
            yield return Wait.While(() => TapGuard.IsScreenBusy);
        }
    }

    public static IEnumerator IEMenuTutorial() => Tutorial.IEFirstVisit(Tutorial.MenuID.Gacha);

    public void OnButtonLeft() => Turn(-1);

    public void OnButtonRight() => Turn(1);

    /// <summary>
    /// The side tells from where the new panel comes. With five gachas, going from 4 to 0 gives 1,
    /// from 0 to 4 gives -1, and from 1 to 3 gives the sign of 2, which is 1. A call with the index
    /// already chosen does nothing, so an echo of a choice made by Choose is harmless.
    /// </summary>
    public void OnSelectBanner(int id)
    {
        var last = list.Count - 1;

        // The list is a ring: its last gacha lies left of its first.
        if (id != current)
            Choose(id, side: (current, id) == (0, last) ? -1 : (current, id) == (last, 0) ? 1 : Math.Sign(id - current));
    }

    /// <summary>
    /// Flicks are ignored until the tutorial flag is set. The sign is reversed, so a negative X
    /// turns to the next gacha and a positive one to the previous.
    /// </summary>
    public void OnFrick(Vector2 direction)
    {
        if (!Tutorial.GetFlag(Tutorial.MainID.Gacha))
            return;

        // A stroke over the carousel has turned it already.
        if (!TapGuard.IsScreenBusy && !bannerView.isMove && Math.Abs(direction.X) > 0.5f)
            Turn(-Math.Sign(direction.X));
    }

    private IEnumerator IEFetchPictures()
    {
        foreach (var bundle in list.SelectMany(gacha => new[] { gacha.Page, gacha.Banner }))
        {
            // Skips a picture that is in memory, and all of them when there is no manager. Each
            // missing one is requested without a target sprite and followed by a frame's wait.
            if (AssetBundleManager.instance?.IsOnMemory(bundle) != false)
                continue;

            GachaResources.instance?.SetSpriteGachaImage(null, bundle);
            yield return null;
        }
    }

    private void Turn(int side)
    {
        // Adding the count keeps the remainder from going negative: with five gachas, one step
        // left of 0 is (0 - 1 + 5) % 5 = 4.
        if (!isMove && list.Count > 1)
            Choose((current + side + list.Count) % list.Count, side);
    }

    private void Choose(int id, int side)
    {
        // Set before the carousel is touched, so that OnSelectBanner sees no change if it is
        // called back, and a running slide finds the new target.
        current = id;
        UiSound.Play(UiSound.Scroll);

        if (bannerView.currentId != current)
            bannerView.currentId = current;

        // A slide already running needs no second coroutine, because its loop compares with
        // current again after each pass.
        if (!isMove)
            Run(IEChangeGachaUI(side));
    }

    /// <summary>Slides until the chosen gacha shows; the carousel may choose again meanwhile.</summary>
    private IEnumerator IEChangeGachaUI(int side)
    {
        isMove = true;

        // If gacha 3 is chosen while 2 slides in, arrayId is 2 at the next check, so another pass
        // brings in 3. The loop relies on Setup to make arrayId equal to the index passed.
        while (shown.arrayId != current)
        {
            (shown, spare) = (spare, shown);
            shown.IsActive = true;
            shown.Setup(list[current], current);
            spare.SlideInOut(isIn: false, -side);
            // Only the incoming slide is waited for; the outgoing panel is switched off after it.
            yield return shown.SlideInOut(isIn: true, side);
            spare.IsActive = false;
        }

        isMove = false;
    }
}
