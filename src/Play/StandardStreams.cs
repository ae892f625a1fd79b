namespace Vivevu.Play;

/// <summary>A drive's lines come in and go out as UTF-8 on every system.</summary>
internal static class StandardStreams
{
    /// <summary>Windows would read and write a pipe in the machine's code page, which may have no Japanese.</summary>
    public static void UseUtf8()
    {
        if (Console.IsInputRedirected)
            Console.SetIn(new StreamReader(Console.OpenStandardInput()));

        if (Console.IsOutputRedirected)
            Console.SetOut(new StreamWriter(Console.OpenStandardOutput()) { AutoFlush = true });
    }
}
