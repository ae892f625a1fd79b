using System.Collections;
using System.Globalization;
using System.Net;
using System.Net.Http.Headers;
using System.Text;
using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules;
using Vivevu.Rules.Features;
using Vivevu.Rules.Wire;

namespace Vivevu.Api;

/// <summary>The only way to the game server: sends requests, waits for their replies, and offers to try again.</summary>
public sealed partial class API : Singleton<API>
{
    private static readonly Vector2 cornerOfIndicator = new(-250, -580);

    private readonly HttpClient client = new() { Timeout = Timeout };
    private readonly RequestSeal seal = new(Settings.Current.Request);
    private int connectionCount;
    private int pageCount;

    // The failed requests that the open retry popup asks about.
    private List<Data>? failed;

    public API() => isDontDestroy = true;

    public static TimeSpan Timeout { get; } = TimeSpan.FromSeconds(30);

    public static bool isConnection => instance is { connectionCount: > 0 };

    /// <summary>A reply may still come: a request is on its way, or the player is being asked whether to send it again.</summary>
    public static bool IsReplyDue
        => isConnection || (instance is { failed: { } requests, Dialogs.IsOpen: true } && requests.Exists(request => request.obj.IsLive));

    public required IPlayerDialogs Dialogs { get; init; }

    /// <summary>Shows (true) and hides the sign that a request is on its way.</summary>
    public Action<bool>? uxConnecting { get; set; }

    public Node? ConnectSizeControl { get; set; }

    /// <summary>Whether the sign has to make room for something in the middle of the screen.</summary>
    public Func<bool>? IsMiddleTaken { get; set; }

    /// <summary>Seconds of unscaled game time for which every reply is held back, to try a screen on a slow connection.</summary>
    public float ReplyDelay { get; set; }

    /// <summary>The next call reaches the server but its reply is thrown away, to try a screen on a line that breaks.</summary>
    public bool LosesNextReply { get; set; }

    /// <summary>Sends a request. The routine ends with its first try; there is none if nothing was sent.</summary>
    public static Routine? Connection(
        Node obj, string? url, HTTP method, IReadOnlyDictionary<string, object?>? datas,
        Action<string, Data>? success, Action<string>? failuer = null, Action? timeout = null,
        bool isCallDefaultFailuer = true, bool isCallDefaultTimeout = true)
    {
        if (string.IsNullOrEmpty(url))
            return null;

        return Begin(new Data
        {
            obj = obj,
            url = url,
            method = method,
            datas = datas,
            success = success,
            failuer = failuer,
            timeout = timeout,
            isCallDefaultFailuer = isCallDefaultFailuer,
            isCallDefaultTimeout = isCallDefaultTimeout,
        });
    }

    /// <summary>Sends a request, or sends it again.</summary>
    public static void ConnectionEx(Data? data) => Begin(data);

    public static void ConnectionRetry(Data data) => ConnectionEx(data);

    /// <summary>Counts a request in or out; the sign shows from the first to the last. Turn logs go unseen, and notices are pages.</summary>
    public static void SetViewConnecting(bool enable, Data? data = null)
    {
        if (data?.url == Urls.api_info_trovel_list || data?.url == Urls.api_info_trovel_detail)
            SetViewPageLoading(enable);
        else if (instance is { } api && data?.url != Urls.api_pazzle_log)
            api.Count(ref api.connectionCount, enable);
    }

    /// <summary>The same for a page. While one loads, the player can leave it by the back key too.</summary>
    public static void SetViewPageLoading(bool enable)
    {
        if (instance is { } api)
            api.Count(ref api.pageCount, enable);
    }

    public static void ErrorNetwork(Data data) => instance?.OfferRetry(data, "www_error_net");

