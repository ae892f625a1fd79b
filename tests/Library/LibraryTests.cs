using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Library;
using Vivevu.Player;
using Vivevu.Rules.Puzzle;
using Vivevu.Rules.Tables;
using Vivevu.Server.Player;
using Vivevu.Stories;
using Vivevu.Tests.Events;
using Vivevu.Tests.Play;
using Vivevu.Tests.Units;

namespace Vivevu.Tests.Library;

public class LibraryTests
{
    private const int UnitWithTales = 46;

    [Test]
    public void OnlyWonStoriesPlayAndTheAlbumHoldsTheirStills()
    {
        using var game = new TestGame().Reach(19).Open(SceneName.Library).ServerSlow();

        game.Expect("4 / 18話").Tap("メインストーリー").Settle();
        Assert.That(IsLocked(game, "chapter_3"));

        game.Tap("chapter_2").Settle().Expect("ステージ 24 を クリア");
        Assert.That(IsLocked(game, "story_2"));

        game.Tap("story_1").Tap("いいえ").Wait(2);
        Assert.That(StoryManager.isPlaying, Is.False);

        game.Tap("story_1").Tap("はい").Until(() => StoryManager.isPlaying).Read().Expect("第3話");
        game.Back().Settle().Back().Settle().Tap("アルバム").Settle();

        Assert.That(game.Find<ReuseScrollLibraryAlbum>().CellData.Select(row => (row.dataL.event_stil, row.dataR?.event_stil)),
            Is.EqualTo([("ev_quest_0001_1", "ev_quest_0001_2"), ("ev_quest_0001_3", "ev_quest_0002_1")]));

        game.Tap("小噺").Expect("その絵が ここに ならびます");
    }

    [Test]
    public void EventStoriesOpenLapByLapAndStayOpenInLaterRuns()
    {
        using var game = new TestGame(SceneName.Library);
        Assert.That(MetStories(), Is.EqualTo([false, false, false]));

        game.ChangeRecord(EventType.MiniMap, record => (record.IsPrologueSeen, record.Status[0]) = (true, 2));
        game.Open(SceneName.Home).Open(SceneName.Library);
        Assert.That(MetStories(), Is.EqualTo([true, true, false]));

        game.Change(account => account.Events.For(game.Event(EventType.MiniMap).Id, run: 1));
        game.Restart(SceneName.Library);
        Assert.That(MetStories(), Is.EqualTo([true, true, false]));

        game.Tap("イベント").Settle().Tap("chapter_8").Settle().Expect("イベントを 3周");
        game.Tap("story_2").Until("いねむり縁日").Tap("はい").Until(() => StoryManager.isPlaying).Read();

        game.Open("Library_05_Album").Tap("イベント").Tap("ev_event_0008_2").Settle().Expect("「いねむり縁日」");
        game.Back().Settle().Expect("0 / 18枚").Tap("イベント").Expect("2 / 3枚");

        IEnumerable<bool> MetStories() => game.Find<SceneInitializeLibrary>().api_result_events.Single().story_readeds;
    }

    [Test]
    public void AColourFilterThatHidesAllTalesSaysSo()
    {
        using var game = UnitScene.With(UnitWithTales);
        var colour = UnitResources.getUserUnitData().Values.Single(unit => unit.getUnitID() == UnitWithTales).getBubbleColor();

        game.Tap("いちらん").Tap("しぼりこみ").Tap($"colour_{colour}").Wait(0.3f).Back().Wait(1);
        game.Open(SceneName.Library).Tap("仲間の 小噺").Until($"unit_{UnitWithTales}");
        game.Tap("並びかえ・しぼりこみ").Tap($"colour_{colour}").Wait(0.3f).Tap("決定").Until("しぼりこみに あう");
    }

    [Test]
    public void TalesOpenFromTheUnitSceneAndLeadBackToWhereTheyBegan()
    {
        using var game = UnitScene.With(UnitWithTales);

        WinTales(game, upTo: 1).Open(SceneName.Home).Open(SceneName.Unit);
        game.Tap("小噺").Settle().Expect("だれの 小噺");
        Assert.That(game.Sees("unit_1"), Is.False, "three stars have no tales");

        game.TapUnit(UnitWithTales).Settle().Expect("鍛錬の道で").Tap("story_1").Tap("はい").Until(() => StoryManager.isPlaying).Read();
        game.Back().Settle().Expect("だれの 小噺").Back().Settle();

        game.Tap("いちらん").Settle().TapUnit(UnitWithTales).Settle().Tap("小噺").Settle().Expect("第1話");
        game.Back().Settle().Expect("鍵を かける");
    }

    [Test]
    public void TaleWonInTheTreeIsReadAgainInTheLibrary()
    {
        using var game = UnitScene.With(UnitWithTales).Do($"train {UnitWithTales}").Open(SceneName.Home).Open(SceneName.Unit);

        game.Tap("いちらん").Settle().TapUnit(UnitWithTales).Settle().Tap("鍛錬の道").Until("うけとれます！").Settle();
        game.Tap("node_1_0").Tap("うけとる").Tap("閉じる").Wait(1.5f);
        game.Tap("node_1_1").Tap("うけとる").Until(() => StoryManager.isPlaying).Read().Tap("閉じる").Wait(1);

        game.Open(SceneName.Library).Tap("仲間の 小噺").Settle().TapUnit(UnitWithTales).Settle();
        Assert.That((IsLocked(game, "story_1"), IsLocked(game, "story_2")), Is.EqualTo((false, true)));
        game.Tap("story_1").Tap("はい").Until(() => StoryManager.isPlaying).Read().Expect("第2話");
    }

