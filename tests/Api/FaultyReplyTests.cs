/*
 * Answers single calls with broken, empty or failing replies and checks how the client ends them.
 * The client begins first, and only then does CannedServer put its own address into Urls._home, so
 * the call under test reaches the canned reply. The dialogs told and the state of the routine show
 * the outcome: a system error that holds the routine, a quiet end, a common error or an offer to
 * retry.
 */
using System.Collections;
using Vivevu.Api;
using Vivevu.Player;
using Vivevu.Rules.Features;
using Vivevu.Rules.Wire;

namespace Vivevu.Tests.Api;

public class FaultyReplyTests
{
    /// <summary>
    /// Each reply lacks a value or has one of the wrong shape. A new case needs its own arm in the
    /// switch, or it runs IEGokurakuRecipeList, for which the canned server then has no answer.
    /// </summary>
    [TestCase(CallNames.SystemInfo, "{}")]
    [TestCase(CallNames.InGameItemCheck, """{ "list": [] }""")]
    [TestCase(CallNames.UserPreparationList, """{ "list": [] }""")]
    [TestCase(CallNames.UserPreparation, """{ "list": {} }""")]
    [TestCase(CallNames.GachaList, "{}")]
    [TestCase(CallNames.QuizData, """{ "user_step": 1 }""")]
    [TestCase(CallNames.QuizList, """{ "list": [{ "question_id": "1" }] }""")]
    public void AMissingOrMisshapenValueEndsInTheSystemErrorAndHandsNothingOver(string call, string data)
    {
        using var client = TestClient.Begin();
        using var server = new CannedServer(call, data: data);

        IEnumerator task = call switch
        {
            CallNames.SystemInfo => StaticAPI.IEVarsionCheck(client.Host, null),
            CallNames.InGameItemCheck => StaticAPI.IEGetPazzleDropList(client.Host, 1, 0, 0, null),
            CallNames.UserPreparation => StaticAPI.IEGetGokurakuPreps(client.Host, null),
            CallNames.GachaList => StaticAPI.IEGetGachaList(client.Host, null),
            CallNames.QuizData => StaticAPI.IEGetQuizData(client.Host),
            CallNames.QuizList => StaticAPI.IEGetQuestionList(client.Host),
            _ => StaticAPI.IEGokurakuRecipeList(client.Host, null),
        };

        // Started by hand, because the routine is expected not to finish and its handle is needed
        // for the last assertion.
        var routine = client.Host.Run(task);
        client.PlayUntil(() => client.Dialogs.Told.Count > 0 || !routine.IsRunning);
        // One more step gives the routine the chance to end or to tell a second dialog, either of
        // which would fail the assertions.
        client.World.Step(1);

        Assert.That(client.Dialogs.Told, Has.Count.EqualTo(1).And.All.StartWith("system error"));
        Assert.That(routine.IsRunning, "the screen must not go on with half a reply");
    }

    /// <summary>
    /// A null in the last column means that no dialog may appear. With code 0 or 1 a null list ends
    /// the call quietly, while code 4 for the friend list brings the common error.
    /// </summary>
    [TestCase(CallNames.GachaList, 0, null)]
    [TestCase(CallNames.UserPreparationList, 0, null)]
    [TestCase(CallNames.UserPreparation, 0, null)]
    [TestCase(CallNames.HanaYakuList, 0, null)]
    [TestCase(CallNames.IventList, 0, null)]
    [TestCase(CallNames.LoginBonus, 0, null)]
    [TestCase(CallNames.UserUnitSingle, 0, null)]
    [TestCase(CallNames.DropItemList, 1, null)]
    [TestCase(CallNames.FriendList, 4, "common error")]
    public void NullListOrUnknownCodeEndsTheCall(string call, int code, string? told)
    {
        using var client = TestClient.Begin();
        // One body serves all cases, so it carries the fields of several calls at once.
        using var server = new CannedServer(call, code, """{ "list": null, "list_prologue": null, "notice_momo": 0, "notice_chogo": 0 }""");

        client.Play(call switch
        {
            CallNames.GachaList => StaticAPI.IEGetGachaList(client.Host, null),
            CallNames.UserPreparationList => StaticAPI.IEGokurakuRecipeList(client.Host, null),
            CallNames.UserPreparation => StaticAPI.IEGetGokurakuPreps(client.Host, null),
            CallNames.HanaYakuList => StaticAPI.IEGetHanafudaList(client.Host, null),
            CallNames.IventList => StaticAPI.IEGetEventList(client.Host),
            CallNames.LoginBonus => StaticAPI.IEGetHomeLoginBounus(client.Host, null),
            CallNames.UserUnitSingle => StaticAPI.IEGetFriendUnit(client.Host, 2, 1, null),
            CallNames.DropItemList => StaticAPI.IEGetExchangeList(client.Host, null),
            _ => StaticAPI.IEGetFriendList(client.Host, 0, 0, null),
        });

        // Gives null when nothing was told and throws when more than one dialog was, so a repeated
        // message fails too.
        Assert.That(client.Dialogs.Told.SingleOrDefault(), Is.EqualTo(told));
    }

    [Test]
    public void FailedFriendChangeEndsAtOnceAndItsRetryStillCounts()
    {
        using var client = TestClient.Begin();
        using var server = new CannedServer(CallNames.FriendChange, code: -1);
        LoggedErrors.Expect("code -1");

        // Returns while the retry dialog is still open, so the caller is not held up by it. The
        // callback must not run, as there is no answer to hand over.
        client.Play(StaticAPI.IEFriendUpdate(client.Host, 2, FriendChange.Apply, _ => Assert.Fail("there is no answer")));
        Assert.That((FriendData.api_return_code, client.Dialogs.IsOpen), Is.EqualTo(((FriendChangeCode?)null, true)));

        // The new answer must be in place before the button is pressed, since the press sends the
        // call again. That retry runs outside the finished Play, so its result is awaited through
        // the static return code.
        server.Answer(code: 2);
        client.Dialogs.PressFirst();
        client.PlayUntil(() => FriendData.api_return_code == FriendChangeCode.AskedAlready);
    }
}
