/*
 * Exercises calls that have to work although no screen uses them, by playing them through the
 * client or sending them as the same player without it. Most tests compare the client's statics
 * before and after a call, so the order of the calls is part of each check. A canned server takes
 * over where a reply is needed that a new account wouldn't get.
 */
using Vivevu.Api;
using Vivevu.Player;
using Vivevu.Rules.Features;
using Vivevu.Rules.Wire;

namespace Vivevu.Tests.Api;

/// <summary>The calls that no screen starts and that our server answers.</summary>
[NonParallelizable]
public class SpareCallTests
{
    [Test]
    public void HomePageAndNoticeComeAloneAsTheyDoWithTheRefresh()
    {
        using var client = TestClient.Begin();
        var page = client.Play<Dictionary<string, object?>?>(end => StaticAPI.IEMypageMaster(client.Host, end));
        var notice = Urls.web_info;

        // NUnit compares dictionaries by content, so both calls must give the same names and
        // values, not the same object.
        Assert.That(client.Play<Dictionary<string, object?>>(end => StaticAPI.IEGetMypage(client.Host, end)), Is.EqualTo(page));

        // Starting the task clears the old address at once, which the next line catches before any
        // answer can arrive. This way the value found afterwards must come from this call.
        var asking = client.Host.Run(StaticAPI.IEGetInfo(client.Host));
        Assert.That(Urls.web_info, Is.Null);

        client.PlayUntil(() => !asking.IsRunning);
        Assert.That(Urls.web_info, Is.Not.Null.And.EqualTo(notice));
    }

    [Test]
    public void ListedPacksAreSoldAsListed()
    {
        using var client = TestClient.Begin();
        var (prime, coins) = (UserData.currency_prime, UserData.currency_game);

        // Fills the store from the reply, as its login counterpart does, so price and amount below
        // are the listed ones and not numbers written into the test.
        GameCoinPackStore.SetFromLogin(client.Play<Dictionary<string, object?>>(end => StaticAPI.IEGetShopMoneyList(client.Host, end)));
        var pack = GameCoinPackStore.product_game[1];
        client.Play(StaticAPI.IEBuyGameMoney(client.Host, pack.BuyId, null));

        Assert.That((UserData.currency_prime, UserData.currency_game), Is.EqualTo((prime - pack.price, coins + pack.num)));
    }

    [Test]
    public void QuestionListsAddUp()
    {
        using var client = TestClient.Begin();

        // The same list is fetched twice without clearing, so the ids 1, 2, 3 stand there twice.
        client.Play(StaticAPI.IEGetQuestionList(client.Host));
        client.Play(StaticAPI.IEGetQuestionList(client.Host));

        Assert.That(QuizQuestionData.QuestionIds, Is.EqualTo([1, 2, 3, 1, 2, 3]));
    }

    [Test]
    public void QuizStateWithoutAnAnswerKeepsTheLastOne()
    {
        using var client = TestClient.Begin();

        using (new CannedServer(CallNames.QuizData, data: """{ "user_step": 2, "user_level": 3, "user_answer": "4" }"""))
            client.Play(StaticAPI.IEGetQuizData(client.Host));

        Assert.That((UserData.user_quiz_step, UserData.user_quiz_level), Is.EqualTo((2, 3)));

        // Sends the next call to the real server again. Its reply for a new player sets step and
        // level to 0 but has no answer, so the "4" from the canned reply must survive.
        Urls._home = client.Server.Address;
        client.Play(StaticAPI.IEGetQuizData(client.Host));

        Assert.That((UserData.user_quiz_step, UserData.user_quiz_level, UserData.user_quiz_answer), Is.EqualTo((0, 0, "4")));
    }

    [Test]
    public void TrialStartGivesAKeyThatTheGameDoesNotKeep()
    {
        using var client = TestClient.Begin();
        (string? Play, string? Drop) keys = default;

        // The keys reach only the callback. The log call therefore gets its key as an argument,
        // and PlaySession.game_key must stay empty.
        client.Play(StaticAPI.IEPazzleStart_Debug(client.Host, (play, drop) => keys = (play, drop)));
        client.Play(StaticAPI.IEPazzleLog_Debug(client.Host, keys.Play!));

        Assert.That(new[] { keys.Play, keys.Drop }, Has.All.Not.Empty);
        Assert.That(PlaySession.game_key, Is.Empty);
    }

    [Test]
    public void ProvokedErrorIsTheSystemError()
    {
        using var client = TestClient.Begin();

        client.Host.Run(StaticAPI.IEDebugCallException(client.Host));
        // Waits for the message and not for the end of the task, since the error is what ends the
        // wait.
        client.PlayUntil(() => client.Dialogs.Told.Count > 0);

        Assert.That(client.Dialogs.Told.Single(), Does.StartWith("system error"));
    }

    [Test]
    public void OnePlayerIsFoundAndShownWithTheRelation()
    {
        using var client = TestClient.Begin();
        using var caller = client.Caller();
        using var other = Server.Caller.Begin(client.Server, "other");

        // Read before the request is made, so it must show no relation; the same player looks
        // again afterwards and must find Asked. The caller shares the client's id and key, so both
        // act as one player.
        var found = caller.Data(CallNames.FriendSearch, new() { ["search_id"] = other.Id })["list"]![0]!;
        client.Play(StaticAPI.IEFriendUpdate(client.Host, other.Id, FriendChange.Apply));
        var shown = caller.Data(CallNames.FriendData, new() { ["friend_id"] = other.Id })["list"]![0]!;

        Assert.That((Relation)(int)found["friend_status"]!, Is.EqualTo(Relation.None));
        Assert.That((Relation)(int)shown["friend_status"]!, Is.EqualTo(Relation.Asked));
    }
}
