/*
 * Plays whole games from a seed and fails as soon as a check throws. The tests go through Play,
 * which builds the game and the player, hands back the log and turns a DriveException into a
 * failure that shows the last ten actions. Pursue wraps it for a single goal: reach it, do
 * something more, go home. The explicit tests take their seeds from IMPATIENT_SEEDS, and logs are
 * written only if IMPATIENT_LOGS names a folder.
 */
using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Play;
using Vivevu.Rules.Puzzle;

namespace Vivevu.Tests.Play.Impatience;

/// <summary>The short run, which is part of every test run, and the long one that docs/driving.md describes.</summary>
public class ImpatientPlayerTests
{
    /// <summary>
    /// The folder must exist already, since File.WriteAllLines doesn't create it.
    /// </summary>
    private static readonly string? logFolder = Environment.GetEnvironmentVariable("IMPATIENT_LOGS");

    /// <summary>
    /// NUnit by default runs a class's tests on one instance, so this gathers over all of them
    /// until ListUnseenTemplates reads it.
    /// </summary>
    private readonly HashSet<string> templatesSeen = new(StringComparer.OrdinalIgnoreCase);

    public static IEnumerable<string> PlayersScenes => Scenes.Where(ScreenOpener.NeedsPlayer);

    /// <summary>
    /// The fixed order matters: the tour visits scenes in it, and another order would change what a
    /// seed does.
    /// </summary>
    private static IEnumerable<string> Scenes
        => ScreenOpener.Scenes.Where(scene => scene.Value.Assembly == typeof(GameApp).Assembly)
            .Select(scene => scene.Key).Except([SceneName.Loading]).Order(StringComparer.Ordinal);

    /// <summary>
    /// "3-5" gives the seeds 3, 4 and 5. Without the variable, or with a single number such as "7",
    /// only seed 1 runs.
    /// </summary>
    public static IEnumerable<int> LongSeeds
        => Environment.GetEnvironmentVariable("IMPATIENT_SEEDS")?.Split('-') is [var first, var last]
            ? Enumerable.Range(int.Parse(first), int.Parse(last) - int.Parse(first) + 1)
            : [1];

    [OneTimeTearDown]
    public void ListUnseenTemplates()
    {
        var unseen = ScreenOpener.Templates.Keys.Where(name => !templatesSeen.Contains(name));

        // The process id keeps test processes that share the folder from overwriting each other's
        // list.
        if (logFolder is not null)
            File.WriteAllLines(Path.Combine(logFolder, $"unseen-{Environment.ProcessId}.txt"), unseen.Order());
    }

    [TestCaseSource(typeof(Goals), nameof(Goals.All))]
    public void ReachesTheGoalAndFindsTheWayHome(Goal goal) => Pursue(goal, seed: 0, player => player.TapAround(6));

    /// <summary>
    /// The goals' scenes count as seen here because Pursue asserts each of them in its own test.
    /// This run has to show only the rest.
    /// </summary>
    [Test]
    public void AStartAndTheGoalsLeadThroughEveryScene()
        => Play(seed: 1, () => new TestGame(SceneName.MenuList), (_, player) =>
        {
            player.Actions.Restart();
            player.TapAround(10);
            player.GoHome();
            Assert.That(player.Actions.ScenesSeen.Union(Goals.All.Select(goal => goal.Scene)), Is.SupersetOf(Scenes));
        });

    /// <summary>
    /// Each call of Log plays a new game from its start, so a difference means that something
    /// besides the seed had a say.
    /// </summary>
    [Test]
    public void TheSameSeedTapsTheSame()
    {
        List<string> Log() => Play(seed: 2, () => new TestGame().MakeRich(), (_, player) => player.TapAround(40));

        Assert.That(Log(), Is.EqualTo(Log()));
    }

    /// <summary>Random taps behind the goal, and at some places on the way there.</summary>
    [Explicit("Takes some minutes a seed.")]
    [Test]
    public void LongRunToGoal([ValueSource(nameof(LongSeeds))] int seed, [ValueSource(typeof(Goals), nameof(Goals.All))] Goal goal)
        => Pursue(goal, seed, player =>
        {
            player.TapAround(25);

            for (var round = 0; round < 3; round++)
            {
                player.Approach(goal);
                player.TapAround(20);
            }
        });

