/*
 * Checks the calls that would let the client write its own progress, units or items. One table
 * maps each call's name to the task that sends it, and two tests walk through the same calls: the
 * real server must refuse them and keep the account as it was, while a canned server agrees and
 * records the request, so that its wording can be compared. The remaining tests cover what the
 * client records without asking, what it changes only after an answer, and whether the server
 * knows each name in CallNames.
 */
using System.Collections;
using System.Net;
using System.Text.Json;
using Vivevu.Api;
using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules.Wire;

namespace Vivevu.Tests.Api;

/// <summary>The calls by which a game would write its own state: what they send, and that our server takes none.</summary>
[NonParallelizable]
public class OwnStateCallTests
{
    /// <summary>
    /// Holds functions rather than tasks, because NUnit reads the keys before a client exists, and
    /// arguments such as UnitResources.instance can be looked up only after the login.
    /// </summary>
    private static readonly Dictionary<string, Func<Node, IEnumerator>> tasks = new()
    {
        [CallNames.UserDataUpdate] = host => StaticAPI.IEUpdateUserData(host),
        [CallNames.UserStageSingleUpdate] = host => StaticAPI.IEUpdateStageData(host, 90, 3, 5000),
        [CallNames.UserUnitSingleUpdate] = host => StaticAPI.IEUpdateUnit(host, UnitResources.instance!.getUserLikeUnitData()!),
        [CallNames.UserSkinInsert] = host => StaticAPI.IEAddSkin(host, 4, 2),
        [CallNames.UserItemUse] = host => StaticAPI.IESubItem(host, ItemResources.Type.Peach, 1, 2),
        [CallNames.QuizUpdate] = host => StaticAPI.IEQuizUpdate(host, 3, "2,4,1,3", 1),
        [CallNames.FriendChange] = host => StaticAPI.IEFriendUpdateDebug(host),
    };

    /// <summary>
    /// Static, as NUnit requires of a case source; only names are handed over, so each case shows
    /// its call in its title.
    /// </summary>
    private static IEnumerable<string> Calls => tasks.Keys;

    [TestCaseSource(nameof(Calls))]
    public void OurServerRefusesAndChangesNothing(string call)
    {
        using var client = TestClient.Begin();
        var before = Stored(client);
        // Announced before the call is made, since the refusal is logged while the task runs.
        LoggedErrors.Expect($"{call} was answered with status 403");

        // Run and not Play: after a refusal the task waits at the open dialog, so waiting for its
        // end would get nowhere.
        var task = client.Host.Run(tasks[call](client.Host));
        client.PlayUntil(() => client.Dialogs.IsOpen);

        Assert.That(task.IsRunning);
        Assert.That(Stored(client), Is.EqualTo(before));
        // -1 stands for a stage without progress. It is checked for each call, so the client must
        // not have recorded stage 90 ahead of the answer.
        Assert.That(UserData.GetStageProgress(90), Is.EqualTo(-1));
    }

    /// <summary>
    /// The patterns may match anywhere in the request, and a leading \d is just the last digit of
    /// the number before the comma. Since a pattern is read from left to right, it also fixes the
    /// order of the values.
    /// </summary>
    [TestCase(CallNames.UserDataUpdate, """\{"user_id":\d+,"stamina":10,"stamina_max":10,"stamina_time":\d+}""")]
    [TestCase(CallNames.UserStageSingleUpdate, """\d,"stage_id":90,"clear_level":3,"high_score":5000,"event_id":0,"ingame_key":""}""")]
    [TestCase(CallNames.UserUnitSingleUpdate, """\d,"unique_id":1,"unit_level":1,.*"protect":0,"mission_tree_frag_u":\[.*_c":\[.*_d":\[""")]
    [TestCase(CallNames.UserSkinInsert, """\d,"character_id":4,"skin_id":2}""")]
    [TestCase(CallNames.UserItemUse, """\d,"item_type":3,"item_id":1,"num":2}""")]
    [TestCase(CallNames.QuizUpdate, """\d,"user_answer":"2,4,1,3","user_step":1,"user_level":3}""")]
    [TestCase(CallNames.FriendChange, """\{"user_id":100201,"friend_id":100001,"type":0}""")]
    public void AServerThatAgreesHearsTheValuesInTheirOrder(string call, string request)
    {
        using var client = TestClient.Begin();
        // Opened after the login, which needs the real server.
        using var server = new CannedServer(call);

        client.Play(tasks[call](client.Host));

        Assert.That(server.Heard.Single(), Does.Match(request));
        // Once the server agrees, the client writes the stage's 3 stars into its own state; the
        // other calls leave stage 90 at -1.
        Assert.That(UserData.GetStageProgress(90), Is.EqualTo(call == CallNames.UserStageSingleUpdate ? 3 : -1));
    }

    [Test]
    public void AnEventStageIsRecordedWithoutTheServer()
    {
        using var client = TestClient.Begin();
        client.World.Root.Add(new DeliveryDataManager()).SetEventType(1);

        // The real server refuses this call, and a refused task stays open, as the first test
        // shows. That Play comes to its end therefore means the event branch did not ask.
        client.Play(StaticAPI.IEUpdateStageData(client.Host, 2, 3, 5000));

        Assert.That((UserData.event_stage_progress[2], UserData.event_stage_high_score[2]), Is.EqualTo((3, 5000)));
        Assert.That(UserData.stage_progress, Is.Empty);
    }

    [Test]
    public void AStackGrowsUnaskedAndShrinksOnlyWhenTheServerAgrees()
    {
        using var client = TestClient.Begin();
        client.Play(StaticAPI.IEGetItemList(client.Host));
        // The stack starts at 3: adding 4 gives 7 at once, and spending 2 gives 5 once the answer
        // is in.
        var stack = ItemResources.instance!.FindItem(ItemResources.Type.Pazzle, 1)!;
        using var server = new CannedServer(CallNames.UserItemUse);

        client.Play(stack.NumAdd(4));
        Assert.That(server.Heard, Is.Empty);

        var spending = client.Host.Run(stack.NumSub(2));
        // Read right after the start, before a step of the world could bring the answer, so the 2
        // must still be there.
        Assert.That(stack.num, Is.EqualTo(7));

        client.PlayUntil(() => !spending.IsRunning);
        Assert.That(ItemResources.instance.GetItemNum(ItemResources.Type.Pazzle, 1), Is.EqualTo(5));
    }

    [Test]
    public void TheServerKnowsEveryCallThatTheGameCanName()
    {
        using var client = TestClient.Begin();
        using var caller = client.Caller();

        // The names are static fields, hence GetValue(null). Each is sent without values, so a
        // refusal or a complaint about the input is fine; only 404 and 500 count as unknown. The
        // query is lazy and sends its requests while the assertion reads it.
        var unknown = typeof(CallNames).GetFields()
            .Select(name => (string)name.GetValue(null)!)
            .Where(call => caller.Send(call).Status is HttpStatusCode.NotFound or HttpStatusCode.InternalServerError);

        Assert.That(unknown, Is.Empty);
    }

    /// <summary>
    /// The whole account as the server keeps it, turned into text so that one comparison covers
    /// each value that is serialized.
    /// </summary>
    private static string Stored(TestClient client) => JsonSerializer.Serialize(client.Server.Running.Accounts.Read(UserData.user_id));
}
