namespace Vivevu.Content;

/// <summary>
/// Tells how far a long build has come, on a line of the terminal that it writes over and takes away at the end.
/// It writes to the terminal itself, since MSBuild keeps back what a program prints.
/// </summary>
public sealed class ProgressLine : IDisposable
{
    private readonly StreamWriter? terminal = Open();
    private readonly Lock access = new();
    private int told;

    /// <summary>Says it at most once a second, to whichever thread comes first.</summary>
    public void Show(int done, int all, int seconds)
    {
        lock (access)
        {
            if (seconds <= told)
                return;

            told = seconds;
            terminal?.Write($"\rPictures, music and stages: {100 * done / all} % after {seconds} s ");
        }
    }

    public void Dispose()
    {
        if (told > 0)
            terminal?.Write($"\r{new string(' ', 60)}\r");

        terminal?.Dispose();
    }

    private static StreamWriter? Open()
    {
        if (!Console.IsOutputRedirected)
            return new StreamWriter(Console.OpenStandardOutput()) { AutoFlush = true };

        try
        {
            return OperatingSystem.IsWindows() ? null : new StreamWriter(File.OpenWrite("/dev/tty")) { AutoFlush = true };
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // No terminal, as in CI.
            return null;
        }
    }
}
