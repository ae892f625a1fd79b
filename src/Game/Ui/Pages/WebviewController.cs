using System.Collections;
using Vivevu.Api;
using Vivevu.Assets;
using Vivevu.Assets.Tables;
using Vivevu.Engine;

namespace Vivevu.Ui.Pages;

/// <summary>Shows pages of the server within its rectangle, follows their links and sends their forms.</summary>
public sealed class WebviewController : Node
{
    private const float BarRoom = 20;

    private readonly PageView view;
    private readonly Stack<(WebPage Page, Vector2 Place)> history = new();
    private PageSource? source;
    private WebPage? page;
    private bool isPreload;
    private int loads;

    public WebviewController(Vector2 size)
    {
        Size = size;
        Children =
        [
            view = new PageView(size - new Vector2(BarRoom, 0))
            {
                Anchor = Corner.Left,
                Pivot = Corner.Left,
                LinkTapped = Follow,
                FormSent = Send,
                IsActive = false,
            },
            new GameScrollbar(size.Y) { Anchor = Corner.Right, Pivot = Corner.Right, View = view },
        ];
    }

    /// <summary>The page with which the view opens. Nothing outside its folder can be reached from there.</summary>
    public string? pathOrUrl { get; set; }

    /// <summary>The page lies in the game's own package, and <see cref="pathOrUrl"/> is its path there.</summary>
    public bool isStreamingLoad { get; init; }

    /// <summary>Gets the message of each page that has one, as soon as the page shows.</summary>
    public Action<string>? callbackToWabpage { get; set; }

    public Action? onCloseWebview { get; set; }

    /// <summary>Another page shows.</summary>
    public Action<WebPage>? Changed { get; set; }

    /// <summary>The first page didn't come.</summary>
    public Action? Failed { get; set; }

    public bool CanGoBack => history.Count > 0;

    /// <summary>The height that a short page leaves empty; 0 without a page.</summary>
    public float RoomBelowPage => page is null ? 0 : Math.Max(Size.Y - view.Content.Size.Y, 0);

    /// <summary>Loads a page, unless that was done ahead, and shows it.</summary>
    public void OpenWebview(string? address = null)
    {
        if (!isPreload)
            LoadWebviewEx(address ?? pathOrUrl);

        isPreload = false;
        SetEnableWebview(true);
    }

    /// <summary>Loads a page ahead of its showing.</summary>
    public void PreLoad(string? address = null) => isPreload = LoadWebviewEx(address ?? pathOrUrl);

    /// <summary>Shows the page with which the server answers a form.</summary>
    public void OpenWebviewForm(string address, IEnumerable<KeyValuePair<string, string>> fields)
    {
        Begin(address, static start => new PageSource(start) { EchoesHeaders = start.Host != new Uri(Urls._home).Host }, Post, isForm: true);
        SetEnableWebview(true);

        Task<WebPage> Post(PageSource from, Uri start) => from.Send(start, isPost: true, fields);
    }

    /// <summary>Shows HTML that has come on another way.</summary>
    /// <param name="url">Where its links and pictures are looked for.</param>
    /// <param name="header">Goes with all that the page asks for.</param>
    public void OpenWebviewHTML(string url, string html, IReadOnlyDictionary<string, string>? header = null)
    {
        CloseView();
        var address = new Uri(url);
        source = view.Source = new PageSource(address) { Headers = header };
        Show(PageReader.Read(html, address, source.MayReach));
        SetEnableWebview(true);
    }

    public void SetEnableWebview(bool isView) => view.IsActive = isView;

    /// <summary>Takes the page away. What is still on its way is dropped.</summary>
    public void CloseWebview()
    {
        CloseView();
        onCloseWebview?.Invoke();
    }

    public void GoBack()
    {
        if (!history.TryPop(out var last))
            return;

        loads++;
        Show(last.Page);
        view.Content.Position = last.Place;
    }

    protected override void OnDisabled() => CloseView();

    private void CloseView()
    {
        loads++;
        isPreload = false;
        page = null;
        history.Clear();
        view.Clear();
        SetEnableWebview(false);
    }

    private bool LoadWebviewEx(string? address)
    {
        if (isStreamingLoad && !string.IsNullOrEmpty(address))
            address = new Uri(Path.GetFullPath(Path.Combine(AppPackage.Folder, address))).AbsoluteUri;

        return Begin(address, start => new PageSource(start) { IsPackaged = isStreamingLoad }, static (from, start) => from.Get(start));
    }

    private bool Begin(string? address, Func<Uri, PageSource> open, Func<PageSource, Uri, Task<WebPage>> ask, bool isForm = false)
    {
        CloseView();

        if (!Uri.TryCreate(address, UriKind.Absolute, out var start))
        {
            Faults.Report("WebView Error - Path or URL is Null");
            Failed?.Invoke();
            return false;
        }

        source = view.Source = open(start);
        Run(IELoad(source => ask(source, start), isForm));
        return true;
    }

    private void Follow(Uri address) => Run(IELoad(source => source.Get(address)));

    private void Send(PageForm form)
    {
        var fields = form.Read();
        Run(IELoad(source => source.Send(form.Address, form.IsPost, fields), isForm: true, fields));
    }

    private IEnumerator IELoad(
        Func<PageSource, Task<WebPage>> ask, bool isForm = false, IReadOnlyList<KeyValuePair<string, string>>? sent = null)
    {
        // The back key may leave a page that is slow to come, but not a form whose answer is due.
        Action<bool> showSign = isForm ? static isOn => API.SetViewConnecting(isOn) : API.SetViewPageLoading;
        var number = ++loads;
        var from = source!;
        var loading = Task.Run(() => ask(from)).Counted();
        view.IsTouchable = false;
        showSign(true);

        try
        {
            while (number == loads && !loading.IsCompleted)
                yield return null;
        }
        finally
        {
            showSign(false);
            view.IsTouchable = true;
        }

        // The player may have gone back or closed the page meanwhile.
        if (number == loads)
            Finish(loading, sent);
    }

    private void Finish(Task<WebPage> loading, IReadOnlyList<KeyValuePair<string, string>>? sent)
    {
        if (loading.IsCompletedSuccessfully)
        {
            // From the answer to a form there is no way back into it.
            if (sent is not null)
                history.Clear();
            else if (page is not null)
                history.Push((page, view.Content.Position));

            FillAgain(loading.Result, sent ?? []);
            Show(loading.Result);
            return;
        }

        PageSource.LogFailure("The page failed.", loading);

        // What the player has filled in stays, to be sent again.
        if (page is null)
            Failed?.Invoke();
        else
            PopupManager.instance?.OpenSimple(TextTable.Get("www_error_net"), TextTable.Get("www_error_title"));
    }

    /// <summary>A form that comes back with a complaint keeps what was written, but for passwords.</summary>
    private static void FillAgain(WebPage next, IReadOnlyList<KeyValuePair<string, string>> sent)
    {
        foreach (var field in next.Blocks.OfType<PageField>().Where(static field => field.Kind != PageFieldKind.Secret))
        {
            if (sent.FirstOrDefault(old => old.Key == field.Name) is { Value: { } value })
                field.Form.Set(field.Name, () => value);
        }
    }

    private void Show(WebPage next)
    {
        page = next;
        view.Show(next);
        Changed?.Invoke(next);

        if (next.Message is { } message)
            callbackToWabpage?.Invoke(message);
    }
}
