namespace Vivevu.Content;

/// <summary>
/// Tells how far a long build has come, on a line of the terminal that it writes over each second and takes away at the end.
/// It writes to the terminal itself, since MSBuild keeps back what a program prints.
/// </summary>
public sealed class ProgressLine : IDisposable
{
    private readonly Lock access = new();
    private readonly Timer timer;
    private StreamWriter? terminal = Open();
    private (int Done, int All) files;
    private int seconds;
    private bool hasEnded;

    public ProgressLine() => timer = new Timer(_ => Tell(), null, dueTime: 1000, period: 1000);

    public void Show(int done, int all) => files = (done, all);

    public void Dispose()
    {
        timer.Dispose();

        lock (access)
        {
            hasEnded = true;

            if (seconds > 0)
                Write($"\r{new string(' ', 70)}\r");

            terminal?.Dispose();
        }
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

    private void Tell()
    {
        lock (access)
        {
            if (!hasEnded)
                Write($"\rPictures, music and stages: {files.Done} of {files.All} files after {++seconds} s ");
        }
    }

    private void Write(string text)
    {
        try
        {
            terminal?.Write(text);
        }
        catch (IOException)
        {
            // The terminal was closed. A build that outlives it goes on in silence.
            terminal = null;
        }
    }
}
