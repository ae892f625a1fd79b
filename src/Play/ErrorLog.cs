namespace Vivevu.Play;

/// <summary>Keeps what went wrong in a file that a player can send. An error that repeats is written once.</summary>
public sealed class ErrorLog(string folder)
{
    private const int MostErrors = 100;

    private readonly HashSet<string> known = [];
    private readonly Lock access = new();

    public string FilePath => Path.Combine(folder, "errors.log");

    public void Write(Exception error) => Write(error.ToString());

    public void Write(string message)
    {
        lock (access)
        {
            if (known.Count >= MostErrors || !known.Add(message))
                return;

            Console.Error.WriteLine(message);

            try
            {
                Directory.CreateDirectory(folder);
                File.AppendAllText(FilePath, $"{DateTimeOffset.Now:yyyy-MM-dd HH:mm:ss} {message}\n");
            }
            catch (Exception full) when (full is IOException or UnauthorizedAccessException)
            {
                // A full disk must not end the game.
            }
        }
    }
}
