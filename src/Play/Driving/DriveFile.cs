namespace Vivevu.Play;

/// <summary>
/// The lines of a drive's file. <c>include FILE</c> stands for the lines of another file, without its options, and
/// <c>restart</c> parts the lines into runs of the program.
/// </summary>
public static class DriveFile
{
    private const string Include = "include ";
    private const string Restart = "restart";

    /// <summary>The lines of each run of the program.</summary>
    public static IReadOnlyList<string> Runs(string file)
    {
        List<string> runs = [""];

        foreach (var line in Lines(Path.GetFullPath(file), includedBy: []))
        {
            if (line == Restart)
                runs.Add("");
            else
                runs[^1] += line + '\n';
        }

        return runs;
    }

    private static IEnumerable<string> Lines(string file, string[] includedBy)
    {
        if (!File.Exists(file))
            throw new OptionException($"There is no file {file}.");

        if (includedBy.Contains(file))
            throw new OptionException($"{file} includes itself.");

        return File.ReadLines(file).Select(line => line.Trim()).SelectMany(line => line.StartsWith(Include, StringComparison.Ordinal)
            ? Lines(Path.GetFullPath(line[Include.Length..].Trim(), Path.GetDirectoryName(file)!), [.. includedBy, file])
            : [line]);
    }
}
