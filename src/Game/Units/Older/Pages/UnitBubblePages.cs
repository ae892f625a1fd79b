/*
 * Spreads units over pages of four by two cells and turns those pages. Show takes the list and
 * starts at page 0; arrows, swipes seen in Update and the owner's jumps all go through moveFast,
 * which ends in ShowPage to match arrows and dots to the page. The cells read units and SelectedId
 * from the enclosing object when they are updated, so a new selection shows only after Redraw.
 * IsLocked holds back sliding turns but not immediate jumps.
 */
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Units;

/// <summary>Units eight to a page, turned by arrows or a swipe, with a dot for each page.</summary>
public sealed class UnitBubblePages : Node
{
    private const int X_COUNT = 4;
    private const int Y_COUNT = 2;
    private const int BOX_MAX_BUBBLE = X_COUNT * Y_COUNT;
    private const int DEF_WIDTH_SIZE = 640;
    private const int DEF_HIGHT_SIZE = 340;
    private const int PAGE_ADD_X = 25;
    private const float DEF_SLIDE_X_DIFF = 10;

    private readonly PageListView view;
    private readonly IconButton left;
    private readonly IconButton right;
    private readonly Sprite pageBackground;
    /// <summary>
    /// Grows to the largest page count so far; ShowPage switches off the dots that the present list
    /// doesn't need.
    /// </summary>
    private readonly List<UnitPage> pageList = [];
    private IReadOnlyList<UnitBubbleData> units = [];
    /// <summary>
    /// Local X at which the present stroke began; null when no stroke counts.
    /// </summary>
    private float? mousePoint;

    /// <param name="tapped">Gets the unique id of a unit that was tapped.</param>
    public UnitBubblePages(Action<long> tapped)
    {
        view = new PageListView(() => new Cell(this, tapped))
        {
            Size = new(DEF_WIDTH_SIZE, DEF_HIGHT_SIZE),
            gridXCount = X_COUNT,
            gridYCount = Y_COUNT,
        };

        // A much shorter stroke than a flick turns these pages.
        view.Touch.Flicked = null;

        Children =
        [
            view,
            left = new IconButton("arrow_left", () => moveButtonClick(false)) { Name = "previous", Position = new(-250, -224) },
            right = new IconButton("arrow_right", () => moveButtonClick(true)) { Name = "next", Position = new(250, -224) },
            pageBackground = new Sprite("slot") { Position = new(0, -224) },
        ];
    }

    public long SelectedId { get; set; }

    /// <summary>No page turns.</summary>
    public bool IsLocked { get; set; }

    public bool IsTurning => view.IsTurning;

    public int nowBoxNumber => view.currentPage;

    /// <summary>The page of the partner.</summary>
    public int likiPage { get; private set; }

    public int getWidthCount() => view.pageCount;

    public IReadOnlyList<UnitBubbleData> getUserBubbleList() => units;

    /// <summary>Shows other units, from the first page.</summary>
    public void Show(List<UnitBubbleData> shown)
    {
        units = shown;
        // IndexOf gives -1 when the partner is filtered out, which Max turns into page 0. A
        // partner at index 11 is on page 11 / 8 = 1.
        likiPage = Math.Max(shown.IndexOf(UnitResources.instance!.getUserLikeUnitData()!), 0) / BOX_MAX_BUBBLE;
        // Rounds up and keeps at least one page: 0 or 8 units give 1, 9 units give 2.
        view.pageCount = (Math.Max(shown.Count - 1, 0) / BOX_MAX_BUBBLE) + 1;
        view.Initialize(0);

        while (pageList.Count < view.pageCount)
            pageList.Add(UnitResources.CreatePage(pageBackground));

        // Many dots shrink to stay between the arrows.
        pageBackground.Size = new((view.pageCount * PAGE_ADD_X) + 50, 48);
        // 14 pages are 400 wide and keep scale 1; 18 pages are 500 wide and shrink to 420 / 500 =
        // 0.84.
        pageBackground.Scale = new(Math.Min(420 / pageBackground.Size.X, 1));
        ShowPage();
    }

    public void Redraw() => view.ExcuteUpdateItems();

    public void moveButtonClick(bool next) => moveFast(nowBoxNumber + (next ? 1 : -1), immediate: false);

    /// <summary>
    /// An immediate jump starts the view afresh at the page and ignores the lock; a sliding turn is
    /// dropped while locked. ShowPage may run in both cases, as it only mirrors the page that the
    /// view reports.
    /// </summary>
    public void moveFast(int page, bool immediate)
    {
        if (immediate)
            view.Initialize(page);
        else if (!IsLocked)
            view.SetPage(page);

        ShowPage();
    }

    public override void Update(float seconds)
    {
        var pointer = World!.Input.Pointer;

        // Other frames must leave mousePoint alone, so that the start of a stroke lasts until its
        // release.
        if (!pointer.WentDown && !pointer.WentUp)
            return;

        var place = view.ToLocal(pointer.Place);
        // Tested at both ends of a stroke: it has to begin and end inside the view, unlocked and
        // with no page turning.
        var counts = !IsLocked && !IsTurning && view.Rect.Contains(place);

        // A stroke from X 100 to 88 is 12 long, which is over the needed 10, and since it went
        // left it leads to the next page.
        if (counts && pointer.WentUp && mousePoint is { } start && Math.Abs(place.X - start) >= DEF_SLIDE_X_DIFF)
            moveButtonClick(next: place.X < start);

        // Only a press that counts sets the start. A release clears it, so one press turns one
        // page at most.
        mousePoint = counts && pointer.WentDown ? place.X : null;
    }

    private void ShowPage()
    {
        (left.IsActive, right.IsActive) = (nowBoxNumber > 0, nowBoxNumber < view.pageCount - 1);

        foreach (var (page, dot) in pageList.Index())
        {
            dot.setActive(page < view.pageCount);
            dot.setState(page == nowBoxNumber);
            // Centres the row of dots: three pages stand at -25, 0 and 25. The halving is in whole
            // numbers, so two pages stand at -12 and 13.
            dot.setPosion((PAGE_ADD_X * page) - (PAGE_ADD_X * (view.pageCount - 1) / 2), 0);
        }
    }

    private sealed class Cell : ListItemBase
    {
        private readonly UnitBubblePages pages;
        private readonly UnitBubble bubble;

        public Cell(UnitBubblePages pages, Action<long> tapped)
        {
            this.pages = pages;
            bubble = UnitResources.CreateBubble(this);
            // The id is read at the tap, not here, because OnUpdate puts other units into the same
            // bubble.
            bubble.Clicked = () => tapped(bubble.data!.getUnitBubbleID());
        }

        public override void OnUpdate()
        {
            // Hides places beyond the list: with 9 units the second page shows id 8 and hides 9 to
            // 15.
            bubble.IsActive = id >= 0 && id < pages.units.Count;

            if (!bubble.IsActive)
                return;

            bubble.init(pages.units[id], list: null);
            bubble.IsChosen = pages.units[id].getUnitBubbleID() == pages.SelectedId;
        }
    }
}
