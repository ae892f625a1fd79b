using Microsoft.Data.Sqlite;

namespace Vivevu.Tests.Play;

public class SuddenEndTests
{
    private const string Title = "タップで はじめる";
    private const string Agree = "同意する";

    // The home screen at first, and then the map until the first stage is played.
    private static readonly string[] inside = ["ステージ", "一の巻 ぼんぼり横丁"];

    [Test]
    public void OnePlayerComesHomeHoweverOftenTheGameIsKilledOnTheWay()
    {
        var data = Directory.CreateTempSubdirectory("killed");

        try
        {
            // Game time after the last tap: while the player is created, logs in, changes the scene, and sees home.
            foreach (var seconds in (double[])[0, 0.3, 0.4, 1, 4])
            {
                using var game = new RealGame(data.FullName);
                Enter(game);
                game.Do(FormattableString.Invariant($"wait {seconds}"));
                game.Look();
                game.Kill();
            }

            using (var game = new RealGame(data.FullName))
            {
                Assert.That(Enter(game), Is.Not.EqualTo(Agree), "the terms were agreed to before");
                game.Kill();
            }

            Assert.That(CountPlayers(data), Is.EqualTo(1));
        }
        finally
        {
            data.Delete(recursive: true);
        }
    }

    /// <summary>Taps the title, and agrees to the terms if they are shown.</summary>
    private static string Enter(RealGame game)
    {
        game.Until(Title);
        game.Do("tap 375,600");
        var next = game.Until([Agree, .. inside]);

        if (next == Agree)
            game.Do($"tap {Agree}");

        return next;
    }

    private static long CountPlayers(DirectoryInfo data)
    {
        using var database = new SqliteConnection($"Data Source={Path.Combine(data.FullName, "server", "server.db")};Pooling=False");
        database.Open();
        using var count = database.CreateCommand();
        count.CommandText = "SELECT COUNT(*) FROM accounts";
        return (long)count.ExecuteScalar()!;
    }
}
