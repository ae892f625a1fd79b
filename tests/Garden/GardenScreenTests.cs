using Vivevu.App;
using Vivevu.Assets.Sound;
using Vivevu.Garden;
using Vivevu.Player;
using Vivevu.Rules;
using Vivevu.Rules.Features;
using Vivevu.Server.Garden;
using Vivevu.Tests.Play;
using Vivevu.Ui;

namespace Vivevu.Tests.Garden;

/// <summary>The garden, played by taps.</summary>
[NonParallelizable]
public class GardenScreenTests
{
    private const string Ready = "いま お世話 できます";
    private const long Friend = 100216;

    [TestCase(SceneName.Home)]
    [TestCase(SceneName.MenuList)]
    public void TheWayOutLeadsBackToTheMenuOrHome(string scene)
    {
        using var game = new TestGame(scene);
        game.Tap("お庭").Until(Ready).Wait(1).Back().UntilScene(scene);
    }

    [TestCase(SceneName.Garden)]
    [TestCase(SceneName.Home)]
    public void EndOfARestIsRemindedOfInTheGardenAndAfterLeavingIt(string scene)
    {
        using var game = new TestGame(SceneName.Garden);
        game.Tap("甘酒").Dismiss("お世話の けっか").Until("0時間05分");

        if (scene != game.Scene)
            game.Open(scene);

        game.Do("window away").Clock("+4m");
        Assert.That(game.Reminder, Is.Null);
        Assert.That(game.Clock("+2m").Reminder, Does.StartWith("金魚草のお世話をしましょう。"));
    }

    [Test]
    public void TwoTapsOnASlowLineCareOnceAndTheRestEndsByItselfOrForAGem()
    {
        using var game = new TestGame(SceneName.Garden);
        var before = game.Account;
        game.ServerSlow().Tap("甘酒").Tap("280,1264").Back().Dismiss("お世話の けっか").Until("0時間05分");
        Assert.That(game.Account.Garden.Plants[0].Diet, Is.EqualTo(new Dictionary<CareItem, int> { [CareItem.Sake] = 1 }));
        Assert.That(
            game.Find<TrainingManager>().GetNotificationTimes().Select(time => time > game.Now), Is.EqualTo(new[] { true, false, false }));

        game.Tap("いそぐ").Tap("OK").Until(Ready).Tap("水").Dismiss("お世話の けっか");
        Assert.That(game.Account.Purse.Free, Is.EqualTo(before.Purse.Free - 1));

        game.Clock("+4.6m").Wait(2).Expect("0時間01分").ServerOff().Until(Ready);
    }

    [Test]
    public void RefusedCareIsNotShownAsDone()
    {
        using var game = new TestGame(SceneName.Garden);
        game.Change(account => account.Garden.Plants[0].RestsUntil = game.Now + 600).Tap("水").Until("いそぐ", seconds: 1).Wait(8);

        Assert.That(game.Sees("お世話の けっか"), Is.False);
    }

    [Test]
    public void DayOfEightCaresEndsAtMidnight()
    {
        using var game = new TestGame(SceneName.Garden);
        game.Tap("水").Dismiss("お世話の けっか").Change(account => account.Garden.Plants[0].CaresToday = Gardener.CaresADay);

        game.Clock("+1m").Wait(2).Tap("いそぐ").Until("今日の お世話は ここまでです。").Clock("+1d").Until(Ready);
    }

    [Test]
    public void FramesTurnOneAtATimeAndEachTakesItsOwnAction()
    {
        using var game = new TestGame(SceneName.Garden, account =>
        {
            account.Garden.AddFrame();
            account.Garden.AddFrame();
            account.Garden.Plants[2].Sow(0);
            account.Garden.Plants[2].Size = 2500;
        });

        var before = game.Account;
        game.ServerSlow().Drag("700,420", "20,420").Tap("コンテスト").Dismiss("ここには 金魚草が いません。");
        game.Tap("稚魚を むかえる").Until(Ready).Tap("arrow_right").Tap("コンテスト").Dismiss("枯れた 金魚草は 出られません。");
        game.Tap("たすける").Tap("交換する").Dismiss("肥やし x3").Tap("タップで つぎへ").Wait(0.1f).Tap("タップで つぎへ").Until(Ready);

        Assert.That(game.Account.Garden.Plants.Select(plant => (plant.IsEmpty, plant.Size)), Is.All.EqualTo((false, 0)));
        Assert.That(game.Account.Purse.Coins, Is.EqualTo(before.Purse.Coins - GardenRules.PlantPrice));
        Assert.That(CareButton.CountOf(CareItem.Manure), Is.EqualTo(before.Items.Count(PresentType.ItemGoldfishBuild, 3) + 3));
        Assert.That(game.Tap("arrow_right").Wait(0.5f).Sees("枠のみですが"), Is.False);
    }

