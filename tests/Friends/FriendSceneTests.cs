using Vivevu.App;
using Vivevu.Friends;
using Vivevu.Player;
using Vivevu.Rules.Features;
using Vivevu.Server.Player;
using Vivevu.Tests.Play;

namespace Vivevu.Tests.Friends;

public class FriendSceneTests
{
    private const long Other = 100216;
    private const string OthersName = "えんがわ部長";

    [TestCase(Relation.Asking, "承認待ち", "承認", "承認しますか？", Relation.Friend)]
    [TestCase(Relation.Asking, "承認待ち", "拒否", "拒否します。", Relation.None)]
    [TestCase(Relation.Asked, "申請中", "取下げ", "取り下げますか？", Relation.None)]
    public void RowAsksFirstAndLeavesItsList(Relation before, string list, string button, string question, Relation after)
    {
        using var game = new TestGame(SceneName.Friend, account => Relate(account, before));
        game.Tap("フレンド追加").Tap(list).Until(OthersName).Wait(0.5f).ServerSlow();

        game.Tap(button).Until(question).Wait(0.5f).Back().Wait(2);
        Assert.That(game.Account.Friends.With(Other), Is.EqualTo(before), "the back key says no");

        game.Tap(button).Tap("はい").Until("申請は ありません").Wait(0.5f);
        Assert.That((game.Account.Friends.With(Other), game.Sees(OthersName), FriendData.RequestCount), Is.EqualTo((after, false, 0)));
    }

    [Test]
    public void ProfileFollowsEachChangeAndTheListIsFetchedAnew()
    {
        using var game = new TestGame(SceneName.Friend, account => Relate(account, Relation.Friend));
        game.ServerSlow().Tap(OthersName).Until("会議は 日なたで。");

        game.Tap("解除").Tap("はい").Until("申請").Wait(0.5f).TapTwice("申請");
        game.Until($"{OthersName}さんへの").Tap("閉じる").Wait(2);
        Assert.That(game.Sees("既にフレンド申請済みです"), Is.False, "the second tap sent nothing");

        game.Tap("取下げ").Tap("はい").Wait(2).Back().Until("フレンドは まだ いません");
        Assert.That(game.Account.Friends.With(Other), Is.EqualTo(Relation.None));
    }

    [Test]
    public void CrossedRequestsMakeFriendsAndTheCardSaysSo()
    {
        using var game = new TestGame(SceneName.Friend);
        game.Tap("さがす").Tap("inputID").Type($"{Other}").Tap("検索").Until("見つかった 人").Wait(0.5f);
        game.Tap(OthersName).Until("会議は 日なたで。").Change(account => Relate(account, Relation.Asking));

        game.Tap("申請").Until($"{OthersName}さんは\nフレンドです。").Tap("OK").Until("解除").Expect("訪問");
        Assert.That((game.Account.Friends.With(Other), game.Sees("取下げ")), Is.EqualTo((Relation.Friend, false)));
    }

    [Test]
    public void RequestThatWasApprovedMeanwhileIsNoLongerWithdrawn()
    {
        using var game = new TestGame(SceneName.Friend, account => Relate(account, Relation.Asked));
        game.Tap("フレンド追加").Tap("申請中").Until(OthersName).Wait(0.5f).Change(account => account.Friends.Befriend(Other, game.Now));

        game.Tap("取下げ").Tap("はい").Until($"{OthersName}さんは\nフレンドです。");
        Assert.That(game.Account.Friends.With(Other), Is.EqualTo(Relation.Friend));
    }

    [TestCase(Relation.Friend, "100216", "100216さんは\nフレンドです。")]
    [TestCase(Relation.Asked, "100216", "フレンド申請済み")]
    [TestCase(Relation.Asking, "１００２１６", "100216さんの\n申請が承認待ち中です。")]
    [TestCase(Relation.None, "999", "該当するIDが見つかりません。")]
    [TestCase(Relation.None, "100001", "検索することはできません。")]
    public void SearchTellsWhyThereIsNobodyToAsk(Relation relation, string id, string answer)
    {
        using var game = new TestGame(SceneName.Friend, account => Relate(account, relation));
        game.Tap("さがす").Tap("inputID").Type(id).Tap("検索").Until(answer);
    }

    [Test]
    public void TextThatIsNoIdStaysInTheField()
    {
        using var game = new TestGame(SceneName.Friend);
        game.Tap("さがす").Tap("inputID").Type("12ab").Tap("検索").Wait(1).Expect("12ab").Expect("おすすめ");

        Assert.That(game.Sees("Friend_Notification"), Is.False);
    }

