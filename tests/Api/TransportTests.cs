using Vivevu.Api;
using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Player;

namespace Vivevu.Tests.Api;

[NonParallelizable]
public class TransportTests
{
    [Test]
    public void RetryAfterALostServerGoesOnWhereTheCallStood()
    {
        using var evening = Evening.Begin();
        evening.Town.Server.Dispose();
        var code = -1;
        var task = evening.Host.Run(StaticAPI.IEStaminaHeal(evening.Host, isShop: true, value => code = value));

        evening.PlayUntil(() => evening.Dialogs.IsOpen);
        Assert.That(evening.Dialogs.Told, Is.EqualTo(new[] { "www_error_net [www_error_retry] [common_home]" }));
        Assert.That(API.isConnection, Is.False);

        evening.Town.Restart();
        evening.Dialogs.PressFirst();
        evening.PlayUntil(() => !task.IsRunning);
        Assert.That(code, Is.EqualTo(1), "the stamina was full all the time");
    }

    [Test]
    public void ClosedSceneTakesItsRequestsAlong()
    {
        using var evening = Evening.Begin();
        var scene = evening.World.Scenes.Stage.Add(new Node());
        scene.Run(StaticAPI.IEGetUserData(scene));
        Assert.That(API.isConnection);

        scene.Destroy();
        evening.World.Step();

        Assert.That(API.isConnection, Is.False);
    }

    [Test]
    public void SignShowsFromTheFirstToTheLastRequest()
    {
        using var evening = Evening.Begin();
        List<bool> shown = [];
        API.instance!.uxConnecting = shown.Add;

        var first = evening.Host.Run(StaticAPI.IEGetUserData(evening.Host));
        var second = evening.Host.Run(StaticAPI.IEGetItemList(evening.Host));
        evening.PlayUntil(() => !first.IsRunning && !second.IsRunning);

        Assert.That(shown, Is.EqualTo(new[] { true, false }));
    }

    [Test]
    public void PlayerComesBackAfterARestartOfEverything()
    {
        using var evening = Evening.Begin();
        var (id, device) = (UserData.user_id, UUID.Get());
        UUID.Fix();
        evening.Town.Restart();
        Urls._home = evening.Town.Server.Address;
        SystemFiles.Folder = SystemFiles.Folder;

        evening.LogIn();

        Assert.That((UserData.user_id, UUID.Get()), Is.EqualTo((id, device)));
    }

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

    [Test]
    public void NestedListsStayNestedAndEmptyPlacesGo()
        => Assert.That(JsonDictMapper.ToJson(JsonDictMapper.ToDictionary("""{"a":[1,null,[2,[3]],{"b":0.5}]}""")), Is.EqualTo("""{"a":[1,[2,[3]],{"b":0.5}]}"""));
}
