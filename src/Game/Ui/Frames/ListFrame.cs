using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>
/// All of a list screen but its rows: background, title bar, a sheet of paper with or without tabs, a line above the list,
/// the notice for an empty list, and the bar with the main action.
/// </summary>
/// <example>
/// <code>
/// frame = Add(new ListFrame("プレゼント", OnTapBack, "期限なし", "期限あり") { TabChanged = ShowTab });
/// list = frame.AddList(new PresentList());
/// frame.AddAction("まとめて うけとる", ReceiveAll);
/// </code>
/// </example>
public sealed class ListFrame : Node
{
    private const float HeadHeight = 92;

    private readonly TabbedSheet sheet;
    private readonly Label heading;
    private readonly EmptyNotice empty;

    public ListFrame(string title, Action back, params IReadOnlyList<string> tabs)
    {
        Fill();
        Children =
        [
            new Backdrop("background_menu"),
            sheet = new TabbedSheet(tabs),
            TitleBar = new TitleBar(title, back),
        ];

        heading = Paper.Add(new Label("", TextStyles.Note) { Anchor = Corner.TopLeft, Pivot = Corner.Left, Position = new(28, -50) });
        Tools = Paper.Add(new Row { Anchor = Corner.TopRight, Pivot = Corner.Right, Position = new(-24, -50), Spacing = 12 });
        empty = Paper.Add(new EmptyNotice("") { Position = new(0, 120), IsActive = false });
    }

    public TitleBar TitleBar { get; }

    public Sprite Paper => sheet.Paper;

    public TabSystem Tabs => sheet.Tabs;

    /// <summary>The number of the chosen tab.</summary>
    public int Tab => Math.Max(Tabs.currentId, 0);

    /// <summary>Runs at each choice of a tab, the first one too.</summary>
    public Action? TabChanged
    {
        init => Tabs.onChangeTab = value;
    }

    /// <summary>One for each tab.</summary>
    public IReadOnlyList<Badge> Badges => sheet.Badges;

    /// <summary>The text at the left above the list, such as how many rows it has.</summary>
    public string Heading
    {
        set => heading.Text = value;
    }

    /// <summary>Small things at the right above the list, such as a sort button.</summary>
    public Row Tools { get; }

    /// <summary>What a resident says in place of the rows; null while there are rows.</summary>
    public string? EmptyText
    {
        set => (empty.IsActive, empty.Text) = (value is not null, value ?? "");
    }

    /// <summary>Lets a list fill the paper; without <paramref name="hasHead"/> it covers the line of heading and tools too.</summary>
    public T AddList<T>(T list, bool hasHead = true)
        where T : Node
    {
        Paper.Add(list).Fill();
        list.OffsetMin = new(0, TabbedSheet.Overhang);
        list.OffsetMax = new(0, hasHead ? -HeadHeight : -14);
        return list;
    }

    /// <summary>Adds a list for a few rows, which are all made at once.</summary>
    public ScrollColumn AddRows(bool hasHead = true)
    {
        var list = AddList(new ScrollColumn(Paper.SizeDelta.X, maxHeight: 0), hasHead);
        list.Items.Padding = new(0, 0, 4, 24);
        return list;
    }

    /// <summary>
    /// Adds the bar with the main button. The list runs on below it, so it needs <see cref="ActionBar.Height"/> of padding.
    /// </summary>
    public ActionBar AddAction(string text, Action clicked, string hint = "") => Add(new ActionBar(text, clicked) { Hint = hint });
}
