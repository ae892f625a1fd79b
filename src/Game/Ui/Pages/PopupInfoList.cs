/*
 * Switches one popup between a list of notices and the page of a single one. OpenMenu makes each
 * switch: it counts up the screen number, empties the list, closes the web view and starts the
 * routine that asks the server. The routine keeps the number it was started with and drops its
 * answer if the number has moved on. Rows come from a pool and report a tap through OnButtonInfo;
 * a notice's HTML goes to the web view inherited from PopupWebview.
 */
using System.Collections;
using Vivevu.Api;
using Vivevu.Assets;
using Vivevu.Engine;

namespace Vivevu.Ui.Pages;

/// <summary>The notices: a list with the newest on top, and each notice's own page.</summary>
[Template("Menu_Info")]
public sealed class PopupInfoList : PopupWebview
{
    private const float Header = 118;

    private readonly ObjectPool pool;
    private readonly ScrollView list;
    private readonly Node detail;
    private readonly Label labelTitle;
    private readonly Label labelDate;
    private readonly AssetBundleContents_Image imgCategory;
    private int info_id;

    // Counts the screens shown; what was asked for on an earlier one comes too late.
    private int screen;

    public PopupInfoList()
        : base(Header)
    {
        Paper.Add(pool = new ObjectPool(() => new PopupInfoListPanel(this)));
        // The list also takes the room that the head of a notice fills in the other state: the web
        // view is 1100 - 74 - 118 - 168 = 740 high, so the list is 858.
        Paper.Add(list = new ScrollView
        {
            Anchor = Corner.Top,
            Pivot = Corner.Top,
            Position = new(0, -70),
            Size = new(PopupInfoListPanel.Width + 48, webview.Size.Y + Header),
            Content = new Column
            {
                Size = new(PopupInfoListPanel.Width + 48, 0),
                FitsHeight = true,
                Spacing = 12,
                Padding = new(0, 0, 18, 24),
            },
        });
        // Reaches from 76 to 180 below the top of the paper; the web view begins at 192.
        Paper.Add(detail = new Node
        {
            Anchor = Corner.Top,
            Pivot = Corner.Top,
            Position = new(0, -76),
            Size = new(616, Header - 14),
            Children =
            [
                imgCategory = new AssetBundleContents_Image
                {
                    Anchor = Corner.Left,
                    Position = new(48, 2),
                    Size = new(88, 88),
                    Fit = Fit.Inside,

                    // The notice before this one has left its mark here.
                    onEnabled = false,
                },
                labelTitle = new Label("", TextStyles.Body)
                {
                    Anchor = Corner.TopLeft,
                    Pivot = Corner.TopLeft,
                    Position = new(106, 0),
                    Size = new(500, 66),
                    Align = Corner.Left,
                },
                labelDate = new Label("", TextStyles.Small.In(Palette.Violet))
                {
                    Anchor = Corner.BottomLeft,
                    Pivot = Corner.BottomLeft,
                    Position = new(106, 6),
                },
                new Panel
                {
                    AnchorMin = Corner.BottomLeft,
                    AnchorMax = Corner.BottomRight,
                    SizeDelta = new(0, 3),
                    Tint = Palette.Gold * 0.6f,
                },
            ],
        });
    }

    public enum State
    {
        List,
        Detail,
    }

    public State state { get; private set; }

    /// <summary>
    /// The number must go up before the routine starts, since the routine is handed the new one.
    /// Closing the web view also clears its history, so a list never has a page to go back to.
    /// </summary>
    public void OpenMenu(State state)
    {
        this.state = state;
        screen++;
        pool.ReturnObjectAll();
        webview.CloseWebview();
        list.IsActive = state == State.List;
        detail.IsActive = state == State.Detail;
        BackButton.Text = state == State.Detail ? "もどる" : "閉じる";
        Run(state == State.Detail ? IEShowDetail(screen) : IEShowList(screen));
    }

    /// <summary>Opens one notice of the list.</summary>
    public void OnButtonInfo(int info_id)
    {
        // Set before OpenMenu, whose routine reads it. The head is emptied so that the notice
        // before doesn't stand there while the new one loads.
        this.info_id = info_id;
        labelTitle.Text = labelDate.Text = "";
        imgCategory.Source = null;
        OpenMenu(State.Detail);
    }

    protected override void OnEnabled()
    {
        // The base hides the title bar and clears its title, so both are set after it. List and
        // head stay hidden until OpenMenu chooses one.
        base.OnEnabled();
        Paper.TitleBar.Title = "お知らせ";
        Paper.TitleBar.IsActive = true;
        list.IsActive = detail.IsActive = false;
    }

    /// <summary>
    /// The base would look for an address in pathOrUrl, which this popup doesn't set. It is called
    /// one frame after the popup opens.
    /// </summary>
    protected override void OpenWebview() => OpenMenu(State.List);

    protected override void OnClosed()
    {
        // Makes an answer that is still due count as late, so that it can't fill a closed popup.
        screen++;
        pool.ReturnObjectAll();
        base.OnClosed();
    }

    // The notice's own title stands above its page.
    protected override void ShowPage(WebPage page)
    {
    }

    protected override void GoBack()
    {
        // First back through links followed within the notice, then from the notice to the list,
        // and from the list out of the popup.
        if (webview.CanGoBack || state == State.List)
            base.GoBack();
        else
            OpenMenu(State.List);
    }

    private IEnumerator IEShowList(int asked)
    {
        // Stays empty if the callback doesn't run; the list then shows no rows.
        Notice[] notices = [];
        yield return Run(StaticAPI.IEGetInfoList(this, found => notices = Notice.ReadAll(found)));

        if (asked != screen)
            yield break;

        // The list is reused and would otherwise open where it was last scrolled to.
        list.Content.Position = Vector2.Zero;

        foreach (var notice in notices)
            pool.GetObject<PopupInfoListPanel>(list.Content)!.Setup(notice);
    }

    private IEnumerator IEShowDetail(int asked)
    {
        (Notice Notice, string Html)? answer = null;
        // The callback reads info_id only when the answer comes. Another notice chosen meanwhile
        // has also raised the screen number, so a mismatched pair is dropped below.
        yield return Run(StaticAPI.IEGetInfoDetail(this, info_id, found => answer = Notice.ReadDetail(found, info_id)));

        // The pattern also fails on null, so without an answer the head stays empty and no page
        // opens.
        if (asked != screen || answer is not var (notice, html))
            yield break;

        labelTitle.Text = notice.Title;
        labelDate.Text = notice.Date;
        imgCategory.SetAssetBundle("atlas_info", notice.Icon);
        // Starts with an empty history, so the first step back leads to the list unless a link was
        // followed.
        webview.OpenWebviewHTML(Urls._home, html);
    }
}
