using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;
using Vivevu.Api;
using Vivevu.Rules.Wire;

namespace Vivevu.Tests.Play;

/// <summary>Lies between game and server. Chosen calls never arrive, or only their replies get lost; all others pass.</summary>
internal sealed class BrokenLine : IDisposable
{
    private const string Any = "any";

    private readonly HttpClient web = new();
    private readonly Dictionary<string, int> counts = [];
    private readonly HashSet<(string Name, string Id)> requests = [];
    private readonly WebApplication app;
    private readonly string server = Urls._home;
    private readonly string call;
    private readonly bool isReplyLost;
    private readonly int? status;

    /// <param name="call">Such as "TutorialSet 2" for the second call of this name, or "any 1" for the first of each name.</param>
    /// <param name="status">Answers to a call that never arrives, as a proxy or a server in trouble does.</param>
    public BrokenLine(string call, bool isReplyLost, int? status = null)
    {
        (this.call, this.isReplyLost, this.status) = (call, isReplyLost, status);

        var builder = WebApplication.CreateEmptyBuilder(new());
        builder.WebHost.UseKestrelCore().UseUrls("http://127.0.0.1:0");
        app = builder.Build();
        app.Run(Pass);
        app.StartAsync().GetAwaiter().GetResult();
        Urls._home = app.Urls.First() + "/";
    }

    public bool HasFailed { get; private set; }

    /// <summary>How many requests of this name were made, each counted once however often it was sent.</summary>
    public int Requests(string name) => requests.Count(request => request.Name == name);

    public void Dispose()
    {
        app.DisposeAsync().AsTask().GetAwaiter().GetResult();
        web.Dispose();
    }

    private async Task Pass(HttpContext context)
    {
        var path = context.Request.Path.Value![1..];
        var fails = Fails(path[ApiAddress.Prefix.Length..], context.Request.Headers[RequestHeaders.Request].ToString());

        if (fails && status is { } answer)
        {
            context.Response.StatusCode = answer;
            return;
        }

        if (fails && !isReplyLost)
        {
            context.Abort();
            return;
        }

        using var request = new HttpRequestMessage(HttpMethod.Post, server + path) { Content = new StreamContent(context.Request.Body) };

        foreach (var (name, value) in context.Request.Headers.Where(header => header.Key.StartsWith("X-", StringComparison.Ordinal)))
            request.Headers.Add(name, value.ToArray());

        using var reply = await web.SendAsync(request);

        if (fails)
        {
            context.Abort();
            return;
        }

        context.Response.StatusCode = (int)reply.StatusCode;
        await reply.Content.CopyToAsync(context.Response.Body);
    }

    private bool Fails(string name, string id)
    {
        lock (counts)
        {
            requests.Add((name, id));
            var count = counts[name] = counts.GetValueOrDefault(name) + 1;
            var fails = call == $"{name} {count}" || call == $"{Any} {count}";
            HasFailed |= fails;
            return fails;
        }
    }
}
