using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Play;
using Vivevu.Rules.Puzzle;

namespace Vivevu.Tests.Play.Impatience;

/// <summary>
/// The long run: <c>IMPATIENT_SEEDS=1-40 ./test --filter "Name~LongEvening|Name~LongFirstEvening"</c>.
/// With <c>IMPATIENT_DIARIES</c> set to a folder, each run leaves there all that the player did.
/// </summary>
public class ImpatientPlayerTests
{
    private static IEnumerable<string> Scenes
        => ScreenOpener.Scenes.Where(scene => scene.Value.Assembly == typeof(GameApp).Assembly && ScreenOpener.NeedsPlayer(scene.Key))
            .Select(scene => scene.Key).Order(StringComparer.Ordinal);

    private static IEnumerable<int> LongSeeds
        => Environment.GetEnvironmentVariable("IMPATIENT_SEEDS")?.Split('-') is [var first, var last]
            ? Enumerable.Range(int.Parse(first), int.Parse(last) - int.Parse(first) + 1)
            : [1];

    [Test]
    public void EverySceneBearsImpatience()
        => Play(seed: 1, (game, player) =>
        {
            Tour(game, player, Scenes, steps: 15, seed: 1);
            Assert.That(player.ScenesSeen, Is.SupersetOf(Scenes));
        });

    [Test]
    public void TheSameSeedTapsTheSame()
    {
        List<string> Diary() => Play(seed: 2, (_, player) => player.Rampage(40));

        Assert.That(Diary(), Is.EqualTo(Diary()));
    }

    [Explicit("Takes most of a minute a seed.")]
    [TestCaseSource(nameof(LongSeeds))]
    public void LongEvening(int seed)
    {
        string[] deepest = [SceneName.Puzzle, SceneName.Event, SceneName.Puzzle, SceneName.Unit, SceneName.Quest];

        Play(seed, (game, player) => Tour(game, player, [.. deepest, .. Scenes, .. deepest], steps: 60, seed));
    }

    [Explicit("Takes about ten seconds a seed.")]
    [TestCaseSource(nameof(LongSeeds))]
    public void LongFirstEvening(int seed) => Play(seed, Learn, isNew: true);

    /// <summary>Fits of impatience all along the tutorial must not keep a new player from its end.</summary>
    private static void Learn(TestGame game, ImpatientPlayer player)
    {
        var newcomer = new Newcomer(game);

        for (var fit = 0; fit < 60 && !Tutorial.GetFlag(Tutorial.MainID.End); fit++)
        {
            player.Rampage(4);

            for (var step = 0; step < 3 && !game.HasQuit; step++)
                newcomer.Step();
        }

        player.Rest();

        if (!Tutorial.GetFlag(Tutorial.MainID.End))
            newcomer.Finish();

        player.GoHome();
    }

    private static void Tour(TestGame game, ImpatientPlayer player, IEnumerable<string> scenes, int steps, int seed)
    {
        var random = new Random(seed);

        foreach (var scene in scenes)
        {
            if (scene == SceneName.Puzzle)
            {
                var (stage, item) = (random.Next(1, 90), random.Next(1, 31));
                game.Give($"pazzle:{item}", 2).Do($"carry {item}").Stage(stage);
            }
            else
            {
                StaticFunctions.SetEventType(scene == SceneName.Event ? random.Next((int)EventType.DropExchange, (int)EventType.Ranking) : 0);
                game.Open(scene);
            }

            player.Rampage(steps);
            player.GoHome();
        }
    }

    private static List<string> Play(int seed, Action<TestGame, ImpatientPlayer> play, bool isNew = false)
    {
        PendingWork.IsOneAtATime = true;

        try
        {
            using var game = isNew ? new TestGame(SceneName.Title, seed: seed) : Begin(seed);
            var player = new ImpatientPlayer(game, seed);

            try
            {
                play(game, player);
            }
            catch (DriveException trouble)
            {
                Assert.Fail($"{trouble.Message}\nThere is {game.Driver.Sight.Tell()}, after:\n{string.Join('\n', player.Diary.TakeLast(10))}");
            }
            finally
            {
                if (Environment.GetEnvironmentVariable("IMPATIENT_DIARIES") is { } folder)
                    File.WriteAllLines(Path.Combine(folder, $"{TestContext.CurrentContext.Test.MethodName}-{seed}.txt"), player.Diary);
            }

            return player.Diary;
        }
        finally
        {
            PendingWork.IsOneAtATime = false;
        }
    }

    /// <summary>Two of three players have much to spend; every fourth has yet to see the first visits' stories and pages.</summary>
    private static TestGame Begin(int seed)
    {
        var game = new TestGame(SceneName.MenuList, account => account.Tutorials.Menu = seed % 4 == 0 ? 0 : account.Tutorials.Menu, seed);

        if (seed % 3 != 0)
            game.Give("prime", 5000).Give("money", 200_000).Give("nakama:44").Do("train 44").Reach(20).Do("befriend 100216");

        return game;
    }
}
