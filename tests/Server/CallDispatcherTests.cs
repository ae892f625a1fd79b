/*
 * Checks the server's handling of calls from end to end, with a TestServer and one or more Callers
 * per test. It covers repeated requests, which are recognised by their request id, malformed or
 * wrongly signed messages, and calls that fail or run at the same time. After a refusal the tests
 * mostly read the player again through a fresh call, because the status alone wouldn't show that
 * the account was left unchanged.
 */
using System.Net;
using System.Text.Json.Nodes;
using Vivevu.Rules.Wire;
using Vivevu.Server.Events;
using Vivevu.Server.Player;

namespace Vivevu.Tests.Server;

public class CallDispatcherTests
{
    private const int ClearLoop = 3;

    [Test]
    public void ChargesOnceHoweverOftenARequestIsRepeated()
    {
        using var server = new TestServer();
        using var player = Caller.Begin(server);
        player.Ask(CallNames.StaminaRecover, new() { ["type"] = 4 });

        var first = player.Ask(CallNames.StaminaRecover, new() { ["type"] = 0 }, "one").ToJsonString();
        // The repeat must get the same reply even after a restart, so the reply can't live in
        // memory alone.
        server.Restart();
        var second = player.Ask(CallNames.StaminaRecover, new() { ["type"] = 0 }, "one").ToJsonString();

        Assert.That(second, Is.EqualTo(first));
        Assert.That(Prime(player), Is.EqualTo(280));
        // Only the request id differs from the calls before, so this one is carried out anew and
        // refused in its returnCode.
        Assert.That(player.Code(CallNames.StaminaRecover, new() { ["type"] = 0 }, "two"), Is.EqualTo(1), "nothing to heal any more");
    }

    // These replies are large and aren't kept.
    [TestCase(CallNames.Login, "user")]
    [TestCase(CallNames.NewMyPage, "user_data")]
    public void RepeatedRefreshGivesNothingTwiceAndTellsWhatIsNow(string call, string user)
    {
        using var server = new TestServer();
        using var player = Caller.Begin(server);
        server.Change(player, account => account.Events.Records[ClearLoop] = new EventRecord { Points = 10_000 });
        server.Clock.Pass(TimeSpan.FromDays(30));

        player.Ask(call, request: "one");
        // The stage cleared between the two equal requests changes the player. The repeat must
        // show the new rank_exp, yet leave the account exactly as it was before.
        player.ClearStage(1);
        var before = AccountFormat.Write(server.Read(player));

        var again = player.Ask(call, request: "one");

        Assert.That((int)again["data"]![user]!["rank_exp"]!, Is.Positive);
        Assert.That(AccountFormat.Write(server.Read(player)), Is.EqualTo(before));
    }

    [Test]
    public void StoredReplyGoesOnlyToItsOwnerAndItsCall()
    {
        using var server = new TestServer();
        using var player = Caller.Begin(server);
        // This caller knows the player's id and uses the same request id, but has the wrong key,
        // so the key must be checked before a kept reply is handed out.
        using var stranger = new Caller(server.Address) { Id = player.Id, Key = "guessed" };
        player.Ask(CallNames.InGameStart, new() { ["mode"] = 0 }, "one");

        Assert.That(stranger.Send(CallNames.InGameStart, new() { ["mode"] = 0 }, "one").Status, Is.EqualTo(HttpStatusCode.Unauthorized));
        // The same request id under another call must bring that call's own reply, which has no
        // ingame_key.
        Assert.That(player.Ask(CallNames.UserData, request: "one")["data"]!["ingame_key"], Is.Null);
    }

    [TestCase(CallNames.Init, """{ "device_id": "\ud800" }""")]
    [TestCase(CallNames.Init, """{ "\ud800": 1, "device_id": "a" }""")]
    [TestCase(CallNames.Init, """{ "device_id": "" }""")]
    [TestCase(CallNames.Init, """{ "device_id": "LONG" }""")]
    [TestCase(CallNames.ProfileSet, """{ "name": "\udc00", "message": "", "home_bg": 1 }""")]
    [TestCase(CallNames.PresentGet, """{ "list": [1, MANY] }""")]
    [TestCase(CallNames.UnitEnhancement, """{ "unit_id": 1, "item_list": [1, MANY] }""")]
    public void BrokenOrEndlessValueIsABadRequest(string call, string body)
    {
        using var server = new TestServer();
        using var player = Caller.Begin(server);
        // LONG becomes 129 characters. MANY becomes the numbers 2 to 101, which makes 101 entries
        // with the leading 1.
        body = body.Replace("LONG", new string('1', 129)).Replace("MANY", string.Join(',', Enumerable.Range(2, 100)));

        Assert.That(player.SendText(call, body).Status, Is.EqualTo(HttpStatusCode.BadRequest));
    }

