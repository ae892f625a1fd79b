using System.Text;

namespace Vivevu.Server;

/// <summary>
/// Writes to the console as long as that takes anything. On a full disk, or once the terminal was closed, its lines are lost,
/// and nothing else ends with them.
/// </summary>
public sealed class ForgivingWriter(TextWriter console) : TextWriter
{
    public override Encoding Encoding => console.Encoding;

    public override void Write(char value) => Try(() => console.Write(value));

    public override void Write(string? value) => Try(() => console.Write(value));

    public override void WriteLine(string? value) => Try(() => console.WriteLine(value));

    private static void Try(Action write)
    {
        try
        {
            write();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // There is no other place to tell it.
        }
    }
}
