/*
 * Plays a new player's first stages in a real game, kills it and starts it again on the same data
 * folder. The second run must offer stage 4 and show the same stars as before. Tap waits for a
 * text before it taps, which keeps the script in step with the screen.
 */
using Vivevu.Content;
using Vivevu.Tests.Play;

namespace Vivevu.Tests.StageSelect;

public class NewPlayerTests
{
    private const string Title = "タップで はじめる";
    private const string Map = "巻えらび";
    private const string Play = "あそぶ";
    private const string News = "閉じる";

    [Test]
    public void ThreeStagesAreThereAgainAfterASuddenEnd()
    {
        var data = Directory.CreateTempSubdirectory("client");

        try
        {
            string stars;

            using (var game = new RealGame(data.FullName))
            {
                TakeFirstSteps(game);
                Tap(game, "つぎは ステージ 2", "ステージ");
                Tap(game, Map, "stage_2");
                PlayStage(game);

                // The marker walks on, and the next stage opens by itself.
                PlayStage(game);
                game.Until("スキップ");
                game.Do("read");
                game.Until("ステージ 4");
                // Read before the kill, as the second run is compared with this text.
                stars = Stars(game);
                game.Kill();
            }

            using (var game = new RealGame(data.FullName))
            {
                Tap(game, Title, "375,600");
                Tap(game, News);
                Tap(game, "つぎは ステージ 4", "ステージ");
                game.Until(stars);
            }
        }
        finally
        {
            data.Delete(recursive: true);
        }
    }

    private static void TakeFirstSteps(RealGame game)
    {
        var lines = File.ReadLines(Path.Combine(Project.FindRoot(AppContext.BaseDirectory), "tests/first-steps.drive"));

        // Passes on only lines that begin with a letter; empty lines and those that start with
        // another sign are skipped.
        foreach (var line in lines.Where(line => line.Length > 0 && char.IsLetter(line[0])))
            game.Do(line);
    }

    /// <summary>
    /// Needs the start popup to be open or about to open, since it begins by waiting for its
    /// button.
    /// </summary>
    private static void PlayStage(RealGame game)
    {
        Tap(game, Play);
        game.Until("スコア");
        game.Until("はじめ！");
        game.Do("wait 2");
        game.Do("read");
        game.Do("autoplay");

        // The first tap shows the whole result, the second leaves it.
        Tap(game, "つぎへ");
        Tap(game, "つぎへ");
    }

    private static void Tap(RealGame game, string wait, string? what = null)
    {
        // The text to wait for and the target may differ: without a target, the text itself is
        // tapped.
        game.Until(wait);
        game.Do("wait 1");
        game.Do($"tap {what ?? wait}");
    }

    // The gate shows them beside those that it asks for.
    private static string Stars(RealGame game)
        => game.Look().Split('\n').Single(line => line.Contains(" / 14\"", StringComparison.Ordinal)).Trim().Split('"')[1];
}
