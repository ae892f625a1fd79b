/*
 * Plays the part of the game towards a server: it seals a JSON body, adds the signed headers,
 * posts it and hands back status and text. All calls end in SendText; Send builds its JSON, Ask
 * also demands status OK and parses the reply, and Data and Code pick one part of that. Begin must
 * come first for calls that need a player, since it fills Id and Key, which go out with each later
 * request.
 */
using System.Net;
using System.Text.Json.Nodes;
using Vivevu.Rules;
using Vivevu.Rules.Wire;

namespace Vivevu.Tests.Server;

/// <summary>Sends requests as the game does, and can be made to send faulty ones.</summary>
public sealed class Caller(string address, HttpMessageHandler? handler = null) : IDisposable
{
    /// <summary>
    /// The seal is made from the current settings, so the server under test must use the same
    /// request settings to accept its hashes.
    /// </summary>
    private static readonly RequestSeal seal = new(Settings.Current.Request);

    /// <summary>
    /// HttpClient disposes its handler too, so a handler passed in ends with this caller.
    /// </summary>
    private readonly HttpClient web = new(handler ?? new SocketsHttpHandler());

    /// <summary>
    /// Stays 0, with an empty Key, until Begin has its reply; the Init call itself goes out that
    /// way. Tests set both to pose as another player.
    /// </summary>
    public long Id { get; set; }

    public string Key { get; set; } = "";

    /// <summary>Creates a player, whom all later calls come from.</summary>
    public static Caller Begin(TestServer server, string device = "device") => Begin(server.Address, device);

    public static Caller Begin(string address, string device = "device")
    {
        var caller = new Caller(address);
        var data = caller.Ask(
            CallNames.Init, new() { ["device_id"] = device, ["os_type"] = 0, ["user_status"] = 0, ["push_token"] = "" })["data"]!;
        caller.Id = (long)data["user"]!["user_id"]!;
        caller.Key = (string)data["key"]!;
        return caller;
    }

    /// <summary>The reply to a call that the server takes.</summary>
    public JsonObject Ask(string name, JsonObject? values = null, string? request = null)
    {
        var (status, body) = Send(name, values, request);
        // This looks at the HTTP status only. A call refused by the rules of the game still
        // arrives as OK, with a returnCode other than 0 that Code can read.
        Assert.That(status, Is.EqualTo(HttpStatusCode.OK), name);
        return JsonNode.Parse(body)!.AsObject();
    }

    public JsonNode Data(string name, JsonObject? values = null) => Ask(name, values)["data"]!;

    /// <summary>Plays a stage from start to result.</summary>
    public JsonObject ClearStage(int stage, int stars = 1, int score = 1000, params int[] items)
        => Ask(CallNames.InGameClear, Result(Start(), stage, stars, score, items));

    /// <summary>Starts a play, and returns its key.</summary>
    public string Start(int mode = 0) => (string)Data(CallNames.InGameStart, new() { ["mode"] = mode })["ingame_key"]!;

    /// <summary>
    /// The key must come from Start. Each item counts as used once, so an item given twice makes
    /// two entries.
    /// </summary>
    public static JsonObject Result(string key, int stage, int stars, int score, params int[] items) => new()
    {
        ["clear_flag"] = 0,
        ["score1"] = score,
        ["bubble1"] = 40,
        ["skill1"] = 1,
        ["ingame_key"] = key,
        ["use_item_list"] = new JsonArray([.. items.Select(item => new JsonObject { ["item_id"] = item, ["num"] = 1 })]),
        ["stage_id"] = stage,
        ["clear_level"] = stars,
        ["high_score"] = score,
        ["ivent_id"] = 0,
    };

    public int Code(string name, JsonObject? values = null, string? request = null) => (int)Ask(name, values, request)["returnCode"]!;

    public (HttpStatusCode Status, string Body) Send(
        string name, JsonObject? values = null, string? request = null, Action<HttpRequestMessage>? spoil = null)
        => SendText(name, (values ?? []).ToJsonString(), request, spoil);

    /// <summary>
    /// Takes the JSON as text, so that tests can send what a JsonObject wouldn't produce.
    /// </summary>
    public (HttpStatusCode Status, string Body) SendText(
        string name, string json, string? request = null, Action<HttpRequestMessage>? spoil = null)
    {
        var body = seal.Close(json);
        var time = DateTimeOffset.UtcNow.ToUnixTimeSeconds().ToString();
        // The order matters: the hash is taken over the sealed body, and the header hash below in
        // turn covers time, user id and this body hash.
        var bodyHash = seal.HashBody(body);

        using var message =
            new HttpRequestMessage(HttpMethod.Post, address + ApiAddress.Prefix + name) { Content = new StringContent(body) };
        message.Headers.Add(RequestHeaders.Time, time);
        message.Headers.Add(RequestHeaders.User, $"{Id}");
        message.Headers.Add(RequestHeaders.UserKey, Key);
        message.Headers.Add(RequestHeaders.BodyHash, bodyHash);
        message.Headers.Add(RequestHeaders.HeaderHash, seal.HashHeaders(time, $"{Id}", bodyHash));
        // A new id marks a new request; passing the same one again makes the call a repeat.
        message.Headers.Add(RequestHeaders.Request, request ?? Guid.NewGuid().ToString("N"));
        // Runs after all hashes are set, so whatever it changes no longer fits them.
        spoil?.Invoke(message);

        using var answer = web.Send(message);
        using var reader = new StreamReader(answer.Content.ReadAsStream());
        return (answer.StatusCode, reader.ReadToEnd());
    }

    public void Dispose() => web.Dispose();
}
