/*
 * Runs the present box: loads the presents, sorts them into tabs and receives one or many at a
 * time. The raw rows in list_presents are the source; lists is derived from them with the stored
 * filter and must be rebuilt by LoadingEx after either changes. Selecting a tab then hands the
 * matching list to the scroller. Receiving asks the server, shows a popup with the outcome, moves
 * the received rows to the history and refreshes once the popup is closed.
 */
using System.Collections;
using Vivevu.Api;
using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Home.Presents;

/// <summary>The present box: presents without a deadline, presents with one, and the history of those received.</summary>
[Template("Prefab/Mypage/Menu/Mypage_01_PresentBox")]
public sealed class MypagePresentBox : SceneSubMenuBase
{
    private readonly ListFrame frame;
    private readonly ReuseScrollPresentBox rect;
    private readonly ActionBar btnGets;
    private readonly Label textSort;
    private readonly Node limitAlart;
    private List<ReuseScrollPresentBoxData> list_presents = [];
    /// <summary>
    /// Starts out empty rather than null, so that a tab change before the first load finds
    /// something to show.
    /// </summary>
    private PresentLists lists = new([], 0, PresentFilter.Nothing);

    public MypagePresentBox()
    {
        Fill();
        isViewHeader = isViewFotter = false;

        frame = Add(new ListFrame("プレゼント", OnTapBack, "期限なし", "期限あり", "受取履歴") { TabChanged = OnChangeTab });
        textSort = frame.Tools.Add(new Label("", TextStyles.Small.In(Palette.Violet)));
        frame.Tools.Add(new GameButton("並びかえ・しぼりこみ", ButtonTone.Indigo, OnTapSort) { Size = new(284, 64) });
        rect = frame.AddList(new ReuseScrollPresentBox(OnTapGet));
        btnGets = frame.AddAction("まとめて うけとる", OnTapGets, $"いちどに {PresentLists.MostAtOnce}件まで うけとれます");
        limitAlart = frame.Tabs.GetTabObject((int)TabId.ListLimited).tab.Add(new Sprite("icon_clock")
        {
            Anchor = Corner.TopLeft,
            Position = new(18, -6),
            Size = new(34, 34),
            Order = 1,
            Children = [new NotificationAnim()],
        });
    }

    private TabId Current => (TabId)frame.Tab;

    public override IEnumerator IEOnLoading()
    {
        // The rows must be there before LoadingEx sorts them, and the sorted lists before a tab is
        // picked by its count.
        yield return IECallAPIGetList();
        LoadingEx();

        // The first tab that has anything.
        var tab = Enum.GetValues<TabId>().FirstOrDefault(id => lists.GetItemCount(id, isShown: false) > 0);
        // If every tab is empty, FirstOrDefault yields the enum's zero value, and so the first
        // tab.
        frame.Tabs.SelectTab((int)tab);
    }

    private static void OnTapBack() => SceneInitializeMypage.OpenMenu(SceneInitializeMypage.MenuIndex.Mypage_00_Top);

    private IEnumerator IECallAPIGetList()
        => StaticAPI.IEGetPresentList(this, data => list_presents = ReuseScrollPresentBoxData.ReadAll(data));

    /// <summary>Sorts the presents into their tabs, by the stored order and filter.</summary>
    private void LoadingEx()
    {
        var filter = PresentFilter.Stored;
        // The current time is passed in because deadlines count when presents are sorted into
        // tabs.
        lists = new PresentLists(list_presents, UnixDatetime.Now, filter);
        textSort.Text = filter.isNewestFirst ? "新しい順" : "古い順";
        limitAlart.IsActive = lists.isLimitAlart;
        frame.Badges[(int)TabId.ListEternal].Count = lists.GetItemCount(TabId.ListEternal, isShown: false);
        frame.Badges[(int)TabId.ListLimited].Count = lists.GetItemCount(TabId.ListLimited, isShown: false);
    }