    [Test]
    public void DeviceThatAsksTwiceGetsOnePlayer()
    {
        using var server = new TestServer();
        using var first = Caller.Begin(server, "a");
        using var again = Caller.Begin(server, "a");
        using var other = Caller.Begin(server, "b");

        // Each Begin sends its own request id, so it is the device id that leads back to the same
        // player and not a kept reply.
        Assert.That((again.Id, again.Key), Is.EqualTo((first.Id, first.Key)));
        Assert.That(other.Id, Is.Not.EqualTo(first.Id));
    }

    private static IEnumerable<TestCaseData> SpoiltRequests()
    {
        yield return Spoilt("wrong body hash", message => Set(message, RequestHeaders.BodyHash, "0"), HttpStatusCode.BadRequest);
        // The header hash covers the user id but not the key. A changed id therefore breaks the
        // seal and is a bad request, while a wrong key passes that check and is unauthorized.
        yield return Spoilt("another user than was signed", message => Set(message, RequestHeaders.User, "2"), HttpStatusCode.BadRequest);
        yield return Spoilt("wrong key", message => Set(message, RequestHeaders.UserKey, "0"), HttpStatusCode.Unauthorized);
        // The body hash header still belongs to the body that was replaced.
        yield return Spoilt("changed body", message => message.Content = new StringContent("AAAA"), HttpStatusCode.BadRequest);
        yield return Spoilt(
            "endless request id", message => Set(message, RequestHeaders.Request, new string('1', 65)), HttpStatusCode.BadRequest);
        // A relative address replaces the last segment of the path, which is the name of the call.
        yield return Spoilt(
            "endless call", message => message.RequestUri = new Uri(message.RequestUri!, new string('A', 5000)), HttpStatusCode.NotFound);
        yield return Spoilt(
            "unknown call", message => message.RequestUri = new Uri(message.RequestUri!, "Nothing"), HttpStatusCode.NotFound);

        static TestCaseData Spoilt(string name, Action<HttpRequestMessage> spoil, HttpStatusCode status)
            => new TestCaseData(spoil, status).SetArgDisplayNames(name);

        static void Set(HttpRequestMessage message, string header, string value)
        {
            // Add alone would put a second value beside the first.
            message.Headers.Remove(header);
            message.Headers.Add(header, value);
        }
    }

    [TestCaseSource(nameof(SpoiltRequests))]
    public void RefusesWhatNoTrueGameSends(Action<HttpRequestMessage> spoil, HttpStatusCode status)
    {
        using var server = new TestServer();
        using var player = Caller.Begin(server);

        var answer = player.Send(CallNames.ProfileSet, Profile("だれか"), spoil: spoil);

        Assert.That(answer.Status, Is.EqualTo(status));
        // The player still has the name given at the start, so the refused call changed nothing.
        Assert.That(Name(player), Is.EqualTo("ななしのヴェルモ"));
    }

    [Test]
    public void CallThatFailsHalfwayLeavesNoTrace()
    {
        using var server = new TestServer();
        using var player = Caller.Begin(server);
        var profile = Profile("だれか");
        // The name is valid and only this value is not, so a call that stored values as it read
        // them would leave the new name behind.
        profile["home_bg"] = "no number";

        Assert.That(player.Send(CallNames.ProfileSet, profile).Status, Is.EqualTo(HttpStatusCode.BadRequest));
        Assert.That(Name(player), Is.EqualTo("ななしのヴェルモ"));
    }

    [Test]
    public void ManyCallsAtOnceAllCount()
    {
        using var server = new TestServer();
        using var player = Caller.Begin(server);

        Parallel.For(0, 8, _ => player.Start());

        // Had one of the eight starts overwritten another, more than 2 stamina would be left.
        Assert.That((int)player.Data(CallNames.UserData)["user_data"]!["stamina"]!, Is.EqualTo(2));
    }

    private static JsonObject Profile(string name) => new() { ["name"] = name, ["message"] = "", ["home_bg"] = 1 };

    /// <summary>
    /// Data sends a new request id each time, so this reads the present state and no kept reply.
    /// </summary>
    private static string Name(Caller player) => (string)player.Data(CallNames.UserData)["user_data"]!["user_name"]!;

    private static int Prime(Caller player) => (int)player.Data(CallNames.UserData)["user_data"]!["currency_prime"]!;
}
