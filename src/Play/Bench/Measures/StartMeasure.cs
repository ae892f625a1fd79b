using System.Diagnostics;
using System.Text;

namespace Vivevu.Play.Bench;

/// <summary>
/// Times the way from starting the program to the title, beside its animations: a drive hurries through the splash's two panels
/// and the title's opening, which a player watches for some seconds.
/// </summary>
internal static class StartMeasure
{
    private const int Starts = 3;

    /// <summary>Seconds of the quickest start, since the machine's other work only ever adds to it.</summary>
    public static double ToTitle() => Enumerable.Range(0, Starts).Min(_ => Start());

    private static double Start()
    {
        var data = Directory.CreateTempSubdirectory("measure");
        var start = Stopwatch.GetTimestamp();

        try
        {
            var program = new ProcessStartInfo("dotnet", [typeof(StartMeasure).Assembly.Location, "--data", data.FullName, "--drive", "-"])
            {
                RedirectStandardInput = true,
                RedirectStandardOutput = true,
                StandardInputEncoding = new UTF8Encoding(encoderShouldEmitUTF8Identifier: false),
            };

            using var game = Process.Start(program)!;
            game.StandardInput.Write("until \"はじめる\" 60\nwait 0\n");
            game.StandardInput.Close();

            // A command is told when it begins, so the second one says that the first is done.
            while (game.StandardOutput.ReadLine() is { } line && line != "wait 0")
                continue;

            var seconds = Stopwatch.GetElapsedTime(start).TotalSeconds;
            game.WaitForExit();
            return game.ExitCode == 0 ? seconds : throw new InvalidOperationException("The game didn't reach its title.");
        }
        finally
        {
            data.Delete(recursive: true);
        }
    }
}
