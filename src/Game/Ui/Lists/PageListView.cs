using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>A grid that is turned page by page. It makes two pages of cells, however many there are.</summary>
public sealed class PageListView : ClipFrame
{
    private readonly Func<ListItemBase> originItem;
    private readonly Node content;
    private Node shown;
    private Node waiting;
    private bool isMove;
    private bool isInit;

    /// <param name="originItem">Makes a new cell.</param>
    public PageListView(Func<ListItemBase> originItem)
    {
        this.originItem = originItem;
        content = Add(new Node { Name = "content", Children = [shown = new Node { Name = "page" }, waiting = new Node { Name = "page" }] });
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

    public Scrollbar? scrollbar { get; init; }

    /// <summary>Turns back; switched off on the first page.</summary>
    public Button? btnLeft { get; init; }

    /// <summary>Turns on; switched off on the last page.</summary>
    public Button? btnRight { get; init; }

    public int currentPage { get; private set; }

    public int onePageItemCount => gridXCount * gridYCount;

    public float itemWidth => (Size.X / gridXCount) - borderX;

    public float itemHeight => (Size.Y / gridYCount) - borderY;

    /// <summary>Builds the cells, or builds them anew, and shows a page.</summary>
    public void Initialize(int startPage)
    {
        isInit = true;
        isMove = false;
        content.StopMotions();
        content.Position = Vector2.Zero;
        currentPage = Math.Clamp(startPage, 0, Math.Max(pageCount - 1, 0));
        Fill(shown, currentPage);
        waiting.IsActive = false;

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

        // Pages in between are passed over: the new one stands right beside the one that leaves.
        var way = new Vector2(Math.Sign(pageId - currentPage) * Size.X, 0);
        isMove = true;
        currentPage = pageId;
        OnButtonCondition();
        Fill(waiting, pageId);
        waiting.Position = way;
        content.MoveTo(-way, moveTime, easeType).Then(Settle);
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
        foreach (var item in shown.All<ListItemBase>())
            item.OnUpdateId(item.id);
    }

    public void OnChengeValueScrollbar(float value) => SetPage((int)MathF.Round(value * (pageCount - 1)));

    protected override void OnCreated()
    {
        base.OnCreated();
        btnLeft?.Clicked += OnButtonL;
        btnRight?.Clicked += OnButtonR;
    }

    private void Settle()
    {
        isMove = false;
        (shown, waiting) = (waiting, shown);
        shown.Position = content.Position = Vector2.Zero;
        waiting.IsActive = false;
    }

    private void Fill(Node sheet, int page)
    {
        sheet.IsActive = true;
        var cell = Size / new Vector2(gridXCount, gridYCount);

        for (var i = 0; i < onePageItemCount; i++)
        {
            if (i == sheet.Children.Count)
                sheet.Add(originItem()).SetArrayId(i);

            var item = (ListItemBase)sheet.Children[i];
            item.Size = new Vector2(itemWidth, itemHeight);
            item.Position = (cell * new Vector2((i % gridXCount) + 0.5f, -(i / gridXCount) - 0.5f)) + (Size * new Vector2(-0.5f, 0.5f));
            item.OnUpdateId((page * onePageItemCount) + i);
        }
    }
}
