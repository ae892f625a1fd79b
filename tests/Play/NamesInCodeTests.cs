/*
 * Searches the game's source text with regular expressions for names of popups, menus, texts and
 * pictures, and checks each against what the templates, the text table or the built bundles hold.
 * The source is read once into a field that the tests share. A test supplies a check and some
 * patterns to Unknown, which returns the names that fail with their file and line, so an empty
 * result is a pass.
 */
using System.Text.RegularExpressions;
using Vivevu.Assets.Tables;
using Vivevu.Content;
using Vivevu.Play;
using Vivevu.Rules.Bundles;
using Vivevu.Tests.Server;

namespace Vivevu.Tests.Play;

/// <summary>The running game reports an unknown name only where a test or a player goes. These tests read every line of it.</summary>
public class NamesInCodeTests
{
    // Also both answers of a condition: Get(isFull ? "a" : "b").
    private const string FirstArgument = """\((?:[^"(),;]*\? )?"(?<name>[\w/]+)"(?: : "(?<name>[\w/]+)")?[,)]""";

    /// <summary>
    /// The place is the file name and the line number counted from one, which is how a failure
    /// points into the source.
    /// </summary>
    private static readonly (string Place, string Text)[] lines = ReadCode();

    private static string GameFolder => Path.Combine(Project.FindRoot(AppContext.BaseDirectory), "src", "Game");

    [Test]
    public void PopupsAndMenusExist()
    {
        using var game = new TestGame();
        // A template counts under its full key and under the last part of its path, in upper or
        // lower case.
        var names = ScreenOpener.Templates.Keys.SelectMany(name => (string[])[name, Path.GetFileName(name)])
            .ToHashSet(StringComparer.OrdinalIgnoreCase);

        // Names also travel through constants and tables, so whatever begins like a template has to be one.
        var families = string.Join('|', names.Where(name => name.Contains('_')).Select(name => name.Split('_')[0]).Distinct());
        var opening =
            @"(?:instance[?!]?\.Open|\.Show<\w+>|\.Open<\w+>|Functions\.OpenPopup|PreLoad|Templates\.\w+|(?:Open|Next|First)Menu)";
        // With a template such as Menu_Push, the family is Menu and any literal "Menu_..." is
        // checked. One that ends in an underscore, like "Menu_02_", is passed over, since it can't
        // be a whole name.
        var alike = $"\"(?<name>(?:{families})_\\w+)(?<!_)\"";

        Assert.That(Unknown(name => names.Contains(name) || TextTable.Has(name), opening + FirstArgument, alike), Is.Empty);
    }

    [Test]
    public void TextKeysExist()
    {
        using var game = new TestGame();
        Assert.That(Unknown(TextTable.Has, @"(?:TextTable(?:\.Get)?|OpenPopupLackCurrency)" + FirstArgument), Is.Empty);
    }

    [Test]
    public void PicturesExist()
    {
        var pictures = BuiltPictures();

        Assert.That(
            Unknown(
                pictures.Contains,
                "new (?:Sprite|IconButton|RoundButton|Backdrop)" + FirstArgument,
                """\bSource = (?:[^"(),;]*\? )?"(?<name>\w+)"(?: : "(?<name>\w+)")?""",
                "\"(?<name>icon_\\w+)\""),
            Is.Empty);
    }

    /// <summary>
    /// Runs lazily, so the assertion inside is reached only when the caller's Is.Empty walks the
    /// result. Both alternatives of a condition are captured under the same group name, so Captures
    /// yields "a" and "b" alike.
    /// </summary>
    private static IEnumerable<string> Unknown(Func<string, bool> exists, params string[] patterns)
    {
        foreach (var pattern in patterns.Select(pattern => new Regex(pattern)))
        {
            var found = lines.SelectMany(
                line => pattern.Matches(line.Text).SelectMany(match => match.Groups["name"].Captures),
                (line, name) => (line.Place, Name: name.Value)).ToList();

            // A pattern that finds nothing would let its test pass without checking a single name.
            Assert.That(found, Is.Not.Empty, $"The code no longer looks like {pattern}");

            foreach (var (place, name) in found.Where(entry => !exists(entry.Name)))
                yield return $"{place}: {name}";
        }
    }

    private static (string, string)[] ReadCode() =>
    [
        .. from file in Directory.GetFiles(GameFolder, "*.cs", SearchOption.AllDirectories)
           where !file.Contains($"{Path.DirectorySeparatorChar}obj{Path.DirectorySeparatorChar}", StringComparison.Ordinal)
           from line in File.ReadLines(file).Index()
           where !line.Item.TrimStart().StartsWith("//", StringComparison.Ordinal)
           select ($"{Path.GetFileName(file)}:{line.Index + 1}", line.Item),
    ];

    /// <summary>
    /// A file that doesn't open as a bundle gives null and adds nothing. The set compares names
    /// exactly, so a picture written in another case counts as unknown.
    /// </summary>
    private static HashSet<string> BuiltPictures() =>
    [
        .. from kind in (ContentKind[])[ContentKind.Main, ContentKind.Chara, ContentKind.Gacha]
           from file in Directory.GetFiles(Path.Combine(BuiltContent.Folder, "assets", kind.Folder))
           let bundle = BundleFile.Open(Path.GetFileName(file), File.ReadAllBytes(file))
           from atlas in bundle?.Names(AssetType.Atlas) ?? []
           from picture in AtlasFile.Read(new MemoryStream(bundle!.Read(AssetType.Atlas, atlas)!)).Pictures
           select picture.Name,
    ];
}
