/*
 * Steers the friend scene: it builds the pages once, keeps one of them in view and remembers which
 * list was loaded last. Tabs, the ways of the add page and the back button all end in Show, either
 * directly or through IEShowList, which also fetches the data. A tap on a row leads through
 * IEopenProfile to the profile, and closing that loads the remembered list again. Both swaps
 * happen under a black cover. The badges follow FriendData.RequestCount, which Update watches.
 */
using System.Collections;
using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Friends;

/// <summary>The two tabs of the friend scene, the pages below them, and the way into another player's profile and back.</summary>
public sealed class FriendButtonManager : Node
{
    private const int ListTab = 0;
    private const int AddTab = 1;

    private readonly ListFrame ViewBase;
    private readonly FriendStatusDisplay friendStatusDisplay;
    private readonly FriendAddPage friendAdd;
    private readonly FriendSearch search;
    private readonly InviteCodePage qrCodeFriend;
    private readonly SNSFriend sns;
    private readonly FriendProfile friendProfileData;
    private readonly Badge requests;
    /// <summary>
    /// Null until the first Show, which is how OnChangeTab knows that the scene hasn't begun yet.
    /// </summary>
    private Node? page;
    private int shownRequests;

    public FriendButtonManager()
    {
        Fill();
        ViewBase = Add(new ListFrame("フレンド", OnTapBack, "フレンド一覧", "フレンド追加") { TabChanged = OnChangeTab });
        // Stands beside ViewBase and not among its pages, because ViewBase is switched off while
        // the profile shows.
        friendProfileData = Add(new FriendProfile(CloseProfile) { IsActive = false });

        friendStatusDisplay = AddPage(new FriendStatusDisplay(ViewBase, OpenProfile));
        friendAdd = AddPage(new FriendAddPage());
        search = AddPage(new FriendSearch(OpenProfile));
        qrCodeFriend = AddPage(new InviteCodePage(applied: () => ViewBase.Tabs.SelectTab(ListTab)));
        sns = AddPage(new SNSFriend());

        friendAdd.AddWay("icon_zoom", "さがす", "おすすめの人や IDから さがします", Search);
        requests = friendAdd.AddWay("icon_friend", "承認待ち", "あなたに とどいた 申請です", Approval);
        friendAdd.AddWay("icon_clock", "申請中", "へんじを 待っている 申請です", Application);
        friendAdd.AddWay("icon_camera", "招待コード", "あなたの コードを 見せます", QRCodeFriend);
        friendAdd.AddWay("icon_mail", "SNSで さそう", "招待の リンクを 送ります", () => Show(sns, "SNSで さそう"));

        ViewBase.TitleBar.Add(new GameButton("さがす", ButtonTone.Indigo, Search)
        {
            Anchor = Corner.TopRight,
            Position = new(-80, -44),
            Size = new(128, 64),
        });
    }

    public IEnumerator Init() => IEShowList(FriendData.FriendsListType.FRIENDLIST);

    public override void Update(float seconds)
    {
        // The count is changed elsewhere, for one by the list of received requests. When a row
        // leaves and 3 becomes 2, both badges are rewritten once, and then left alone until the
        // next change.
        if (shownRequests != FriendData.RequestCount)
            ViewBase.Badges[AddTab].Count = requests.Count = shownRequests = FriendData.RequestCount;
    }

    private static IEnumerator FadeManager(bool isCovering) => SequenceManager.instance!.fadeUI.IEFade(isCovering, Color.Black);

    private T AddPage<T>(T added)
        where T : Node
    {
        // Pages start hidden, since Show turns off only the page before it.
        added.IsActive = false;
        return ViewBase.AddList(added);
    }

    private void Show(Node next, string heading)
    {
        // Works for the page already in view too: it goes off, comes on again and fades in anew.
        // Clearing EmptyText below keeps the notice of an empty list from staying over the next
        // page.
        page?.IsActive = false;
        page = next;
        (ViewBase.Heading, ViewBase.EmptyText) = (heading, null);
        (next.IsActive, next.Alpha) = (true, 0);
        next.FadeTo(1, 0.15f);
    }

    private void OnChangeTab()
    {
        // The tabs make their first choice before the scene may call the server.
        if (page is null)
            return;

        if (ViewBase.Tab == ListTab)
            FriendList();
        else
            FriendAdd();
    }

    private void OnTapBack()
    {
        // From a page behind one of the ways, back leads to the add page first; from there, or
        // from the list tab, it leaves for the menus.
        if (ViewBase.Tab == AddTab && page != friendAdd)
            FriendAdd();
        else
            StaticFunctions.BackToMenus();
    }

    private void FriendList() => this.RunGuarded(IEShowList(FriendData.FriendsListType.FRIENDLIST));

    private void FriendAdd() => Show(friendAdd, "フレンドを ふやす");

    private void Approval() => this.RunGuarded(IEShowList(FriendData.FriendsListType.APPOVALWAITLIST));

    private void Application() => this.RunGuarded(IEShowList(FriendData.FriendsListType.APPLYINGLIST));

    private void Search()
    {
        // The tab comes first: should its change open the add page, the search still takes over
        // afterwards. In the other order the add page would replace the search.
        ViewBase.Tabs.SelectTab(AddTab);
        this.RunGuarded(IEShowList(FriendData.FriendsListType.NOTFRIENDLIST));
    }

    private void QRCodeFriend()
    {
        Show(qrCodeFriend, "招待コード");
        qrCodeFriend.QRcodeCameraMode();
    }

    private IEnumerator IEShowList(FriendData.FriendsListType list)
    {
        if (list == FriendData.FriendsListType.NOTFRIENDLIST)
        {
            Show(search, "フレンドを さがす");
            yield return search.IEStartGeneration();
        }
        else if (list != FriendData.FriendsListType.NUll)
        {
            // The heading is left blank because the page writes its own into the frame when its
            // load begins.
            Show(friendStatusDisplay, "");
            yield return list switch
            {
                FriendData.FriendsListType.APPOVALWAITLIST => friendStatusDisplay.IEApprovalWaitDesplay(),
                FriendData.FriendsListType.APPLYINGLIST => friendStatusDisplay.IEApplyingDesplay(),
                _ => friendStatusDisplay.IENowFriendDesplay(),
            };
        }

        // Set only when the load has ended. IEcloseProfile reads it to return to the same list, so
        // after a find by id the suggestions come back, not the find.
        FriendData.ListType = list;
    }

    private void OpenProfile(FriendUserData row) => this.RunGuarded(IEopenProfile(row));

    private void CloseProfile() => this.RunGuarded(IEcloseProfile());

    private IEnumerator IEopenProfile(FriendUserData row)
    {
        // Loading the unit replaces row.Profile, so the profile must be read after this wait. The
        // card is filled before the cover falls, and is complete when it comes into view.
        yield return row.IELoadUnit(this);
        yield return friendProfileData.Show(row.Profile);
        yield return FadeManager(true);
        (ViewBase.IsActive, friendProfileData.IsActive) = (false, true);
        yield return FadeManager(false);
    }

    // The list is fetched anew, since the relation may have changed; the cover doesn't wait for it.
    private IEnumerator IEcloseProfile()
    {
        yield return FadeManager(true);
        (ViewBase.IsActive, friendProfileData.IsActive) = (true, false);
        // Started by itself, so the list loads while the cover lifts. The last wait keeps this
        // guarded run going until the list is there.
        var rebuilding = Run(IEShowList(FriendData.ListType));
        yield return FadeManager(false);
        yield return rebuilding;
    }
}
