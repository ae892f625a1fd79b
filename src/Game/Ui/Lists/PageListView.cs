using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>A grid that is turned page by page. It makes two pages of cells, however many there are.</summary>
public sealed class PageListView : ClipFrame
{
    private readonly Func<ListItemBase> originItem;
    private readonly Node content;
    private readonly List<ListItemBase> items = [];
    private int startPage;
    private int? pageOfBar;
    private bool isMove;
    private bool isMoveLeft;
    private bool isInit;

    /// <param name="originItem">Makes a new cell.</param>
    public PageListView(Func<ListItemBase> originItem)
    {
        this.originItem = originItem;
        content = Add(new Node { Name = "content" });
        Touch.Flicked = direction => SetPage(currentPage - (int)direction.X);
    }

    /// <summary>Set it before <see cref="Initialize"/>.</summary>
    public int pageCount { get; set; } = 2;

    public int gridXCount { get; init; } = 4;

    public int gridYCount { get; init; } = 3;

    public float borderX { get; init; }

    public float borderY { get; init; }

    public Easing easeType { get; set; } = Ease.OutQuad;

    public float moveTime { get; set; } = 0.2f;

    public bool initOnAwake { get; init; }

    /// <summary>Shows the page and turns it. Like the buttons, it stands wherever the screen puts it.</summary>
    public Scrollbar? scrollbar { get; init; }

    /// <summary>Turns back; switched off on the first page.</summary>
    public Button? btnLeft { get; init; }

    /// <summary>Turns on; switched off on the last page.</summary>
    public Button? btnRight { get; init; }

    public int currentPage { get; private set; }

    public bool IsTurning => isMove;

    public int onePageItemCount => gridXCount * gridYCount;

    public float itemWidth => (Size.X / gridXCount) - borderX;

    public float itemHeight => (Size.Y / gridYCount) - borderY;

    /// <summary>Lays the cells out, or lays them out anew, and shows a page.</summary>
    public void Initialize(int startPage)
    {
        isInit = true;
        isMove = false;
        pageOfBar = null;
        content.StopMotions();
        content.Position = Vector2.Zero;
        this.startPage = currentPage = Math.Clamp(startPage, 0, Math.Max(pageCount - 1, 0));

        while (items.Count < 2 * onePageItemCount)
            items.Add(content.Add(originItem()));

        for (var i = 0; i < items.Count; i++)
            Place(items[i], i);

        if (scrollbar is { } bar)
        {
            bar.Part = 1f / Math.Max(pageCount, 1);
            bar.Steps = pageCount;
            bar.Changed = OnChengeValueScrollbar;
        }

        OnButtonCondition();
    }

    /// <summary>Turns to a page. While another one is being turned, nothing happens.</summary>
    public void SetPage(int pageId)
    {
        if (!isInit || isMove || pageId == currentPage || pageId < 0 || pageId >= pageCount)
            return;

        var (from, to) = (GetPos(currentPage), GetPos(pageId));
        isMove = true;
        isMoveLeft = from > to;
        currentPage = pageId;
        OnButtonCondition();
        content.Change(moveTime, share => SetPos(MathHelper.Lerp(from, to, share)), easeType).Then(ItOnComplete);
    }

    public void OnButtonL() => SetPage(currentPage - 1);

    public void OnButtonR() => SetPage(currentPage + 1);

    /// <summary>Brings the buttons and the scrollbar in line with the page.</summary>
    public void OnButtonCondition()
    {
        btnLeft?.IsEnabled = currentPage > 0;
        btnRight?.IsEnabled = currentPage < pageCount - 1;
        scrollbar?.SetQuietly(pageCount > 1 ? (float)currentPage / (pageCount - 1) : 0);
    }

    /// <summary>Lets every cell show its thing again, after the things have changed.</summary>
    public void ExcuteUpdateItems()
    {
        foreach (var item in items)
            item.OnUpdateId(item.id);
    }

    /// <summary>The last page whose place on the scrollbar a value has reached.</summary>
    public int GetPageIdInScrollbar(float value)
    {
        // A page's own place must give that page, however the division that made it was rounded.
        const float Tolerance = 0.001f;
        var last = Math.Max(pageCount - 1, 0);
        return Math.Clamp((int)((value * last) + Tolerance), 0, last);
    }

    /// <summary>Turns to the scrollbar's page: at once, or as soon as the page that is turning has come to rest.</summary>
    public void OnChengeValueScrollbar(float value)
    {
        if (isMove)
            pageOfBar = GetPageIdInScrollbar(value);
        else
            SetPage(GetPageIdInScrollbar(value));
    }

    /// <summary>Where the content stands while a page shows.</summary>
    public float GetPos(int page) => (startPage - page) * Size.X;

    /// <summary>Moves the content. Cells that are left behind come back in front, two pages further on.</summary>
    public void SetPos(float x)
    {
        content.Position = new(x, 0);
        var side = isMoveLeft ? 1 : -1;
        var margin = Math.Min((Size.X / 2) + itemWidth, Size.X);

        foreach (var item in items)
        {
            var id = item.id;

            // No cell goes before the first page.
            while ((item.Position.X + x) * side < -margin && id + (side * items.Count) >= 0)
            {
                item.Position += new Vector2(side * 2 * Size.X, 0);
                id += side * items.Count;
            }

            if (id != item.id)
                item.OnUpdateId(id);
        }
    }

    public void ItOnComplete()
    {
        isMove = false;
        var wanted = pageOfBar;
        pageOfBar = null;

        if (wanted is { } page)
            SetPage(page);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        btnLeft?.Clicked += OnButtonL;
        btnRight?.Clicked += OnButtonR;

        if (initOnAwake)
            Initialize(0);
    }

    private void Place(ListItemBase item, int slot)
    {
        var (page, onPage) = Math.DivRem(slot, onePageItemCount);
        var (row, column) = Math.DivRem(onPage, gridXCount);
        item.SetArrayId(slot);
        item.Size = new(itemWidth, itemHeight);
        item.Position = Size * new Vector2(page - 0.5f + ((column + 0.5f) / gridXCount), 0.5f - ((row + 0.5f) / gridYCount));
        item.OnUpdateId((currentPage * onePageItemCount) + slot);
    }
}
