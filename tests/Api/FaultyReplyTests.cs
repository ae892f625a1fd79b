using System.Collections;
using System.Text;
using Vivevu.Api;
using Vivevu.Rules.Wire;
using Vivevu.Tests.Assets;

namespace Vivevu.Tests.Api;

public class FaultyReplyTests
{
    [TestCase(CallNames.SystemInfo)]
    [TestCase(CallNames.InGameItemCheck)]
    [TestCase(CallNames.UserPreparationList)]
    public void AReplyThatLacksAKeyEndsInTheSystemErrorAndHandsNothingOver(string call)
    {
        using var client = TestClient.Begin();
        using var server = new FileServer();
        server.Files[$"/{ApiAddress.Prefix}{call}"] = """{"returnCode":0,"errorMessage":"0","errorDetail":"0","data":{"list":[]}}"""u8.ToArray();
        Urls._home = server.Address + "/";

        IEnumerator task = call switch
        {
            CallNames.SystemInfo => StaticAPI.IEVarsionCheck(client.Host, null),
            CallNames.InGameItemCheck => StaticAPI.IEGetPazzleDropList(client.Host, 1, 0, 0, null),
            _ => StaticAPI.IEGokurakuRecipeList(client.Host, null),
        };

        var routine = client.Host.Run(task);
        client.PlayUntil(() => client.Dialogs.Told.Count > 0 || !routine.IsRunning);
        client.World.Step(1);

        Assert.That(client.Dialogs.Told, Has.Count.EqualTo(1).And.All.StartWith("system error"));
        Assert.That(routine.IsRunning, "the screen must not go on with half a reply");
    }

    [TestCase(CallNames.GachaList, 0, null)]
    [TestCase(CallNames.UserPreparationList, 0, null)]
    [TestCase(CallNames.UserPreparation, 0, null)]
    [TestCase(CallNames.HanaYakuList, 0, null)]
    [TestCase(CallNames.IventList, 0, null)]
    [TestCase(CallNames.DropItemList, 1, null)]
    [TestCase(CallNames.FriendList, 4, "common error")]
    public void NullListOrUnknownCodeEndsTheCall(string call, int code, string? told)
    {
        using var client = TestClient.Begin();
        using var server = new FileServer();
        server.Files[$"/{ApiAddress.Prefix}{call}"] = Encoding.UTF8.GetBytes($$"""
            { "returnCode": {{code}}, "errorMessage": "0", "errorDetail": "0",
              "data": { "list": null, "list_prologue": null, "notice_momo": 0, "notice_chogo": 0 } }
            """);
        Urls._home = server.Address + "/";

        client.Play(call switch
        {
            CallNames.GachaList => StaticAPI.IEGetGachaList(client.Host, null),
            CallNames.UserPreparationList => StaticAPI.IEGokurakuRecipeList(client.Host, null),
            CallNames.UserPreparation => StaticAPI.IEGetGokurakuPreps(client.Host, null),
            CallNames.HanaYakuList => StaticAPI.IEGetHanafudaList(client.Host, null),
            CallNames.IventList => StaticAPI.IEGetEventList(client.Host),
            CallNames.DropItemList => StaticAPI.IEGetExchangeList(client.Host, null),
            _ => StaticAPI.IEGetFriendList(client.Host, 0, 0, null),
        });

        Assert.That(client.Dialogs.Told.SingleOrDefault(), Is.EqualTo(told));
    }
}
