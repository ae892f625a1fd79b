using System.Diagnostics;
using System.Text;

namespace Vivevu.Tests.Play;

/// <summary>The game as a player starts it, in a process of its own but without a window, and played by a drive's commands.</summary>
internal sealed class RealGame : IDisposable
{
    private readonly Process process;
    private readonly StringBuilder errors = new();
    private int looks;

    public RealGame(string data, params (string Name, string Value)[] environment)
    {
        var program = Path.Combine(AppContext.BaseDirectory, "Vivevu.Play.dll");

        // The real date would decide which events run, and a midnight between two starts would bring the day's gifts.
        string[] command = [program, "--no-window", "--drive", "-", "--data", data, "--seed", "1", "--time", "2031-07-10T03:00"];
        var start = new ProcessStartInfo("dotnet", command) { RedirectStandardInput = true, RedirectStandardOutput = true, RedirectStandardError = true };
        start.StandardInputEncoding = start.StandardOutputEncoding = new UTF8Encoding(encoderShouldEmitUTF8Identifier: false);

        foreach (var (name, value) in environment)
            start.Environment[name] = value;

        process = Process.Start(start)!;
        process.ErrorDataReceived += (_, line) => errors.AppendLine(line.Data);
        process.BeginErrorReadLine();
    }

    /// <summary>What an ended program wrote to the standard error.</summary>
    public string Errors => errors.ToString();

    /// <summary>Waits for the program to end by itself; null if it doesn't.</summary>
    public int? ExitCode()
    {
        if (!process.WaitForExit(TimeSpan.FromSeconds(30)))
            return null;

        // Only this one also waits for the rest of what it wrote.
        process.WaitForExit();
        return process.ExitCode;
    }

    public void Do(string command) => process.StandardInput.WriteLine(command);

    /// <summary>Waits until one of these texts shows, and tells which.</summary>
    public string Until(params string[] texts)
    {
        for (var tries = 0; tries < 200; tries++)
        {
            var screen = Look();

            if (texts.FirstOrDefault(text => screen.Contains($"\"{text}\"", StringComparison.Ordinal)) is { } found)
                return found;

            Do("wait 0.1");
        }

        Assert.Fail($"{string.Join(" or ", texts)} didn't show, but\n{Look()}");
        return "";
    }

    /// <summary>Everything that shows after the commands so far.</summary>
    public string Look()
    {
        var end = $"wait 0 {++looks}";
        Do("tree");
        Do(end);

        var seen = new List<string>();

        while (process.StandardOutput.ReadLine() is { } line)
        {
            if (line == end)
                return string.Join('\n', seen);

            seen.Add(line);
        }

        Assert.Fail($"The game has ended:\n{string.Join('\n', seen)}");
        return "";
    }

    public void Kill()
    {
        process.Kill();
        process.WaitForExit();
    }

    public void Dispose()
    {
        if (!process.HasExited)
            Kill();

        process.Dispose();
    }
}
