using System.Net;
using Vivevu.Api;
using Vivevu.Engine;

namespace Vivevu.Ui.Pages;

/// <summary>Fetches pages and pictures from one folder of the server, and from nowhere else.</summary>
/// <param name="start">The page with which the popup opens; its folder is all that can be reached.</param>
public sealed class PageSource(Uri start)
{
    private const int LargestAnswer = 8 << 20;

    // A page leaves nothing on the device, and can't send the game elsewhere.
    private static readonly HttpClient client = new(new SocketsHttpHandler { AllowAutoRedirect = false, UseCookies = false })
    {
        Timeout = API.Timeout,
        MaxResponseContentBufferSize = LargestAnswer,
    };

    private static readonly string[] echoed =
    [
        "Connection", "X-Frame-Options", "X-XSS-Protection", "X-Content-Type-Options",
        "ETag", "Cache-Control", "Set-Cookie", "X-Request-Id",
    ];

    private readonly Uri folder = new(start, ".");

    /// <summary>The folder lies in the game's own package. No other source reads files of this device.</summary>
    public bool IsPackaged { get; init; }

    /// <summary>Hands some headers of the first answer back with every later request, as a support desk elsewhere expects.</summary>
    public bool EchoesHeaders { get; init; }

    /// <summary>Go with every request.</summary>
    public IReadOnlyDictionary<string, string>? Headers { get; set; }

    public bool MayReach(Uri address) => folder.IsBaseOf(address);

    public Task<WebPage> Get(Uri address) => Ask(new HttpRequestMessage(HttpMethod.Get, address));

    /// <summary>Sends what was filled in, and gives the page that answers.</summary>
    public Task<WebPage> Send(Uri address, bool isPost, IEnumerable<KeyValuePair<string, string>> fields)
    {
        if (isPost)
            return Ask(new HttpRequestMessage(HttpMethod.Post, address) { Content = new FormUrlEncodedContent(fields) });

        var query = string.Join(
            '&', fields.Select(static field => $"{Uri.EscapeDataString(field.Key)}={Uri.EscapeDataString(field.Value)}"));
        return Get(new UriBuilder(address) { Query = query }.Uri);
    }

    public async Task<byte[]> GetFile(Uri address)
    {
        using var answer = await Request(new HttpRequestMessage(HttpMethod.Get, address)).ConfigureAwait(false);
        return await answer.Content.ReadAsByteArrayAsync().ConfigureAwait(false);
    }

    /// <summary>A line that fails is bad luck; what the server lacks, or sends in a form that can't be shown, is a fault.</summary>
    public static void LogFailure(string message, Task loading)
    {
        var error = loading.Exception?.InnerException;

        if (loading.IsCanceled || error is HttpRequestException { StatusCode: null } or IOException)
            Faults.Warn($"{message}\n{error?.GetBaseException().Message}");
        else
            Faults.Report($"{message}\n{error?.GetBaseException().Message}");
    }

    private async Task<WebPage> Ask(HttpRequestMessage request)
    {
        var address = request.RequestUri!;
        using var answer = await Request(request).ConfigureAwait(false);
        return PageReader.Read(await answer.Content.ReadAsStringAsync().ConfigureAwait(false), address, MayReach);
    }

    private async Task<HttpResponseMessage> Request(HttpRequestMessage request)
    {
        using (request)
        {
            if (!MayReach(request.RequestUri!))
                throw new InvalidOperationException($"{request.RequestUri} is out of reach.");

            if (IsPackaged)
                return new HttpResponseMessage { Content = new ByteArrayContent(File.ReadAllBytes(request.RequestUri!.LocalPath)) };

            foreach (var (name, value) in Headers ?? new Dictionary<string, string>())
                request.Headers.TryAddWithoutValidation(name, value);

            var answer = await client.SendAsync(request).ConfigureAwait(false);

            if (EchoesHeaders)
                Headers ??= echoed.Where(answer.Headers.Contains)
                    .ToDictionary(name => name, name => answer.Headers.NonValidated[name].ToString());

            if (answer.StatusCode == HttpStatusCode.OK)
                return answer;

            answer.Dispose();
            throw new HttpRequestException($"{request.RequestUri} answers {(int)answer.StatusCode}.", null, answer.StatusCode);
        }
    }
}