    private void OnChangeTab()
    {
        var isHistory = Current == TabId.ListHistory;
        // Counts without regard to the filter, unlike CellData below. Hence a tab with 5 presents
        // that all fail the filter says that 5 have arrived, and its empty text blames the filter.
        var number = lists.GetItemCount(Current, isShown: false);

        rect.CellData = lists[Current];
        // A single present has its own button, so receiving together is offered from two on.
        btnGets.IsActive = !isHistory && number > 1;
        frame.Heading = number == 0 ? "" : isHistory ? $"{number}件 うけとりました" : $"{number}件 とどいています";
        frame.EmptyText = rect.CellData.Count > 0 ? null
            : isHistory ? "うけとった プレゼントは\nまだ ありません"
            : number > 0 ? "しぼりこみに あう\nプレゼントは ありません"
            : "いまは なにも\nとどいていません";
    }

    /// <summary>
    /// Only this way of receiving keeps the scroll position; receiving together goes back to the
    /// head of the list.
    /// </summary>
    private void OnTapGet(ReuseScrollPresentBoxItem cell) => this.RunGuarded(IECallAPIGet([cell.present_id], [], new KeptScroll(rect)));

    private void OnTapGets()
    {
        // One moment serves both calls, so a present whose deadline passes in between isn't judged
        // differently by them.
        var now = UnixDatetime.Now;
        var full = PresentLists.WithoutRoom(list_presents, Current, now);
        this.RunGuarded(IECallAPIGet(PresentLists.GetPresentIds(list_presents, Current, now), [.. full], place: null));
    }

    /// <param name="ids">What the player wants to receive.</param>
    /// <param name="full">What is left out, since there is no room for it.</param>
    /// <param name="place">Where the list stands afterwards, if not at its head.</param>
    private IEnumerator IECallAPIGet(List<int> ids, List<ReuseScrollPresentBoxData> full, KeptScroll? place)
    {
        // With nothing to ask for, no request is sent; the popup names what has no room, if
        // anything.
        if (ids.Count == 0)
        {
            var reasons = PopupPresentBox.TellFull(full).Prepend("受け取れるプレゼントがありません。");
            PopupManager.instance?.OpenSimple(string.Join('\n', reasons), "一括受け取り");
            yield break;
        }

        // Holds unless the reply carries code 0, so a failed request is reported as refused and
        // goes through the same popup.
        var receipt = PresentReceipt.Refused;

        yield return StaticAPI.IEGetPresent(this, ids, (data, code) =>
        {
            receipt = code == 0 ? PresentReceipt.Read(data, ids.Count) : receipt;
            UserData.SetAPIData(data);
        });

        // Adds the presents that the server found too full to those left out beforehand. This
        // needs the rows as they were before the list is fetched again.
        full.AddRange(list_presents.Where(row => receipt.Full.Contains(row.present_id)));

        // Only the new list tells how much of a present had room.
        if (receipt.IsAnyRefused)
            yield return IECallAPIGetList();

        var popup = PopupManager.Show<PopupPresentBox>();
        // The rows move to the history before the popup opens its contents, but the tabs on screen
        // change only at Refresh, after it is closed.
        popup.Setup(RemovePresentList(receipt.Received), receipt, full);
        yield return popup.Closed;

        Refresh();
        // Comes after Refresh, which assigns the list anew and would otherwise undo the restored
        // position.
        place?.Restore(rect);
    }

    /// <summary>Moves presents to the history, and returns what was in them.</summary>
    private List<ReuseScrollPresentBoxData.Item> RemovePresentList(IReadOnlySet<int> ids)
    {
        var now = UnixDatetime.Now;
        // Setting the receipt date is what marks a row as history. A new list with copied rows
        // replaces the old one, and rows not received are carried over as they are.
        list_presents = list_presents.ConvertAll(row => ids.Contains(row.present_id) ? row with { get_date = now } : row);
        return PresentLists.Merge(list_presents.Where(row => ids.Contains(row.present_id)).Reverse());
    }

    /// <summary>
    /// A new order or filter is stored first, since LoadingEx reads it from there. The presents
    /// already loaded are sorted again without a request.
    /// </summary>
    private void OnTapSort() => PopupManager.Show<PopupPresentBoxSort>().Setup(PresentFilter.Stored, filter =>
    {
        PresentFilter.Stored = filter;
        Refresh();
    });

    private void Refresh()
    {
        // Rebuilding the lists alone wouldn't reach the screen: OnChangeTab is what assigns the
        // scroller's data, so the current tab is selected once more.
        LoadingEx();
        frame.Tabs.SelectTab(frame.Tab);
    }
}