    [TestCase(FriendRules.MostFriends, 0, "フレンド数が上限に達しています")]
    [TestCase(0, FriendRules.MostRequests, "フレンド申請数が")]
    public void RequestBeyondALimitKeepsItsRow(int friends, int requests, string answer)
    {
        using var game = new TestGame(SceneName.Friend, account =>
        {
            account.Friends.Friends = Enumerable.Range(500, friends).ToDictionary(id => (long)id, _ => account.CreatedAt);
            account.Friends.Asked = Enumerable.Range(500, requests).ToDictionary(id => (long)id, _ => account.CreatedAt);
        });

        game.Tap("さがす").Tap("inputID").Type($"{Other}").Tap("検索").Until("見つかった 人").Wait(0.5f);
        game.Tap("申請").Until(answer).Tap("閉じる").Wait(1).Expect(OthersName);
    }

    [Test]
    public void ApprovalWithoutRoomSaysWhyAndKeepsItsRow()
    {
        using var game = new TestGame(SceneName.Friend, account =>
        {
            account.Friends.Friends = Enumerable.Range(500, FriendRules.MostFriends).ToDictionary(id => (long)id, _ => account.CreatedAt);
            Relate(account, Relation.Asking);
        });

        game.Tap("フレンド追加").Tap("承認待ち").Until(OthersName).Wait(0.5f).Tap("承認").Tap("はい");
        game.Until("フレンド数が上限に達しています").Tap("閉じる").Wait(1).Expect(OthersName);
    }

    [Test]
    public void PagesCanBeChangedWhileUnitsAreStillComing()
    {
        using var game = new TestGame(SceneName.Friend, account => Relate(account, Relation.Friend));
        game.ServerSlow().Tap("さがす").Wait(1.5f).Tap("フレンド一覧").Until(OthersName).Tap("さがす").Wait(10);

        Assert.That(game.World.Root.All<FriendUserData>().Where(row => row.IsLive).Select(row => row.Profile.unitId),
            Has.Exactly(10).Items.And.All.Positive);
    }

    [Test]
    public void HiddenPageLetsTheBackKeyWork()
    {
        using var game = new TestGame(SceneName.Friend);
        game.ServerSlow().Tap("さがす").Until("むぎちゃ二杯目").Wait(0.3f).Tap("もどる").Until("あなたの ID").Wait(1);
        game.Back().UntilScene(SceneName.MenuList);
    }

    [Test]
    public void IdAndLinkReachTheClipboard()
    {
        using var game = new TestGame(SceneName.Friend);
        var clipboard = game.World.Input.Clipboard;

        game.Tap("フレンド追加").Tap("コピー").Until("IDをコピーしました").Tap("OK");
        Assert.That(clipboard.Text, Is.EqualTo($"{game.Account.Id}"));

        game.Tap("SNSで さそう").Tap("URLを コピー").Until("URLをコピーしました");
        Assert.That(clipboard.Text, Does.StartWith("https://").And.EndWith($"={game.Account.Id}"));
        Assert.That(SNSFriend.ComposerUrl, Does.Contain("intent/tweet?text=").And.EndWith(Uri.EscapeDataString(clipboard.Text)));
    }

    [Test]
    public void ReadCodeSendsARequestAndLeadsToTheFriends()
    {
        using var game = new TestGame(SceneName.Friend);
        game.Tap("フレンド追加").Tap("招待コード").Tap("OK").Wait(0.5f);

        game.Find<InviteCodePage>().OnReadQRCode($"vivevu-{Other:D9}");
        game.Until("フレンド申請完了").Tap("閉じる").Until("フレンドは まだ いません");

        Assert.That(game.Account.Friends.With(Other), Is.EqualTo(Relation.Asked));
    }

    [Test]
    public void SimulatedPlayersAnswerAfterAWhileAndAskByThemselves()
    {
        using var game = new TestGame(SceneName.Home, account => Relate(account, Relation.Asked));
        Assert.That((game.Account.Friends.With(Other), FriendData.RequestCount), Is.EqualTo((Relation.Asked, 0)));

        game.Clock("+1h").Open(SceneName.MenuList);
        Assert.That((game.Account.Friends.With(Other), FriendData.RequestCount), Is.EqualTo((Relation.Friend, 1)));

        game.Change(account => account.Friends.Asking.Clear());
        Assert.That(FriendData.RequestCount, Is.Zero, "nobody asks twice");

        game.Clock("+30d").Open(SceneName.Friend);
        Assert.That(FriendData.RequestCount, Is.InRange(2, 5), "a long absence leaves no heap");
    }

    private static void Relate(Account account, Relation relation)
    {
        var book = relation switch
        {
            Relation.Friend => account.Friends.Friends,
            Relation.Asking => account.Friends.Asking,
            Relation.Asked => account.Friends.Asked,
            _ => [],
        };

        book[Other] = account.CreatedAt;
    }
}