    [Test]
    public void FinestPlantWinsThreePrizesAndTheBackKeyLeadsThroughIt()
    {
        using var game = new TestGame(SceneName.Garden, account =>
        {
            var plant = account.Garden.Plants[0];
            plant.Size = plant.Gloss = plant.Color = GardenRules.StatMax;
        });

        var coins = UserData.currency_game;
        game.ServerSlow().Tap("コンテスト").Tap("出場する").Back().Until("大きさは…").Back().Until("SSS").Dismiss("けっかを 見る");
        game.Dismiss("これは 夢に 出ます。").Dismiss("新しい金魚草を差し上げます。").Dismiss("金魚草の生態は").Until(Ready).Expect("0 / 1,000");

        Assert.That(UserData.currency_game, Is.EqualTo(coins + 9000));
        Assert.That(ItemResources.instance!.GetItems(InteriorImageManager.Kind), Has.Count.EqualTo(1));
    }

    [Test]
    public void LineLostAtTheContestsEndCanBeRetried()
    {
        using var game = new TestGame(SceneName.Garden, account => account.Garden.Plants[0].Size = GardenRules.GrownSize);
        game.Tap("コンテスト").Tap("出場する").Until("けっかを 見る").Tap("けっかを 見る").ServerOff().Tap("うけとる").Until("もう一度");
        Assert.That(SequenceManager.instance!.fadeUI.Cover, Is.Zero);

        game.ServerOn().Tap("もう一度").Until("新しい金魚草を差し上げます。");
    }

    [Test]
    public void FryCannotEnterAndOneFrameTellsOfMore()
    {
        using var game = new TestGame(SceneName.Garden);
        game.Tap("arrow_right").Dismiss("現在は1枠のみですが").Tap("コンテスト").Until("まだ 小さくて").Wait(0.5f);
        Assert.That(game.Find<PopupGoldfishConfirm>().All<GameButton>().Single(button => button.Text == "出場する").IsEnabled, Is.False);

        game.Dismiss("やめる").Tap("ながめる").Wait(0.2f);
        Assert.That(game.Sees("もどる"), Is.False);
        game.Back().Dismiss("かざり").UntilScene(SceneName.Home);
    }

    [Test]
    public void GuestMakesRoomForTheDecorationAtOnce()
    {
        using var game = new TestGame(SceneName.Garden);
        Assert.That(Guests(), Is.Not.Empty);

        game.Tap("かざり").Wait(0.5f);
        Assert.That(Guests(), Is.Empty);

        IEnumerable<CharactersManager> Guests() => game.Driver.Sight.Visible().OfType<CharactersManager>();
    }

    [Test]
    public void DecorationReplacesAnotherOnlyAfterAYesAndOnlyIfTheServerAgrees()
    {
        using var game = new TestGame(SceneName.Garden);

        for (var id = 1; id <= 9; id++)
            game.Give($"deco:{id}");

        game.Tap("かざり").Tap("slot2").Tap("pageBack").Tap("小さな 鳥居").Wait(1.5f);
        game.Hold("Interior_2", 0.7f).Dismiss("おじぎなら できる。");
        game.Tap("slot2").Tap("太鼓橋").Tap("いいえ").Tap("slot2").Tap("detail").Tap("閉じる").Tap("太鼓橋").Tap("はい").Wait(1.5f);
        Assert.That(game.Account.Garden.Plants[0].OrnamentIds, Is.EqualTo(new[] { 0, 2, 0, 0 }));

        game.Tap("slot1").Wait(0.5f).Change(account => account.Items.Take(PresentType.ItemGoldfishDeco, 3, 1)).Tap("ししおどし").Wait(1.5f);
        Assert.That(game.Find<TrainingManager>().GetCurrentGoldfishParam().Ornaments, Is.EqualTo(new[] { 0, 2, 0, 0 }));
    }

