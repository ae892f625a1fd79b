/*
 * Plays the way from the splash to the first scene: accepting the terms, beginning a player, and
 * what happens when the account was moved to another device or isn't known. Tests act on the
 * screen through TestGame, while other devices are played by Caller or by filling in the server's
 * web forms. MoveAway takes an account from a device with a code that IssueCode gets for it. The
 * results are read from the stored user and the server's account.
 */
using System.Text.RegularExpressions;
using Vivevu.App;
using Vivevu.Player;
using Vivevu.Tests.Play;
using Vivevu.Tests.Server;
using Vivevu.Ui.Pages;

namespace Vivevu.Tests.App;

public class TitleTests
{
    private const string Password = "yagura2031";
    private const string OtherDevice = "another device";

    [Test]
    public void SplashShowsEachPanelForASecondAndGetsTheManagersMeanwhile()
    {
        using var game = new TestGame(SceneName.Splash);
        // At 0.9 seconds the first panel is up and there are no managers. At 1.4 neither panel
        // shows, but the managers exist. The second is there at 1.6 and still at 2.4.
        game.Wait(0.9f).Expect("ようこそ");
        Assert.That(SequenceManager.instance, Is.Null);

        game.Wait(0.5f);
        Assert.That((game.Sees("ようこそ"), game.Sees("音を出して"), SequenceManager.instanceCount), Is.EqualTo((false, false, 1)));

        game.Wait(0.2f).Expect("音を出して").Wait(0.8f).Expect("音を出して").Until(() => game.Scene == SceneName.Title, 0.5f);
    }

    [Test]
    public void ImpatientTapsBeginOnePlayer()
    {
        using var game = new TestGame(SceneName.Title);
        game.TapTitle();
        // The two extra taps come while the first request may still be under way.
        game.Driver.Tap(375, 600).Until("同意する").Wait(0.5f).Tap("同意する").Tap(375, 600).Tap(375, 600);
        game.Driver.Wait(4);

        // The server numbers players in order, so an id just one higher proves that the taps made
        // a single account.
        using var next = Caller.Begin(game.Server.Address, OtherDevice);
        Assert.That(next.Id, Is.EqualTo(UserData.user_id + 1));
    }

    [Test]
    public void WhoeverRefusesTheTermsCanTapAgain()
    {
        using var game = new TestGame(SceneName.Title);
        game.TapTitle().Until("同意する").Wait(0.5f).Tap("閉じる").Wait(1);
        Assert.That(SystemFileUser.instance.GetData<long>(SystemFileUser.Keys.User_Id), Is.Zero);

        game.TapTitle().Until("同意する");
    }

    [TestCase(true, "ごのデータは既に引き継ぎ済みです")]
    [TestCase(false, "データが 見つかりませんでした")]
    public void PlayerWhoseAccountIsGoneCanTransferAnotherIn(bool hasMoved, string reason)
    {
        using var game = new TestGame(SceneName.Title);
        using var player = Caller.Begin(game.Server.Address);
        // The right key leads to the message that the account has moved, a wrong one to the
        // message that no data was found.
        Store(player.Id, hasMoved ? player.Key : "a key of a lost database");
        MoveAway(game.Server.Address, "device");

        // Tapping here, beside the buttons, closes the message without choosing anything.
        game.TapTitle().Until(reason).Wait(0.5f).Tap("375,60").Wait(1);
        Assert.That(game.Sees(reason), Is.False, "the account may come back");

        game.Tap("データ引き継ぎ").Until(reason).Wait(0.5f).Tap("引き継ぐ").Wait(1);
        Assert.That(game.Find<PopupWebPage>(), Is.InstanceOf<PopupWebTransferIn>());
    }

    [TestCase(false)]
    [TestCase(true)]
    public void WhoeverMovesAwayInMidGameIsToldAtOnceAndLeavesNothingToTheNextPlayer(bool clearsCache)
    {
        using var game = new TestGame();
        game.Reach(20);
        var former = game.Account.Id;
        // Outfit, progress and volume are set so that the end can tell what belongs to the player
        // from what belongs to the device.
        new Outfit(2, 2, 2, 2).Save(character: 1, preset: 0);
        SystemFileConfig.instance.SetData(SystemFileConfig.Keys.BGM_Vol, 0.5);
        Assert.That((Outfit.Load(1, 0) is not null, UserData.GetLatestStageProgress()), Is.EqualTo((true, 20)));

        MoveAway(game.Server.Address, UUID.Get());
        game.Tap("プレゼント").Until("ごのデータは既に引き継ぎ済みです").Wait(0.5f).Tap("はじめから").Until("同意する").Wait(0.5f);

        if (clearsCache)
        {
            game.Tap("閉じる").Wait(1).Tap("キャッシュ削除").Wait(1).Tap("はい").Wait(1).Back().Wait(1);
            // A new SystemFileUser shows what the files hold rather than the instance in use.
            // Clearing the cache must not forget the player while the terms aren't accepted.
            Assert.That(new SystemFileUser().GetData<long>(SystemFileUser.Keys.User_Id), Is.EqualTo(former), "may still turn back");
            game.TapTitle().Until("同意する").Wait(0.5f);
        }

        game.Tap("同意する").Until("初めにユーザー名", 30);

        Assert.That(game.Account.Id, Is.Not.EqualTo(former));
        // The new player begins with progress 1 and without the outfit, though both were kept on
        // this device.
        Assert.That((Outfit.Load(1, 0) is not null, UserData.GetLatestStageProgress()), Is.EqualTo((false, 1)));
        Assert.That(SystemFileConfig.instance.GetData<double>(SystemFileConfig.Keys.BGM_Vol), Is.EqualTo(0.5), "the device's");
    }

