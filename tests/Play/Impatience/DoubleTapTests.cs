using Microsoft.Data.Sqlite;

namespace Vivevu.Tests.Play.Impatience;

/// <summary>Whoever taps everything twice changes nothing on the server that single taps wouldn't change.</summary>
public class DoubleTapTests
{
    // With one more they fill the list.
    private static readonly long[] friends = [100201, 100202, 100203, 100204];

    private const int Rounds = 5;
    private const int TapsARound = 5;

    [Explicit("Takes some seconds a seed.")]
    [Test]
    public void LongRunOfDoubleTapsToGoal(
        [ValueSource(typeof(ImpatientPlayerTests), nameof(ImpatientPlayerTests.LongSeeds))] int seed,
        [ValueSource(typeof(Goals), nameof(Goals.All))] Goal goal)
        => Compare((game, tapsTwice, look) =>
        {
            var hasArrived = new ImpatientPlayer(game, seed, tapsTwice).Follow(goal, look);

            // A second tap may take a choice back, and then the way ends there.
            Assert.That(hasArrived || tapsTwice, "single taps lead to the goal");
        });

    [Explicit("Takes ten seconds a seed.")]
    [Test]
    public void LongRunOfDoubleTapsInScene(
        [ValueSource(typeof(ImpatientPlayerTests), nameof(ImpatientPlayerTests.LongSeeds))] int seed,
        [ValueSource(typeof(ImpatientPlayerTests), nameof(ImpatientPlayerTests.PlayersScenes))] string scene)
    {
        // Each round begins anew, since a second tap may well turn a switch back, and then the ways part.
        for (var round = 0; round < Rounds; round++)
        {
            var roundSeed = (seed * Rounds) + round;

            Compare((game, tapsTwice, look) =>
            {
                ImpatientPlayerTests.Open(game, scene, new Random(roundSeed));
                var player = new ImpatientPlayer(game, roundSeed, tapsTwice);

                for (var tap = 0; tap < TapsARound; tap++)
                    look($"{tap}: {game.Driver.Sight.Tell()}, tapped {player.TapAndSee()}");
            });
        }
    }

    private static void Compare(Action<TestGame, bool, Action<string>> play)
    {
        var once = Play(tapsTwice: false);
        var twice = Play(tapsTwice: true);

        // Only what both have done on the same screen.
        string[] common = [.. once.Keys.Intersect(twice.Keys)];
        Assert.That(common, Is.Not.Empty);

        foreach (var step in common)
            Assert.That(twice[step], Is.SubsetOf(once[step]), step);

        Dictionary<string, List<string>> Play(bool tapsTwice)
        {
            // By then some players ask for friendship.
            using var game = new TestGame().MakeRich().Reach(Goals.FirstBehindGate).Clock("+100h");
            Array.ForEach(friends, friend => game.Do($"befriend {friend}"));

            Dictionary<string, List<string>> steps = [];
            var seen = ChangingCalls(game).Count;

            play(game, tapsTwice, step =>
            {
                var calls = ChangingCalls(game);
                steps[step] = calls[seen..];
                seen = calls.Count;
            });

            return steps;
        }
    }

    /// <summary>The server keeps its replies to calls that have changed something.</summary>
    private static List<string> ChangingCalls(TestGame game)
    {
        using var database = new SqliteConnection($"Data Source={Path.Combine(game.DataFolder, "server", "server.db")};Pooling=False");
        database.Open();
        using var question = new SqliteCommand("SELECT request FROM replies ORDER BY rowid", database);
        using var rows = question.ExecuteReader();
        List<string> calls = [];

        while (rows.Read())
            calls.Add(rows.GetString(0).Split('/')[0]);

        return calls;
    }
}
