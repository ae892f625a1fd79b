using Vivevu.App;
using Vivevu.Player;
using Vivevu.Rules.Features;
using Vivevu.Rules.Puzzle;
using Vivevu.Stories;
using Vivevu.Tests.Play;
using Vivevu.Ui;

namespace Vivevu.Tests.Events;

public class MiniMapTests
{
    private const EventType Map = EventType.MiniMap;

    [Test]
    public void TwoLapsBringTheirRewardsAndStories()
    {
        using var game = new TestGame();
        game.Change(account => account.Stamina.Points = 20).Enter(Map).Until(() => StoryManager.isPlaying).Read();

        for (var lap = 1; lap <= 2; lap++)
        {
            game.Tap("stage_1");

            // The marker walks on, and each next stage offers itself.
            for (var stage = 1; stage <= EventRules.MapStages; stage++)
                game.Until($"ステージ  {stage}").Start().Win();

            game.Until($"{lap}周目クリア報酬").Tap("閉じる");

            if (lap == 1)
                game.Until(() => StoryManager.isPlaying).Read();
        }

        Assert.That(game.Account.Presents.List.Count(present => present.Info == game.Event(Map).Title), Is.EqualTo(2));
        Assert.That(game.Account.Stages.Cleared, Is.Empty, "the main stages are untouched");

        game.Restart().Enter(Map).Wait(2).Expect("現在2周達成!\nあと1周達成すれば\n「灯の実 あめ x3」\nを獲得できます。").Expect("fukidashi");
        Assert.That(StoryManager.isPlaying, Is.False, "the prologue was seen");
    }

    [Test]
    public void LapThatEndsAfterTheEventIsStillPaid()
    {
        using var game = new TestGame();
        game.ChangeRecord(Map, record =>
        {
            record.IsPrologueSeen = true;
            record.Stages = Enumerable.Range(1, EventRules.MapStages - 1)
                .ToDictionary(stage => stage, _ => new Vivevu.Server.StageSelect.StageResult(1, 1));
        });

        game.Enter(Map).Tap("stage_8").Start().Clock("+21d").Win().Until("イベント終了").Tap("確認").UntilScene(SceneName.Home);
        Assert.That(game.Account.Presents.List.Count(present => present.Info == game.Event(Map).Title), Is.EqualTo(1));
    }

    [Test]
    public void TheEndOfTheEventWaitsForAnOpenPopup()
    {
        using var game = new TestGame();
        game.Enter(Map).Until(() => StoryManager.isPlaying).Read().Tap("あそびかた").Wait(0.5f).Clock("+21d").Wait(1);
        Assert.That(game.Sees("イベント終了"), Is.False);

        game.Back().Until("イベント終了").Tap("確認").UntilScene(SceneName.Home);
    }

    [Test]
    public void NobodyPaysForAStageOfAnEventThatIsOver()
    {
        using var game = new TestGame();
        game.Enter(Map).Until(() => StoryManager.isPlaying).Read().Tap("stage_1").Until("あそぶ").Clock("+21d").Wait(1);
        var before = game.Account.Stamina.Points;

        game.Tap("あそぶ").Until("イベント終了").Tap("確認").UntilScene(SceneName.Home);

        Assert.That((game.Account.Stamina.Points, game.Account.Play.PaidStarts), Is.EqualTo((before, 0)));
    }

    [Test]
    public void GuideTurnsItsPagesAndLeadsToTheEventsPage()
    {
        using var game = new TestGame();
        game.Enter(Map).Until(() => StoryManager.isPlaying).Read().Tap("あそびかた").Tap("next").Tap("next").Wait(0.5f);
        Assert.That(game.Sees("next"), Is.False);
        game.Tap("くわしく").Until("Event_Webpage").Until("いねむり縁日");
    }

    [Test]
    public void OtherScenesShowTheMainStagesAgain()
    {
        using var game = new TestGame();
        game.Reach(5).Enter(EventType.ClearLoop).Tap($"tab_{SceneName.MenuList}").UntilScene(SceneName.MenuList);
        Assert.That((EventResources.Selected, UserData.GetLatestStageProgress()), Is.EqualTo((EventType.None, 5)));

        game.Open(SceneName.Home).Enter(EventType.ClearLoop).Tap("走る！").Start().Lose().Tap("あきらめる").UntilScene(SceneName.Event);
        game.Tap($"tab_{SceneName.Quest}").UntilScene(SceneName.Quest).Wait(3).Expect("巻えらび");
        Assert.That(game.Sees("あそぶ"), Is.False, "the lost event stage isn't offered there");
    }

    [Test]
    public void ProfileAndLibraryShowTheMainStagesAfterTheMap()
    {
        using var game = new TestGame();
        game.Reach(19).ChangeRecord(Map, record => record.IsPrologueSeen = true).Enter(Map).Wait(1).Back().UntilScene(SceneName.Home);
        game.Tap("プロフィール").UntilScene(SceneName.Profile).Until("19");
        game.Open(SceneName.Home).Enter(Map).Open(SceneName.Library).Until("4 / 18話");
    }

    [Test]
    public void MainMapDoesNotOpenAStageThatWasChosenInTheEvent()
    {
        using var game = new TestGame();
        game.Reach(6).ChangeRecord(Map, record => record.IsPrologueSeen = true).Enter(Map).Tap("stage_1").Until("お供を かえる").Wait(1);
        game.Tap("お供を かえる").UntilScene(SceneName.Unit).Tap("ステージ").UntilScene(SceneName.Quest).Wait(3);

        Assert.That(PopupManager.instance!.IsOpen(), Is.False);
    }

    [Test]
    public void MapOfAnEventThatDoesNotRunLeadsHome()
    {
        using var game = new TestGame();
        game.Tables.Events = [];
        StaticFunctions.SetEventType((int)Map);
        StaticFunctions.NextScene(SceneName.Quest);
        game.Until("イベント終了").Tap("確認").UntilScene(SceneName.Home);
    }
}
