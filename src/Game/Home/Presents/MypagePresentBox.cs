using System.Collections;
using Vivevu.Api;
using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules.Wire;
using Vivevu.Ui;

namespace Vivevu.Home.Presents;

/// <summary>The present box: what waits, what waits not for ever, and what was received.</summary>
[Template("Prefab/Mypage/Menu/Mypage_01_PresentBox")]
public sealed class MypagePresentBox : SceneSubMenuBase
{
    private readonly TabbedSheet sheet;
    private readonly ReuseScrollPresentBox rect;
    private readonly EmptyNotice none;
    private readonly ActionBar btnGets;
    private readonly Label textSort;
    private readonly Label count;
    private readonly Node limitAlart;

    private List<Dictionary<string, object?>> list_presents = [];
    private PresentLists lists = new([], 0, PresentFilter.Nothing);
    private bool isReceiving;

    public MypagePresentBox()
    {
        Fill();
        isViewHeader = isViewFotter = false;

        Children =
        [
            new Backdrop("background_menu"),
            sheet = new TabbedSheet("期限なし", "期限あり", "受取履歴"),
            btnGets = new ActionBar("まとめて うけとる", OnTapGets) { Hint = "いちどに 20件まで うけとれます" },
            new TitleBar("プレゼント", OnTapBack)
            {
                Children = [textSort = new Label("", 23) { Anchor = Corner.Right, Pivot = Corner.Right, Position = new(-22, 6), Tint = Palette.Gold }],
            },
        ];

        count = sheet.Paper.Add(new Label("", 22) { Anchor = Corner.TopLeft, Pivot = Corner.Left, Position = new(28, -46), Tint = Palette.Plum });
        sheet.Paper.Add(new GameButton("並びかえ・しぼりこみ", ButtonTone.Indigo, OnTapSort)
        {
            Anchor = Corner.TopRight,
            Position = new(-138, -46),
            Size = new(232, 66),
        }).Label.FontSize = 18;
        rect = sheet.Paper.Add(new ReuseScrollPresentBox(OnTapGet)
        {
            AnchorMin = Corner.BottomLeft,
            AnchorMax = Corner.TopRight,
            OffsetMin = new(0, 8),
            OffsetMax = new(0, -88),
        });
        none = sheet.Paper.Add(new EmptyNotice("") { Position = new(0, 120), IsActive = false });
        limitAlart = sheet.Tabs.GetTabObject((int)TabId.ListLimited).tab.Add(new Sprite("icon_clock")
        {
            Anchor = Corner.TopLeft,
            Position = new(18, -6),
            Size = new(40, 40),
            Order = 1,
        });
        sheet.Tabs.onChangeTab = OnChangeTab;
    }

    private TabId Current => (TabId)Math.Max(sheet.Tabs.currentId, 0);

    private IEnumerable<ReuseScrollPresentBoxData> Rows => list_presents.Select(row => new ReuseScrollPresentBoxData(row));

    public override IEnumerator IEOnLoading()
    {
        yield return IECallAPIGetList();
        LoadingEx();

        // The first tab that has anything.
        var tab = Enum.GetValues<TabId>().FirstOrDefault(id => lists.GetItemCount(id, isShown: false) > 0);
        sheet.Tabs.SelectTab((int)tab);
    }

    private static void OnTapBack() => SceneInitializeMypage.OpenMenu(SceneInitializeMypage.MenuIndex.Mypage_00_Top);

    private IEnumerator IECallAPIGetList()
        => StaticAPI.IEGetPresentList(this, data => list_presents = [.. data.Records(ReplyKey.List)]);

    /// <summary>Sorts the presents anew, as they and the player's wishes are now.</summary>
    private void LoadingEx()
    {
        var filter = PresentFilter.Read(SystemFileSort.instance.Load(SystemFileSort.File.PresentBox));
        lists = new PresentLists(Rows, UnixDatetime.Now, filter);
        textSort.Text = filter.isNewestFirst ? "新しい順" : "古い順";
        limitAlart.IsActive = lists.isLimitAlart;
        sheet.Badges[(int)TabId.ListEternal].Count = lists.GetItemCount(TabId.ListEternal, isShown: false);
        sheet.Badges[(int)TabId.ListLimited].Count = lists.GetItemCount(TabId.ListLimited, isShown: false);
    }

    private void OnChangeTab()
    {
        var tab = Current;
        var number = lists.GetItemCount(tab, isShown: false);
        rect.CellData = lists[tab];
        count.Text = tab == TabId.ListHistory ? $"{number}件 うけとりました" : $"{number}件 とどいています";
        btnGets.IsActive = tab != TabId.ListHistory && number > 1;
        none.IsActive = lists[tab].Count == 0;
        none.Text = tab == TabId.ListHistory ? "うけとった プレゼントは\nまだ ありません" : "いまは なにも\nとどいていません";
    }

    private void OnTapGet(ReuseScrollPresentBoxItem cell) => Receive([cell.present_id], new KeptScroll(rect));

    private void OnTapGets() => Receive(PresentLists.GetPresentIds(Rows, Current, UnixDatetime.Now), place: null);

    private void Receive(List<int> ids, KeptScroll? place)
    {
        if (!isReceiving)
            Run(IECallAPIGet(ids, place));
    }

    private IEnumerator IECallAPIGet(List<int> ids, KeptScroll? place)
    {
        if (ids.Count == 0)
        {
            PopupManager.instance?.OpenSimple("受け取れるプレゼントがありません。", "一括受け取り");
            yield break;
        }

        isReceiving = true;
        Dictionary<string, object?> data = [];
        var code = 0;
        yield return StaticAPI.IEGetPresent(this, ids, (reply, result) => (data, code) = (reply, result));

        var answers = code == 0 ? data.Records(ReplyKey.List).ToArray() : [];
        var received = answers
            .Where(row => !row.Bool(HomeKey.IsFull) && !row.Bool(HomeKey.IsOver) && !row.Bool(HomeKey.IsUsed))
            .Select(row => row.Int(HomeKey.PresentId))
            .ToHashSet();
        var isRefused = code != 0 || received.Count < ids.Count || data.Int(HomeKey.AnyFull) == 1;
        UserData.SetAPIData(data);

        PopupManager.instance?.Open<PopupPresentBox>("Menu_Present")?.Setup(TakeOut(received), isRefused);
        yield return Wait.While(() => PopupManager.instance?.IsOpen() == true);

        if (isRefused)
            yield return IECallAPIGetList();

        LoadingEx();
        sheet.Tabs.SelectTab((int)Current);
        place?.Restore(rect);
        isReceiving = false;
    }

    /// <summary>Moves presents to the history, and tells what was in them.</summary>
    private List<ReuseScrollPresentBoxData.Item> TakeOut(HashSet<int> ids)
    {
        var received = list_presents.Where(row => ids.Contains(row.Int(HomeKey.PresentId))).Reverse().ToArray();

        foreach (var row in received)
            row[HomeKey.GetDate] = UnixDatetime.Now;

        return PresentLists.Merge(received.Select(row => new ReuseScrollPresentBoxData(row)));
    }

    private void OnTapSort() => Run(IEPopupSort());

    private IEnumerator IEPopupSort()
    {
        var popup = PopupManager.instance?.Open<PopupPresentBoxSort>("Menu_Present_Sort");
        yield return Wait.While(() => PopupManager.instance?.IsOpen() == true);

        if (popup is not { isOk: true })
            yield break;

        LoadingEx();
        sheet.Tabs.SelectTab((int)Current);
    }

    protected override void OnDisabled() => isReceiving = false;
}
