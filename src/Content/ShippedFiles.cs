using System.IO.Enumeration;
using Vivevu.Rules.Bundles;

namespace Vivevu.Content;

/// <summary>
/// Copies what a new player needs before the first download into the folder that ships inside the game.
/// content/shipped.txt names the files, one pattern a line, as "main/board" or "tables/*".
/// </summary>
public sealed class ShippedFiles(Project project, string output)
{
    private const string List = "content/shipped.txt";

    public void Ship(IEnumerable<string> paths)
    {
        var app = Path.Combine(output, ContentKind.App.Folder);
        string[] patterns = File.Exists(project.FullPath(List))
            ? [.. project.Text(List).Split('\n', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries)
                .Where(line => !line.StartsWith("//", StringComparison.Ordinal))]
            : [];

        var shipped = new HashSet<string>(StringComparer.Ordinal);

        foreach (var path in paths)
        {
            if (path.StartsWith(ContentKind.App.Folder, StringComparison.Ordinal))
                shipped.Add(Path.GetFullPath(Path.Combine(output, path)));
            else if (ShippedName(path, patterns) is { } name)
                shipped.Add(Copy(Path.Combine(output, path), Path.GetFullPath(Path.Combine(app, name))));
        }

        foreach (var file in Directory.Exists(app) ? Directory.GetFiles(app, "*", SearchOption.AllDirectories) : [])
        {
            if (!shipped.Contains(Path.GetFullPath(file)))
                File.Delete(file);
        }
    }

    /// <summary>Bundles are found by name alone; everything else keeps its kind as a folder.</summary>
    private static string? ShippedName(string path, string[] patterns)
    {
        var kind = ContentKind.All.First(kind => path.StartsWith(Product.RootOf(kind), StringComparison.Ordinal));
        var name = path[Product.RootOf(kind).Length..];
        var place = $"{kind.Folder.Split('/')[0]}/{name}";
        return !kind.IsPublic || !patterns.Any(pattern => FileSystemName.MatchesSimpleExpression(pattern, place))
            ? null
            : kind.IsBundle ? name : place;
    }

    private static string Copy(string from, string to)
    {
        var (source, copy) = (new FileInfo(from), new FileInfo(to));

        if (!copy.Exists || copy.Length != source.Length || copy.LastWriteTimeUtc != source.LastWriteTimeUtc)
        {
            Directory.CreateDirectory(copy.DirectoryName!);
            source.CopyTo(to, overwrite: true);
        }

        return to;
    }
}
