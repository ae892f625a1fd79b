using Vivevu.Engine;

namespace Vivevu.Play;

/// <summary>
/// Keeps all <see cref="Faults"/> of the game and its server in a file that a player can send. What repeats is written once.
/// </summary>
public sealed class ErrorLog : IDisposable
{
    private const int MostOfAKind = 100;

    private readonly HashSet<string> errors = [];
    private readonly HashSet<string> warnings = [];
    private readonly Lock access = new();
    private readonly string folder;
    private readonly IDisposable listening;

    public ErrorLog(string folder)
    {
        this.folder = folder;
        listening = Faults.Listen(WriteError, WriteWarning);
        AppDomain.CurrentDomain.UnhandledException += WriteCrash;
    }

    /// <summary>Raised for each new error, on the thread that had it.</summary>
    public event Action<string>? ErrorWritten;

    public string FilePath => Path.Combine(folder, "errors.log");

    public bool HasErrors { get; private set; }

    public void Dispose()
    {
        AppDomain.CurrentDomain.UnhandledException -= WriteCrash;
        listening.Dispose();
    }

    private void WriteCrash(object sender, UnhandledExceptionEventArgs crash) => Write(errors, $"{crash.ExceptionObject}");

    private void WriteWarning(string message) => Write(warnings, $"Warning: {message}");

    private void WriteError(string message)
    {
        HasErrors = true;

        if (!Write(errors, message))
            return;

        Console.Error.WriteLine(message);
        ErrorWritten?.Invoke(message);
    }

    private bool Write(HashSet<string> known, string message)
    {
        lock (access)
        {
            if (known.Count >= MostOfAKind || !known.Add(message))
                return false;

            try
            {
                Directory.CreateDirectory(folder);
                File.AppendAllText(FilePath, $"{DateTimeOffset.Now:yyyy-MM-dd HH:mm:ss} {message}\n");
            }
            catch (Exception full) when (full is IOException or UnauthorizedAccessException)
            {
                // A full disk must not end the game.
            }

            return true;
        }
    }
}