    public static void ErrorTimeout(Data data) => instance?.OfferRetry(data, "www_error_time");

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        client.Dispose();
    }

    private void Count(ref int count, bool enable)
    {
        if (enable && ConnectSizeControl is { } control)
            control.Position = IsMiddleTaken?.Invoke() == true ? cornerOfIndicator : Vector2.Zero;

        count = Math.Max(0, count + (enable ? 1 : -1));

        if (connectionCount + pageCount == (enable ? 1 : 0))
            uxConnecting?.Invoke(enable);
    }

    private static Routine? Begin(Data? data)
    {
        // A retry can come from a popup that outlived the scene which asked.
        if (instance is not { } api || data is not { obj.IsLive: true })
            return null;

        try
        {
            KeepPlayEnd(data);
            return data.obj.Run(api.IEConnection(data, data.datas is null ? null : JsonDictMapper.ToJson(data.datas)));
        }
        catch (FormatException error)
        {
            api.Dialogs.SystemError(error);
            return null;
        }
    }

    private IEnumerator IEConnection(Data data, string? json)
    {
        var request = CreateWebRequest(data, json);
        SetViewConnecting(true, data);
        var isCounted = true;

        try
        {
            // Even the start of an exchange takes a good part of a frame.
            var exchange = Task.Run(() => Exchange(request)).Counted();

            // At least one frame passes, also when the server is quicker than that.
            do
                yield return null;
            while (!exchange.IsCompleted);

            if (ReplyDelay > 0)
                yield return Wait.RealSeconds(ReplyDelay);

            if (LosesNextReply)
                (LosesNextReply, exchange) = (false, Task.FromResult(new Outcome(Outcome.Unreachable, "The reply was lost.")));

            CountOut();
            Finish(data, exchange);
        }
        finally
        {
            // A scene that closes takes its requests along.
            CountOut();
        }

        void CountOut()
        {
            if (isCounted)
                SetViewConnecting(false, data);

            isCounted = false;
        }
    }

    private HttpRequestMessage CreateWebRequest(Data data, string? json)
    {
        if (data.method == HTTP.GET)
            return new HttpRequestMessage(HttpMethod.Get, data.url);

        if (data.method != HTTP.POST)
            throw new NotSupportedException("Error : HTTP method not support!");

        if (json is null)
            return new HttpRequestMessage(HttpMethod.Post, data.url) { Content = new FormUrlEncodedContent([new("method", "POST")]) };

        var body = seal.Close(json);
        var time = UnixDatetime.Now.ToString(CultureInfo.InvariantCulture);
        var id = UserData.user_id.ToString(CultureInfo.InvariantCulture);
        var bodyHash = seal.HashBody(body);

        var request = new HttpRequestMessage(HttpMethod.Post, data.url) { Content = new ByteArrayContent(Encoding.ASCII.GetBytes(body)) };
        request.Content.Headers.ContentType = new MediaTypeHeaderValue("application/json");
        request.Headers.Add(RequestHeaders.Time, time);
        request.Headers.Add(RequestHeaders.User, id);
        request.Headers.Add(RequestHeaders.UserKey, SystemFileUser.instance.GetData<string>(SystemFileUser.Keys.User_Key));
        request.Headers.Add(RequestHeaders.BodyHash, bodyHash);
        request.Headers.Add(RequestHeaders.HeaderHash, seal.HashHeaders(time, id, bodyHash));
        request.Headers.Add(RequestHeaders.Request, data.id);
        return request;
    }

    private async Task<Outcome> Exchange(HttpRequestMessage request)
    {
        try
        {
            using var sent = request;
            using var response = await client.SendAsync(sent).ConfigureAwait(false);
            return new Outcome((int)response.StatusCode, await response.Content.ReadAsStringAsync().ConfigureAwait(false));
        }
        catch (OperationCanceledException)
        {
            return new Outcome(Outcome.TimedOut, "timeout");
        }
        catch (Exception error) when (error is HttpRequestException or IOException)
        {
            return new Outcome(Outcome.Unreachable, error.GetBaseException().Message);
        }
    }

    private void Finish(Data data, Task<Outcome> exchange)
    {
        try
        {
            switch (exchange.GetAwaiter().GetResult())
            {
                case { Status: 200 } reply:
                    data.success?.Invoke(reply.Text, data);

                    // Not before the reply was read: it can be the login page of a strange network.
                    ForgetPlayEnd(data);
                    break;

                case { Status: Outcome.TimedOut }:
                    Faults.Warn($"{data.url} took too long.");
                    data.timeout?.Invoke();

                    if (data.isCallDefaultTimeout)
                        ErrorTimeout(data);

                    break;

                case { Status: (int)HttpStatusCode.Unauthorized or (int)HttpStatusCode.Gone } refusal:
                    Faults.Warn($"{data.url} was refused: the account isn't there, or has moved to another device.");
                    data.failuer?.Invoke(refusal.Status.ToString(CultureInfo.InvariantCulture));

                    if (data.isCallDefaultFailuer)
                        Dialogs.LostAccount(refusal.Status == (int)HttpStatusCode.Gone ? LoginCode.MovedAway : LoginCode.UnknownPlayer);

                    break;

                case var failure:
                    if (failure.Status == Outcome.Unreachable)
                        Faults.Warn($"{data.url} can't be reached: {failure.Text}");
                    else
                        Faults.Report($"{data.url} was answered with status {failure.Status}.");

                    data.failuer?.Invoke(
                        failure.Status == Outcome.Unreachable ? failure.Text : failure.Status.ToString(CultureInfo.InvariantCulture));

                    if (data.isCallDefaultFailuer)
                        ErrorNetwork(data);

                    break;
            }
        }
        catch (Exception error)
        {
            Dialogs.SystemError(new InvalidOperationException($"The reply to {data.url} can't be used.", error));
        }
    }

    private void OfferRetry(Data data, string message)
    {
        // Requests that are on their way together fail together, and the player answers once for all of them.
        if (failed is not null && Dialogs.IsOpen)
        {
            failed.Add(data);
            return;
        }

        var requests = failed = [data];

        if (World!.Scenes.Current == SceneName.Title)
        {
            Dialogs.RetryOrQuit(Dialogs.Text(message), Retry);
            return;
        }

        Dialogs.Selectable(
            Dialogs.Text(message),
            Dialogs.Text("www_error_title"),
            (Dialogs.Text("www_error_retry"), Retry),
            (Dialogs.Text("common_home"), () => Answer(GiveUp)),
            isCritical: true);

        void Retry() => Answer(() => requests.ForEach(ConnectionEx));

        void GiveUp()
        {
            missedReports.AddRange(requests.Where(IsTutorialReport));
            Dialogs.GoHome();
        }

        void Answer(Action choice)
        {
            if (failed == requests)
                failed = null;

            choice();
        }
    }

    private readonly record struct Outcome(int Status, string Text)
    {
        public const int Unreachable = 0;
        public const int TimedOut = -1;
    }
}
