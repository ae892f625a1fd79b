/*
 * Lays out the ranking event's main page: title, dates, own rank, day tabs and the list of
 * players. Show takes the ranking, keeps it in RankingDatas and starts a coroutine that adds the
 * rows one after another. OnClickTab marks a day and calls Show again with the kept rows, while
 * the arrows only slide the strip of tabs through MoveTabs. The event's dates and title picture
 * are read in the constructor, so both must be loaded before the page is made.
 */
using System.Collections;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules.Puzzle;
using Vivevu.Ui;

namespace Vivevu.Events;

/// <summary>The ranking, with the event's days as tabs and the player's own rank.</summary>
public sealed class EventRankingTop : EventPage
{
    private const float tab_space = 110;
    private const int TabsInView = 5;

    private readonly Label UserRank;
    private readonly ChoiceRow Tab;
    private readonly IconButton DateTabLeft;
    private readonly IconButton DateTabRight;
    private readonly ScrollColumn View;
    private readonly EmptyNotice empty;
    private readonly int tab_count;
    private RankingUserData[] RankingDatas = [];
    /// <summary>
    /// The coroutine that is filling the list, held so that a newer Show can stop it.
    /// </summary>
    private Routine? building;
    /// <summary>
    /// The day, counted from 1, whose tab stands at the left edge of the visible strip.
    /// </summary>
    private int tab_first = 1;

    public EventRankingTop(Action openMission)
    {
        var events = EventResources.instance!;
        var (start, end) = (events.GetEventStartDate(EventType.Ranking), events.GetEventEndDate(EventType.Ranking));
        // Counts calendar days with both ends included: from the evening of the 1st to the morning
        // of the 3rd makes 3 tabs. Without Date the hours would be compared, and the same event
        // would give only 2.
        tab_count = (end.Date - start.Date).Days + 1;

        Put(new Sprite(EventTitleSprite.instance?.titleSprite) { Size = new(560, 160) }, 375, 206);
        Put(new Label($"{start:yyyy年MM月dd日}~{end:yyyy年MM月dd日}", TextStyles.SmallOutlined), 375, 306);
        UserRank = Put(new Label("", TextStyles.LargeOutlined), 375, 354);
        Put(new Sprite("sheet") { Size = new(726, 660) }, 375, 720);

        // Each tab takes 110 units, the last without its gap of 8, so 7 tabs are 762 wide. The row
        // reports a choice from 0, while OnClickTab counts days from 1.
        Tab = new ChoiceRow([.. Enumerable.Range(1, tab_count).Select(day => $"{day}日目")], (tab_count * tab_space) - 8, 64)
        {
            Anchor = Corner.Left, Pivot = Corner.Left, Chosen = day => OnClickTab(day + 1),
        };

        // Cuts the strip to five tabs, 5 * 110 - 8 = 542 wide; MoveTabs slides the row beneath
        // this window.
        Put(new ClipFrame { Size = new((TabsInView * tab_space) - 8, 76), Children = [Tab] }, 375, 446);
        DateTabLeft = Put(new IconButton("arrow_left", OnClickTabLeft) { Name = "earlier" }, 58, 446);
        DateTabRight = Put(new IconButton("arrow_right", OnClickTabRight) { Name = "later" }, 692, 446);
        View = Put(new ScrollColumn(EventRankingFrame.Width, 536) { Pivot = Corner.Top }, 375, 494);
        empty = Put(new EmptyNotice("まだ だれも 記録を 出していません"), 375, 760);

        Put(new RoundButton("icon_mission", "ミッション", openMission) { Scale = new(0.88f) }, 72, 1112);
        Put(EventButtons.Rewards(), 678, 1112);

        // A ranking event has no stages.
        Put(new GameButton("あそぶ", ButtonTone.Red) { Size = new(430, 120), IsEnabled = false }, 375, 1126);
    }

    public void Show(RankingUserData[] rows)
    {
        RankingDatas = rows;
        // A player who is not among the rows sees a dash for the rank.
        UserRank.Text = $"自分の順位 {rows.FirstOrDefault(row => row.user_id == UserData.user_id)?.daily_rank.ToString() ?? "-"}位";
        empty.IsActive = rows.Length == 0;
        // The old coroutine has to stop before the list is emptied, or it would go on adding its
        // rows among the new ones.
        building?.Stop();
        View.Show([]);
        building = Run(IEViewInit());
    }

    public void OnClickTab(int day)
    {
        Tab.SelectOnly(day - 1);
        Show(RankingDatas);
    }

    public void OnClickTabLeft() => MoveTabs(-1);

    public void OnClickTabRight() => MoveTabs(1);

    protected override void OnStarted()
    {
        // A step of 0 moves nothing but sets the arrows for the first time.
        MoveTabs(0);
        OnClickTab(1);
    }

    /// <summary>
    /// Each row waits for the one before it, its unit picture included, so a long ranking appears
    /// gradually from the top.
    /// </summary>
    private IEnumerator IEViewInit()
    {
        foreach (var row in RankingDatas)
            yield return View.Items.Add(new EventRankingFrame()).IEFrameInit(row);
    }

    /// <summary>
    /// Hiding the arrows is what keeps tab_first in range. With 7 days the right arrow shows at 1
    /// and 2 and disappears at 3, where days 3 to 7 are in view and the row stands at x = (1 - 3) *
    /// 110 = -220. A slide still under way is stopped first, so that two don't pull at the row
    /// together.
    /// </summary>
    private void MoveTabs(int step)
    {
        tab_first += step;
        (DateTabLeft.IsActive, DateTabRight.IsActive) = (tab_first > 1, tab_first + TabsInView <= tab_count);
        Tab.StopMotions();
        Tab.MoveTo(new((1 - tab_first) * tab_space, 0), 0.2f, Ease.OutCubic);
    }
}
