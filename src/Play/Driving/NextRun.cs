using System.Diagnostics;
using System.Globalization;

namespace Vivevu.Play;

/// <summary>After a drive's <c>restart</c> the program starts anew, so that only what lies in files is left.</summary>
public static class NextRun
{
    /// <summary>Starts the program with the same command line, and returns its exit code.</summary>
    public static int Play(string[] args, Options next)
    {
        var program = Environment.ProcessPath!;
        string[] assembly = Path.GetFileNameWithoutExtension(program) == "dotnet" ? [typeof(NextRun).Assembly.Location] : [];
        string[] run = ["--restarts", next.Restarts.ToString(CultureInfo.InvariantCulture)];
        string[] time = next.Time is { } now ? ["--time", now.ToString("O", CultureInfo.InvariantCulture)] : [];

        using var process = Process.Start(program, [.. assembly, .. args, .. run, .. time]);
        process.WaitForExit();
        return process.ExitCode;
    }
}