    [Explicit("Takes most of a minute a seed.")]
    [TestCaseSource(nameof(LongSeeds))]
    public void LongRunThroughScenes(int seed) => Play(seed, () => BeginTour(seed), (game, player) =>
    {
        string[] deepest = [SceneName.Puzzle, SceneName.Event, SceneName.Puzzle, SceneName.Unit, SceneName.Quest];
        // This is apart from the player's own Random, so the stages, items and event types opened
        // don't depend on how many draws the tapping took.
        var random = new Random(seed);

        // The deep scenes come first and again last, when the other scenes have left their traces
        // in the same game.
        foreach (var scene in deepest.Concat(PlayersScenes).Concat(deepest))
        {
            Open(game, scene, random);
            player.TapAround(60);
            player.GoHome();
        }
    });

    /// <summary>Fits of impatience all along the tutorial must not keep a new player from its end.</summary>
    [Explicit("Takes about ten seconds a seed.")]
    [TestCaseSource(nameof(LongSeeds))]
    public void LongRunThroughTutorial(int seed) => Play(seed, () => new TestGame(SceneName.Title, seed: seed), (game, player) =>
    {
        // Something to do meanwhile makes them read line by line, so that a lost connection in the middle of a talk is answered.
        var newcomer = new Newcomer(game) { Meanwhile = () => { } };

        for (var fit = 0; fit < 60 && !Tutorial.GetFlag(Tutorial.MainID.End); fit++)
        {
            player.TapAround(4);

            // A game that has quit can't be stepped. The next TapAround restarts it, by way of
            // Look.
            for (var step = 0; step < 3 && !game.HasQuit; step++)
                newcomer.Step();
        }

        // This comes before the flag is read again, since it may restart the game, and the
        // newcomer needs a server to finish.
        player.MendConnection();

        if (!Tutorial.GetFlag(Tutorial.MainID.End))
            newcomer.Finish();

        player.GoHome();
    });

    internal static void Open(TestGame game, string scene, Random random)
    {
        if (scene == SceneName.Puzzle)
        {
            // Upper bounds of Next are exclusive: stages 1 to 89 and items 1 to 30. The item is
            // given and carried before the stage opens.
            var (stage, item) = (random.Next(1, 90), random.Next(1, 31));
            game.Give($"pazzle:{item}", 2).Do($"carry {item}").Stage(stage);

            if (random.Next(2) == 0)
                game.Do("gauge");

            return;
        }

        // Ranking itself is never drawn, and scenes other than Event get type 0.
        StaticFunctions.SetEventType(scene == SceneName.Event ? random.Next((int)EventType.DropExchange, (int)EventType.Ranking) : 0);
        game.Open(scene);
    }

    /// <summary>Two of three players have much to spend; every fourth has yet to see the first visits' stories and pages.</summary>
    private static TestGame BeginTour(int seed)
    {
        var game = new TestGame(SceneName.MenuList, account => account.Tutorials.Menu = seed % 4 == 0 ? 0 : account.Tutorials.Menu, seed);
        return seed % 3 == 0 ? game : game.MakeRich().Reach(20);
    }

    /// <summary>
    /// Seed 1 with a goal named "AB" becomes 10,000 + 65 + 66 = 10,131. Names made of the same
    /// letters would share a seed.
    /// </summary>
    private void Pursue(Goal goal, int seed, Action<ImpatientPlayer> afterwards)
    {
        // Or all goals of a seed would be disturbed at the same steps.
        seed = (seed * 10_000) + goal.Name.Sum(letter => letter);

        Play(seed, () => new TestGame(seed: seed).MakeRich().Reach(Goals.FirstBehindGate), (_, player) =>
        {
            player.Pursue(goal);
            afterwards(player);
            player.GoHome();
            Assert.That(player.Actions.ScenesSeen, Does.Contain(goal.Scene));
        });
    }

    private List<string> Play(int seed, Func<TestGame> begin, Action<TestGame, ImpatientPlayer> play)
    {
        // Set before begin, so that it holds for the game's start too, and put back in the outer
        // finally even if begin throws.
        PendingWork.IsOneAtATime = true;

        try
        {
            using var game = begin();
            var player = new ImpatientPlayer(game, seed);
            var log = player.Actions.Log;

            try
            {
                play(game, player);
            }
            catch (DriveException trouble)
            {
                Assert.Fail($"{trouble.Message}\nThere is {game.Driver.Sight.Tell()}, after:\n{string.Join('\n', log.TakeLast(10))}");
            }
            finally
            {
                // Runs after a failure too, so a failed run still leaves its log and its
                // templates.
                templatesSeen.UnionWith(player.Actions.TemplatesSeen);

                if (logFolder is not null)
                    File.WriteAllLines(Path.Combine(logFolder, $"{TestContext.CurrentContext.Test.Name}.txt"), log);
            }

            return log;
        }
        finally
        {
            PendingWork.IsOneAtATime = false;
        }
    }
}
