using Vivevu.App;
using Vivevu.Assets.Sound;
using Vivevu.Assets.Tables;
using Vivevu.Engine;
using Vivevu.Rules.Tables;
using Vivevu.Stories;
using Vivevu.Tests.Play;

namespace Vivevu.Tests.Stories;

public class StoryTests
{
    private const string FirstLine = "見て、ヴェルモさん！\n道が 三歩も ひらいたよ。";

    [TestCase(StoryType.Main, 3, 4, "quest_0003", "adv_viewer_prog")]
    [TestCase(StoryType.Event, 105, 4, "event_0105", "adv_viewer")]
    [TestCase(StoryType.Chara, 12345, 1, "chara_12345", "adv_viewer")]
    [TestCase((StoryType)9, 7, 1, "test_0007", "adv_viewer")]
    public void KindAndNumbersNameTheFiles(StoryType type, int scenario, int story, string name, string viewer)
        => Assert.That((StoryManager.GetScenarioName(type, scenario), StoryManager.GetViewerName(type, story)), Is.EqualTo((name, viewer)));

    [Test]
    public void EveryStoryPlaysToItsEndThroughEachAnswer(
        [Values(StoryType.Main, StoryType.Event, StoryType.Chara, StoryType.Tutorial)] StoryType type)
    {
        using var game = new TestGame(SceneName.MenuList);
        var rows = StoryTableManager.GetStorys(type);
        Assert.That(rows, Is.Not.Empty);

        foreach (var row in rows)
        {
            var steps = ScriptOf(row).Steps;
            var answers = steps.OfType<StoryStep.Choice>().Select(choice => choice.Answers.Count).DefaultIfEmpty(1).Max();
            HashSet<StoryStep.Say> heard = [];

            for (var answer = 1; answer <= answers; answer++)
            {
                StoryManager.Play(row, isAdditiveToScene: type == StoryType.Tutorial);
                var player = game.Until("line").Find<ScenarioPlayer>();
                game.Read(answer);
                heard.UnionWith(player.Log);
            }

            Assert.That(steps.OfType<StoryStep.Say>().Except(heard), Is.Empty, row.name);
        }
    }

    [Test]
    public void FirstTapCompletesTheLineAndTheSecondGoesOn()
    {
        using var game = new TestGame();
        game.Do("story main 1 1").Until("見て");
        var line = game.World.Root.Find<Label>("line")!;
        Assert.That(line.Text, Is.Not.EqualTo(FirstLine));

        game.Tap("line").Wait(5);
        Assert.That(line.Text, Is.EqualTo(FirstLine));

        game.Tap("line").Until("3000歩くらい。");
    }

    [TestCase(0, 0, 1)]
    [TestCase(2, 0, 2)]
    [TestCase(2, 2, 4)]
    public void AutoFollowsTheSpeedsOfTheSettings(int text, int scenario, int lines)
    {
        using var game = new TestGame();
        SystemFileConfig.instance.SetData(SystemFileConfig.Keys.Text_Speed, text);
        SystemFileConfig.instance.SetData(SystemFileConfig.Keys.Scenario_Speed, scenario);
        game.Do("story main 1 2").Until("line").Tap("オート").Wait(3.2f);
        Assert.That(game.Find<ScenarioPlayer>().Log, lines < 4 ? Has.Count.EqualTo(lines) : Has.Count.AtLeast(lines));
    }

    [Test]
    public void FullScreenStoryTakesScreenMusicAndBackKeyAndGivesThemBack()
    {
        using var game = new TestGame(SceneName.MenuList);
        var music = SoundManager.instance!.currentBgmCurName;

        game.Do("story main 1 1").Until("ひらいたよ。").Back().Wait(1);
        Assert.That(game.Sound.Playing, Does.Contain("BGM32_ADV01").And.Not.Contain(music));
        Assert.That(game.Sound.Played, Does.Contain("VOICE_001_0005"));
        Assert.That((game.Scene, game.Sees(SceneName.MenuList)), Is.EqualTo((SceneName.MenuList, false)));

        game.Tap("スキップ").Tap("とばす").Until(() => !StoryManager.isPlaying).Expect(SceneName.MenuList);
        Assert.That(game.Sound.Playing, Does.Contain(music).And.Not.Contain("BGM32_ADV01"));
    }

    [Test]
    public void TalkLeavesScreenAndMusicAloneAndASecondStoryIsDropped()
    {
        using var game = new TestGame();
        var music = SoundManager.instance!.currentBgmCurName;

        game.Do("story tutorial 5 1").Do("story main 1 1").Until("みんな そろってる！").Expect("プレゼント");
        LoggedErrors.Expect("別のシナリオが再生中です。");
        Assert.That(game.Sees("スキップ"), Is.False);

        game.Read();
        Assert.That(
            game.Sound.Played.Where(cue => cue.StartsWith("BGM", StringComparison.Ordinal)),
            Has.One.EqualTo(music).And.None.Contain("ADV"));
    }

    [Test]
    public void StoryThatCannotBeLoadedEndsAndSpoilsNothing()
    {
        using var game = new TestGame();
        game.ServerOff().Do("story main 1 1").Until(() => !StoryManager.isPlaying).Expect("プレゼント").ServerOn();

        game.Do("story main 1 9").Until(() => !StoryManager.isPlaying);
        LoggedErrors.Expect("quest_0001/Story9");

        game.Do("story main 1 1").Until("ひらいたよ。");
    }

    [Test]
    public void SceneChangeEndsTheStory()
    {
        using var game = new TestGame();
        game.Do("story main 1 1").Until("ひらいたよ。").Open(SceneName.MenuList).Expect(SceneName.MenuList);
        Assert.That((StoryManager.isPlaying, game.Sound.IsPlaying("BGM32_ADV01")), Is.EqualTo((false, false)));
    }

    [Test]
    public void FirstClearOfAStoryStageTellsItsStoryAndLeadsBackToTheMap()
    {
        using var game = new TestGame();
        game.Reach(3).Stage(3).Autoplay().Until("つぎへ").Tap("つぎへ").Wait(1).Tap("つぎへ").Until("ふさがった横丁").Back().Wait(1);
        Assert.That(game.Scene, Is.EqualTo(SceneName.Story));

        game.Read().UntilScene(SceneName.Quest).Until("ステージ 4");
        Assert.That(game.Sound.Playing.Where(cue => cue.StartsWith("BGM", StringComparison.Ordinal)), Is.EqualTo(["BGM03_UI_QUEST01"]));
    }

    private static Story ScriptOf(StoryTable.Param row)
    {
        var name = StoryManager.GetScenarioName((StoryType)row.type, row.scenario_id);
        var file = Path.Combine(Vivevu.Content.Project.FindRoot(AppContext.BaseDirectory), "content", "stories", $"{name}.txt");
        return ScenarioReader.Read(File.ReadAllText(file))[$"Story{row.storyId}"];
    }
}
