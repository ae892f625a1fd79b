/*
 * Builds the POST message for one call, with the body closed and the headers hashed by the same
 * seal. The steps depend on each other: the body is closed first, its hash is taken from the
 * closed text, and the header hash includes that body hash. The caller sends the message.
 */
using System.Text.Json.Nodes;
using Vivevu.Rules;
using Vivevu.Rules.Wire;

namespace Vivevu.Play;

/// <summary>A sealed call to a server that is sent without a running game.</summary>
internal static class BareRequest
{
    public static HttpRequestMessage For(string server, string name, JsonObject values, long user = 0, string key = "")
    {
        var seal = new RequestSeal(Settings.Current.Request);
        var body = seal.Close(values.ToJsonString());
        var hash = seal.HashBody(body);

        var request = new HttpRequestMessage(HttpMethod.Post, server + ApiAddress.Prefix + name) { Content = new StringContent(body) };
        request.Headers.Add(RequestHeaders.Time, "0");
        request.Headers.Add(RequestHeaders.User, $"{user}");
        request.Headers.Add(RequestHeaders.UserKey, key);
        request.Headers.Add(RequestHeaders.BodyHash, hash);
        // Hashes the same time, user and body hash that go out as headers above; change a value in
        // both places or the two disagree.
        request.Headers.Add(RequestHeaders.HeaderHash, seal.HashHeaders("0", $"{user}", hash));
#pragma warning disable RS0030 // A request id must never come twice.
        request.Headers.Add(RequestHeaders.Request, Guid.NewGuid().ToString("N"));
#pragma warning restore RS0030
        return request;
    }
}
