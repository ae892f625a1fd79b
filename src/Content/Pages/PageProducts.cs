/*
 * Offers each file of content/pages unchanged, once Check has found every href in it among the
 * files of that folder.
 */
using System.Text.RegularExpressions;
using Vivevu.Rules.Bundles;

namespace Vivevu.Content.Pages;

/// <summary>The web pages of the game server. Each link must lead to a page.</summary>
public sealed partial class PageProducts : IProductSource
{
    private const string Folder = "content/pages";

    public IEnumerable<Product> List(Project project)
    {
        var files = project.Files(Folder);
        // The list of files is part of each page's key, so adding or removing one page has the
        // links of all checked again.
        var key = string.Join(' ', files);

        return files.Select(file =>
            Product.File(ContentKind.Page, Path.GetFileName(file), [file], () =>
                Check(file, project.Text(file), files)) with
            { Key = key });
    }

    private static byte[] Check(string file, string text, IReadOnlyList<string> files)
    {
        Fault[] faults =
        [
            .. Link().Matches(text).Where(link => !files.Contains($"{Folder}/{link.Groups[1].Value}"))
                .Select(link => new Fault(file, text.AsSpan(0, link.Index).Count('\n') + 1, $"no page {link.Groups[1].Value}.")),
        ];

        return faults.Length == 0 ? System.Text.Encoding.UTF8.GetBytes(text) : throw new FaultException(faults);
    }

    /// <summary>
    /// Group 1 is all that stands between the quotes, and is looked up whole as a file name.
    /// </summary>
    [GeneratedRegex("href=\"([^\"]+)\"")]
    private static partial Regex Link();
}
