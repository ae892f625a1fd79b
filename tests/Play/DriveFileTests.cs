using System.Diagnostics;
using Vivevu.Content;

namespace Vivevu.Tests.Play;

/// <summary>The drives that show the game to the eye also play without one.</summary>
public class DriveFileTests
{
    [TestCase("first-look")]
    [TestCase("server-away")]
    public void DriveReachesItsEnd(string name)
    {
        BuiltGame.Expect();
        var data = Directory.CreateTempSubdirectory("drive");
        var file = Path.Combine(Project.FindRoot(AppContext.BaseDirectory), "tests", $"{name}.drive");

        string[] words = [Path.Combine(AppContext.BaseDirectory, "Vivevu.Play.dll"), "--no-window", "--drive", file, "--data", data.FullName];

        using var game = Process.Start(new ProcessStartInfo("dotnet", words) { RedirectStandardOutput = true })!;

        // A game that hangs must not take the other tests along.
        using var limit = new Timer(_ => game.Kill(), null, TimeSpan.FromMinutes(2), Timeout.InfiniteTimeSpan);

        var story = game.StandardOutput.ReadToEnd();
        game.WaitForExit();
        data.Delete(recursive: true);

        Assert.That(game.ExitCode, Is.Zero, story);
    }
}
