/*
 * Tests the layer beneath the calls: how requests survive a lost server, a closed scene or a
 * restart, and how JsonDictMapper turns replies into values and back. The transport tests need a
 * TestClient, whose world must be stepped before anything arrives, while the tests of reply checks
 * and JSON work on plain text. Connection state is read from API.isConnection and from the hook
 * that shows the connecting sign.
 */
using System.Text.Json;
using Vivevu.Api;
using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Player;

namespace Vivevu.Tests.Api;

/// <summary>
/// Kept from running side by side, because the tests replace and read statics such as Urls._home
/// and SystemFiles.Folder.
/// </summary>
[NonParallelizable]
public class TransportTests
{
    [Test]
    public void RetryAfterALostServerGoesOnWhereTheCallStood()
    {
        using var client = TestClient.Begin();
        client.Server.Running.Dispose();
        // -1 is no answer of the server, so it would show that the callback was never reached.
        var code = -1;
        var task = client.Host.Run(StaticAPI.IEStaminaHeal(client.Host, isShop: true, value => code = (int)value));

        client.PlayUntil(() => client.Dialogs.IsOpen);
        Assert.That(client.Dialogs.Told, Is.EqualTo(new[] { "www_error_net [www_error_retry] [common_home]" }));
        Assert.That(API.isConnection, Is.False);

        client.Server.Restart();
        // Presses the first of the two buttons listed above, the retry. The same task then goes on
        // and hands over the server's real answer, here a refusal with code 1.
        client.Dialogs.PressFirst();
        client.PlayUntil(() => !task.IsRunning);
        Assert.That(code, Is.EqualTo(1), "the stamina was full all the time");
    }

    [Test]
    public void ClosedSceneTakesItsRequestsAlong()
    {
        using var client = TestClient.Begin();
        var scene = client.World.Scenes.Stage.Add(new Node());
        scene.Run(StaticAPI.IEGetUserData(scene));
        Assert.That(API.isConnection);

        scene.Destroy();
        // Destroying the node is followed by one step of the world, after which its request must
        // be gone.
        client.World.Step();

        Assert.That(API.isConnection, Is.False);
    }

    [Test]
    public void SignShowsFromTheFirstToTheLastRequest()
    {
        using var client = TestClient.Begin();
        List<bool> shown = [];
        API.instance!.uxConnecting = shown.Add;

        var first = client.Host.Run(StaticAPI.IEGetUserData(client.Host));
        var second = client.Host.Run(StaticAPI.IEGetItemList(client.Host));
        client.PlayUntil(() => !first.IsRunning && !second.IsRunning);

        // The two requests overlap, so the sign goes on with the first and off with the last; a
        // sign for each request would give four entries.
        Assert.That(shown, Is.EqualTo(new[] { true, false }));
    }

    [Test]
    public void PlayerComesBackAfterARestartOfEverything()
    {
        using var client = TestClient.Begin();
        var (id, device) = (UserData.user_id, UUID.Get());
        UUID.Fix();
        client.Server.Restart();
        Urls._home = client.Server.Address;
        // The path stays the same; the assignment is there to run the property's setter.
        SystemFiles.Folder = SystemFiles.Folder;

        // Creates a new player only if no id is stored, so getting the same id back shows that it
        // was read from the saved file.
        client.LogIn();

        Assert.That((UserData.user_id, UUID.Get()), Is.EqualTo((id, device)));
    }

    /// <summary>
    /// The strict check wants code 0 and the message "0", so an empty message already fails it. The
    /// check with an out value accepts all three replies and leaves the code to the caller.
    /// </summary>
    [TestCase("""{"returnCode":0,"errorMessage":"0","errorDetail":"0"}""", true, 0)]
    [TestCase("""{"returnCode":0,"errorMessage":"","errorDetail":"0"}""", false, 0)]
    [TestCase("""{"returnCode":1,"errorMessage":"0","errorDetail":"0"}""", false, 1)]
    public void ChecksTellSuccessFromRefusal(string json, bool isStrictSuccess, int expected)
    {
        var reply = JsonDictMapper.ToDictionary(json);

        Assert.That(API.ErrorCheckTemplate(reply), Is.EqualTo(isStrictSuccess));
        Assert.That(API.ErrorCheckTemplate(reply, out var code));
        Assert.That(code, Is.EqualTo(expected));
    }

    /// <summary>
    /// A whole number becomes an int if it fits and a long from 2147483648 on; one too big even for
    /// a long becomes the int 0. The types are compared separately, because NUnit takes 1 and 1.0
    /// for equal.
    /// </summary>
    [TestCase("""{"a":2147483647}""", 2147483647)]
    [TestCase("""{"a":2147483648}""", 2147483648L)]
    [TestCase("""{"a":1.0}""", 1.0)]
    [TestCase("""{"a":99999999999999999999}""", 0)]
    [TestCase("""{"a":null}""", null)]
    public void NumbersKeepTheirSize(string json, object? expected)
    {
        var value = JsonDictMapper.ToDictionary(json)["a"];
        Assert.That(value, Is.EqualTo(expected));
        Assert.That(value?.GetType(), Is.EqualTo(expected?.GetType()));
    }

    /// <summary>
    /// "b" is met as the value of "a" and again as a name, so it counts twice. "7" matches 7 but
    /// not 70, and a brace is neither a name nor a value.
    /// </summary>
    [TestCase("b", 2)]
    [TestCase("7", 1)]
    [TestCase("{", 0)]
    public void ReaderActsOnEachNameOrValueThatReadsAsTheKey(string key, int times)
    {
        var reader = new Utf8JsonReader("""{"a":"b","b":[7,70]}"""u8);
        var count = 0;

        while (reader.Read())
            JsonDictMapper.RefData(reader, key, () => count++);

        Assert.That(count, Is.EqualTo(times));
    }

    /// <summary>
    /// The tuple's Item1 and Item2 are fields, not properties, so this also shows that fields are
    /// filled.
    /// </summary>
    [Test]
    public void TypedReadingFitsNumbersToTheirFields()
        => Assert.That(JsonDictMapper.ToObject<(long, float)>("""{"Item1":7,"Item2":0.5}"""), Is.EqualTo((7L, 0.5f)));

    /// <summary>
    /// Only the null inside the list goes, and the places after it move up; a null under a name is
    /// kept, as the number cases show.
    /// </summary>
    [Test]
    public void NestedListsStayNestedAndEmptyPlacesGo()
        => Assert.That(
            JsonDictMapper.ToJson(JsonDictMapper.ToDictionary("""{"a":[1,null,[2,[3]],{"b":0.5}]}""")),
            Is.EqualTo("""{"a":[1,[2,[3]],{"b":0.5}]}"""));
}