    [Test]
    public void NewUnitWearsABookInTheListOfTales()
    {
        using var game = UnitScene.With(UnitWithTales).Open(SceneName.Library).Tap("仲間の 小噺").Settle();
        var marks = game.Find<Vivevu.Units.ReuseScrollUnit>().All<UnitCell>().Single(cell => cell.UnitId == UnitWithTales).Marks;

        Assert.That(marks.All<Sprite>().Select(mark => mark.Source), Does.Contain("icon_book"));
        Assert.That(game.Sees("N"), Is.False);
    }

    [Test]
    public void SortingTurnsTheListOfTalesAtOnce()
    {
        using var game = UnitScene.With(3, UnitWithTales).Open(SceneName.Library).Tap("仲間の 小噺").Settle();
        var before = Listed();

        game.Tap("並びかえ").Wait(0.5f).Tap("first_order").Wait(0.3f).Tap("降順").Wait(0.3f).Tap("決定").Wait(0.5f);
        Assert.That(Listed(), Has.Length.EqualTo(2).And.EqualTo(Enumerable.Reverse(before)));

        int[] Listed() => [.. game.Find<Vivevu.Units.ReuseScrollUnit>().activeUnits.Select(unit => unit.getUnitID())];
    }

    [Test]
    public void TaleThatTheServerNoLongerGrantsIsNotPlayed()
    {
        using var game = UnitScene.With(UnitWithTales);

        WinTales(game, upTo: 1).Open(SceneName.Library).Tap("仲間の 小噺").Settle().TapUnit(UnitWithTales).Settle();
        game.Change(account => account.Units.List.ToList().ForEach(unit => unit.Missions.Clear()));
        game.Tap("story_1").Tap("はい").Until("エラー");

        Assert.That(StoryManager.isPlaying, Is.False);
    }

    [Test]
    public void TwoCopiesOfAUnitBringEachStillOnce()
    {
        using var game = UnitScene.With(UnitWithTales, UnitWithTales);

        WinTales(game, upTo: 3).Open(SceneName.Library).Tap("アルバム").Settle().Tap("小噺").Expect("1 / 20枚");
        game.Tap("ev_chara_0046_3").Settle().Expect($"「{game.Tables.Unit.dataMaster[UnitWithTales].name}」");
    }

    [Test]
    public void EncyclopediaOpensOnlyUnitsThatThePlayerHasMet()
    {
        using var game = new TestGame(SceneName.Library);
        var unit = game.Tables.Unit.dataMaster[6];
        var character = game.Tables.Unit.dataChara[unit.id_chara];

        game.Tap("仲間図鑑").Settle().Expect("4 / 60人");
        Assert.That(IsLocked(game, "unit_3"));
        Assert.That(game.Sees("並びかえ"), Is.False);

        game.TapUnit(6).Settle().Expect("ユラメ\u3000風車").Expect($"「{character.serif}」");
        game.Back().Settle().Back().Settle().Tap("仲間の 小噺").Settle().Expect("ここに ならびます");

        game.Tap("並びかえ").Tap("決定").Wait(0.5f).Expect("ここに ならびます");
    }

    [Test]
    public void LibraryAndCardsExplainThemselvesOnce()
    {
        using var game = new TestGame(SceneName.Home, account => account.Tutorials.Menu = 0);

        game.Tap("記録室").Until(() => StoryManager.isPlaying).Read().Until("話せば 長いが");
        game.Tap("花札あつめ").Until(() => StoryManager.isPlaying).Read().Until("すべての組");

        game.Restart(SceneName.Library).Tap("花札あつめ").Until("すべての組");
        Assert.That(StoryManager.isPlaying, Is.False);
    }

    private static bool IsLocked(TestGame game, string button)
        => !game.Driver.Sight.Visible().OfType<Button>().Single(found => found.Name == button).IsEnabled;

    private static TestGame WinTales(TestGame game, int upTo)
    {
        var trees = game.Tables.Trees;
        var rarity = game.Tables.Unit.dataMaster[UnitWithTales].rare;

        var missions =
            from line in Enumerable.Range(0, 3)
            from pos in Enumerable.Range(0, trees.GetMissionTreeMap(rarity).GetLineLength(line))
            let mission = trees.GetMission(rarity, line, pos)
            where mission?.price.Any(prize => prize.type_price == MissionTreeDataList.PriceType.Story && prize.num <= upTo) == true
            select mission;

        return game.Change(Claim);

        void Claim(Account account)
        {
            foreach (var unit in account.Units.List.Where(unit => unit.Kind == UnitWithTales))
                unit.Missions = missions.ToDictionary(mission => mission!.id_mission, _ => MissionTreeFlag.Claimed);
        }
    }
}
