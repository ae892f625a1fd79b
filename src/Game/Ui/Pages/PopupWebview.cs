using System.Collections;
using Vivevu.Assets;
using Vivevu.Engine;

namespace Vivevu.Ui.Pages;

/// <summary>A popup with a page of the server: <c>PopupManager.Show&lt;PopupWebview&gt;().SetWebURL(address)</c></summary>
[Template("Common_Webview", NeedsSetup = true)]
public class PopupWebview : PaperPopup
{
    private const float Height = 1100;

    // What the ribbon takes at the top, and a row of buttons at the bottom.
    private const float Top = 74;
    private const float Bottom = 168;

    private const float GuideHeight = 330;

    private readonly Figure guide;

    public PopupWebview()
        : this(header: 0)
    {
    }

    /// <param name="header">Room above the page for something else.</param>
    protected PopupWebview(float header)
        : base("", Height, 706, hasClose: false)
    {
        ShippedPictures.Use("skin_sd_0001_0001");
        Paper.Position = new(0, -24);

        Paper.Add(webview = new WebviewController(new(616, Height - Top - header - Bottom))
        {
            Anchor = Corner.Top,
            Pivot = Corner.Top,
            Position = new(8, -Top - header),
            Changed = ShowPage,
            Failed = () => objError!.IsActive = true,
        });
        Paper.Add(guide = new Figure(1) { Anchor = Corner.Bottom, Scale = new(0.72f), IsActive = false });

        Paper.Add(objError = new Node
        {
            IsActive = false,
            Children =
            [
                new Figure(1) { Position = new(0, -60), Scale = new(0.8f) },
                new Label("ページが 見つかりませんでした。\nあとで もう一度 ひらいてください。", TextStyles.Body) { Position = new(0, -140) },
            ],
        });
        Paper.Add(new IconButton("icon_close", Close) { Anchor = Corner.TopRight, Position = new(-20, -18) });
        Paper.Add(BackButton = new GameButton("閉じる", ButtonTone.Cream, GoBack)
        {
            Anchor = Corner.Bottom,
            Position = new(0, 96),
            Size = new(264, 92),
            AnswersBack = true,
        });
    }

    protected WebviewController webview { get; }

    /// <summary>Shown when there is no page to show.</summary>
    protected Node objError { get; }

    /// <summary>Leads to the page before, and out of the first one.</summary>
    protected GameButton BackButton { get; }

    /// <summary>Says which page to show; to be called right after the popup was opened.</summary>
    public void SetWebURL(string? url) => webview.pathOrUrl = url;

    public override void LateUpdate(float seconds)
    {
        // The guide stands in the middle of the paper that a short page leaves empty.
        var spare = webview.RoomBelowPage - GuideHeight;
        (guide.IsActive, guide.Position) = (spare > 0, new(0, Bottom + 20 + (spare / 2)));
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Paper.TitleBar.Title = "";
        Paper.TitleBar.IsActive = false;
        BackButton.Text = "閉じる";
        objError.IsActive = false;
    }

    protected override IEnumerator IEOpenCheck()
    {
        // Whoever opens the popup sets it up in the same frame.
        yield return null;
        OpenWebview();
        yield return Run(base.IEOpenCheck());
    }

    protected override void OnClosed()
    {
        base.OnClosed();
        CloseWebview();
    }

    protected virtual void OpenWebview()
    {
        if (string.IsNullOrEmpty(webview.pathOrUrl))
            objError.IsActive = true;
        else
            webview.OpenWebview();
    }

    protected virtual void CloseWebview() => webview.CloseWebview();

    protected virtual void ShowPage(WebPage page)
    {
        Paper.TitleBar.Title = page.Title;
        Paper.TitleBar.IsActive = page.Title.Length > 0;
        BackButton.Text = webview.CanGoBack ? "もどる" : "閉じる";
    }

    /// <summary>To the page before, or out.</summary>
    protected virtual void GoBack()
    {
        if (webview.CanGoBack)
            webview.GoBack();
        else
            Close();
    }
}
