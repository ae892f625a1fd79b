using System.Collections;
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
}