    [Test]
    public void DecorationsGoToThePlantThatIsTurnedTo()
    {
        using var game = new TestGame(SceneName.Garden, account => account.Garden.AddFrame());
        game.Give("deco:1").Tap("かざり").Wait(0.5f).Drag("700,620", "20,620").Wait(1).Tap("slot2").Tap("小さな 灯ろう").Wait(1.5f);
        Assert.That(game.Account.Garden.Plants.Select(plant => plant.OrnamentIds[1]), Is.EqualTo(new[] { 0, 1 }));

        game.Tap("arrow_left").Wait(1).Tap("slot1").Dismiss("置物は ぜんぶ 置いてあります。").Tap("もどる").Until(Ready);
    }

    [Test]
    public void SingleGiftOfAVisitorHasItsCount()
    {
        using var game = new TestGame(SceneName.Home, account => account.Garden.Welcome(Friend, "トモ", account.CreatedAt));
        game.Tap("お庭").Until("あなたの金魚草に1人が来訪しました！").Expect(" x1");
    }

    [Test]
    public void FriendChosenElsewhereIsVisitedAtOnceAndOnceADay()
    {
        using var game = new TestGame(SceneName.Home, account => account.Friends.Befriend(Friend, long.MaxValue));

        game.ServerSlow();
        Visit().Expect("えんがわ部長さんの庭を訪問中です。").ServerOn().Dismiss("お世話の お礼");
        Assert.That(Enumerable.Range(0, 20).Select(_ => game.Tap("TapVoice").Wait(3.5f).Sees("おみず")), Has.None.True, "it has just had some");
        game.Tap("もどる").Tap("もどる").UntilScene(SceneName.Home);
        Visit().Dismiss("一日一度しか訪問できません").Until(Ready);

        TestGame Visit()
        {
            (FriendData.is_friend_to_goldfish, FriendData.friend_id) = (true, Friend);
            return game.Tap("お庭").UntilScene(SceneName.Garden);
        }
    }

    [Test]
    public void FirstVisitAndFirstContestAreExplainedOnce()
    {
        using var game = new TestGame(SceneName.Home, account => account.Tutorials.Menu = 0);
        game.Tap("お庭").Until("ようこそ、お庭へ。").Read().Tap("コンテスト").Until("あ、ヴェルモさん！").Read();

        game.Restart(SceneName.Garden).Tap("コンテスト").Until("まだ 小さくて");
    }

    [Test]
    public void HomeBadgeShowsWhileAPlantWaitsForCare()
    {
        using var game = new TestGame();
        Assert.That(Badge(), Is.EqualTo("!"));

        game.Tap("お庭").Tap("水").Dismiss("お世話の けっか").Tap("もどる").UntilScene(SceneName.Home);
        Assert.That(Badge(), Is.Empty);

        string Badge() => game.World.Root.All<RoundButton>().Single(button => button.Icon.Source == "icon_garden").Badge.Text;
    }

    [Test]
    public void EveryVoiceOfPlantAndJudgeCanBeHeard()
    {
        using var game = new TestGame(SceneName.Garden);
        SoundManager.instance!.AddCueVoice(1);
        SoundManager.instance.AddCueVoice(12);
        int[] plant = [4, 9, 21, 22, 33, 38, 40, 49, 50, 70, 73, 76, 80, 83, 94, 97];

        Assert.That(
            plant.Select(voice => $"VOICE_012_{voice:D4}").Concat(Enumerable.Range(44, 15).Select(voice => $"VOICE_001_{voice:D4}"))
                .Where(cue => !SoundManager.IsVoice(cue)),
            Is.Empty);
    }
}

file static class PopupSteps
{
    /// <summary>Waits for a text and for its popup to stand still, and answers it with the back key.</summary>
    public static TestGame Dismiss(this TestGame game, string text) => game.Until(text).Wait(0.6f).Back().Wait(0.3f);
}