    [TestCase(true)]
    [TestCase(false)]
    public void OnlyWhoeverComesBackFromAnotherDeviceFindsTheirLooks(bool comesBack)
    {
        using var game = new TestGame();
        // Gives the other case an account that was never on this device.
        using var stranger = Caller.Begin(game.Server.Address, "a third device");
        var player = game.Account.Id;
        new Outfit(2, 2, 2, 2).Save(character: 1, preset: 0);

        MoveAway(game.Server.Address, UUID.Get());
        game.Tap("プレゼント").Until("ごのデータは既に引き継ぎ済みです").Wait(0.5f).Tap("引き継ぐ").Until("パスワード").Wait(0.5f);
        // After MoveAway the player's account belongs to OtherDevice, so a code from there brings
        // the same player back; one from the third device brings the stranger.
        game.Tap("code").Type(IssueCode(game.Server.Address, comesBack ? OtherDevice : "a third device"));
        // The connection turns bad just before the transfer is sent. It still succeeds, and what
        // follows has to be tried again.
        game.Tap("password").Type(Password).ServerLossy().Tap("引き継ぐ").Until("引き継ぎが できました。").Until("もう一度").Wait(4);
        game.Tap("もう一度").Wait(4).Expect($"UserID:{(comesBack ? player : stranger.Id)}");
        Assert.That(
            new SystemFileUser().GetData<long>(SystemFileUser.Keys.User_Id), Is.EqualTo(comesBack ? player : stranger.Id),
            "whoever closes the game here begins with the right player");
        game.TapTitle().Until(() => game.Scene != SceneName.Title);

        Assert.That(game.Account.Id, Is.EqualTo(comesBack ? player : stranger.Id));
        // The looks stay if the id is the same as before and go if another player moves in.
        Assert.That(Outfit.Load(1, 0) is not null, Is.EqualTo(comesBack));
    }

    [Test]
    public void PlayerWhomTheServerDoesNotKnowCanBeginAnew()
    {
        using var game = new TestGame(SceneName.Title);
        // Nobody on the server has this id, unlike the accounts above that were moved or have
        // another key.
        Store(77, "a key of a lost database");

        game.TapTitle().Until("データが ありません").Wait(0.5f).Tap("はじめから").Until("同意する").Wait(0.5f).Tap("同意する");
        game.Until(() => game.Scene != SceneName.Title);

        // The stored 77 is given up for an id that the server hands out.
        Assert.That(game.Account.Id, Is.EqualTo(100_001));
    }

    /// <summary>
    /// Sets the player in the shared instance only, without saving, which is enough as long as the
    /// game isn't restarted.
    /// </summary>
    private static void Store(long id, string key)
    {
        var user = SystemFileUser.instance;
        user.SetData(SystemFileUser.Keys.User_Id, id);
        user.SetData(SystemFileUser.Keys.User_Key, key);
    }

    /// <summary>
    /// The code is issued first, for the device that has the account, and then redeemed by
    /// OtherDevice with the same password.
    /// </summary>
    private static void MoveAway(string server, string device)
        => Fill(server, "update/entry", ("UUID", OtherDevice), ("password", Password), ("code", IssueCode(server, device)));

    /// <summary>
    /// Picks the code out of the answer page: digits, a hyphen, then letters, digits or hyphens. If
    /// the page has none, the result is an empty string.
    /// </summary>
    private static string IssueCode(string server, string device)
        => Regex.Match(Fill(server, "reg/entry", ("UUID", device), ("password", Password)), "[0-9]+-[0-9A-Za-z-]+").Value;

    private static string Fill(string server, string form, params (string Name, string Value)[] fields)
    {
        using var web = new HttpClient { BaseAddress = new Uri(server) };
        using var request = new HttpRequestMessage(HttpMethod.Post, form)
        {
            Content = new FormUrlEncodedContent(fields.Select(field => KeyValuePair.Create(field.Name, field.Value))),
        };
        // Send doesn't throw on an error status, so a refused form comes back as its page like any
        // other.
        using var answer = web.Send(request);
        using var reader = new StreamReader(answer.Content.ReadAsStream());
        return reader.ReadToEnd();
    }
}
