/*
 * Collects the names of the picture files, groups them into pages and shows one page per tap.
 * OnOpenScene builds the list of pages and starts the first one. TurnPage lets a single Turn
 * routine run at a time; it clears the wall, loads the files of the page and finds out which
 * pictures came with them. Hang then spreads these over the wall in a grid.
 */
using System.Collections;
using System.Text.RegularExpressions;
using Vivevu.App;
using Vivevu.Assets;
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Play.Bench;

/// <summary>
/// Every picture that the game can load, page by page, loaded as in play: first the characters in all
/// their skins, then the board, items, cards, maps and stills. Tap to turn the page.
/// </summary>
[Scene("Gallery")]
public sealed partial class GalleryScene : SceneInitializeBase
{
    /// <summary>
    /// Limits the plain pictures of one page; those beyond it are left out, and figures are not
    /// counted.
    /// </summary>
    private const int MostPictures = 48;

    private readonly Label title;
    private readonly Node wall;
    private List<Page> pages = [];
    private Routine? turning;
    /// <summary>
    /// Index of the page to come. Once Turn has counted it up, it is also the number of the page on
    /// show, counted from 1.
    /// </summary>
    private int next;

    public GalleryScene()
    {
        Children =
        [
            new Backdrop("background_menu"),
            title = new Label("", 26) { Name = "title", Anchor = Corner.Top, Position = new(0, -28), Outline = Palette.Ink },
            wall = new Node
            {
                AnchorMax = Corner.TopRight,
                AnchorMin = Corner.BottomLeft,
                OffsetMax = new(-10, -56),
                OffsetMin = new(10, 10),
            },
            new GameButton("つぎへ", ButtonTone.Jade, TurnPage) { Anchor = Corner.BottomRight, Position = new(-80, 40), Size = new(140, 60) },
        ];
    }

    public override void OnOpenScene()
    {
        // A name found in several folders counts once, and folders that do not exist are passed
        // over.
        var files = ShippedPictures.ServerFolders.Append(AppPackage.Folder).Where(Directory.Exists).SelectMany(Directory.EnumerateFiles)
            .Select(file => Path.GetFileName(file)!).Distinct()
            .Where(file => !file.StartsWith('_')).Where(IsPicture).Order(StringComparer.Ordinal);
        // The keys from PageOf begin with 0 for characters and 1 for the rest, so plain ordinal
        // order puts the characters first.
        pages = [.. files.GroupBy(PageOf).OrderBy(group => group.Key, StringComparer.Ordinal).SelectMany(Split)];
        TurnPage();
    }

    private void TurnPage()
    {
        // A tap during loading is ignored; a second routine would clear the wall and move next on
        // under the first.
        if (turning is not { IsRunning: true })
            turning = Run(Turn());
    }

    private static bool IsPicture(string file)
        => !file.StartsWith("eff_") && !file.StartsWith("pb_skill") && !file.StartsWith("table_")
            && !file.StartsWith("unit_bubble_color") && !file.Contains("texts");

    /// <summary>All that shows one character stands together, and otherwise all of one kind.</summary>
    private static string PageOf(string file)
        => Character().Match(file) is { Success: true } match ? $"0 {match.Groups["id"].Value}" : "1 " + Digits().Replace(file, "");

    /// <summary>
    /// A character's files all stay on one page, whatever their number. Other kinds are cut into
    /// twelves, so 30 files make pages of 12, 12 and 6.
    /// </summary>
    private static IEnumerable<Page> Split(IGrouping<string, string> group)
        => group.Chunk(group.Key[0] == '0' ? int.MaxValue : 12).Select(files => new Page(group.Key, files));

    private IEnumerator Turn()
    {
        // After the last page only the title changes; its pictures stay on the wall.
        if (next >= pages.Count)
        {
            title.Text = "おしまい";
            yield break;
        }

        wall.DestroyChildren();

        var page = pages[next++];
        // Must be noted before the page loads: the names missing here are the ones that the page
        // has brought.
        var known = Pictures.Shared.Names.ToHashSet();
        AssetBundleManager.instance!.UnloadAssetBundleAll();

        foreach (var file in page.Files)
            yield return AssetBundleManager.instance.IECachAssetBundle(null, page.IsCharacter ? AB_Category.Chara : AB_Category.Main, file);

        // Parts of a figure say little alone; the living one stands among the pictures instead.
        var figures = page.Files.Where(file => file.StartsWith("skin_sd_", StringComparison.Ordinal)).ToList();
        string[] names = [.. Pictures.Shared.Names.Except(known)
            .Where(name => !name.StartsWith("skin_sd_", StringComparison.Ordinal))
            .Order(StringComparer.Ordinal)
            .Take(MostPictures)];
        Hang([.. figures.Select(file => (Node)new Figure(file)), .. names.Select(name => (Node)new Sprite(name) { Name = name })]);
        // Cuts off the sorting digit and the blank after it, so "0 0123" is shown as "0123".
        title.Text = $"{next}/{pages.Count} {page.Title[2..]}";
    }

    private void Hang(Node[] pictures)
    {
        // With no pictures there would be no columns, and the count of rows would divide by zero.
        if (pictures.Length == 0)
            return;

        // Picks the columns so that cells come out roughly square. Twelve pictures on a wall of
        // 730 by 1400 give 2.5, rounded up to 3 columns, and 4 rows.
        var columns = (int)Math.Ceiling(Math.Sqrt(pictures.Length * wall.Size.X / wall.Size.Y));
        var rows = (pictures.Length + columns - 1) / columns;
        var cell = wall.Size / new Vector2(columns, rows);

        for (var i = 0; i < pictures.Length; i++)
        {
            var picture = wall.Add(pictures[i]);
            var size = picture.Size;
            // Fits the picture into 92 percent of its cell but enlarges it at most 1.5 times.
            // Taking at least 1 for each side avoids a division by zero for a node without a size.
            picture.Scale = new(Math.Min(1.5f, 0.92f * Math.Min(cell.X / Math.Max(size.X, 1), cell.Y / Math.Max(size.Y, 1))));
            picture.Anchor = Corner.TopLeft;
            // Aims at the middle of the cell: with 3 columns, picture 4 goes to 1.5 cells across
            // and 1.5 down. The second term makes up for a pivot that is not in the centre.
            picture.Position = (new Vector2(i % columns + 0.5f, -(i / columns) - 0.5f) * cell)
                + ((picture.Pivot - Corner.Centre) * size * picture.Scale);

            // Five different durations, from 1 to 1.4, keep neighbours from swinging in step.
            if (picture is Sprite)
                picture.ScaleTo(picture.Scale * 0.95f, 1 + (i % 5 * 0.1f), Ease.InOutSine).Swinging();
        }
    }

    /// <summary>
    /// Takes the first four digits after small letters and underscores as the character, so
    /// skin_sd_0123 and unit_0123 land on the same page.
    /// </summary>
    [GeneratedRegex("^(skin|unit)_[a-z_]*(?<id>[0-9]{4})")]
    private static partial Regex Character();

    /// <summary>
    /// Removing the digits makes one kind out of numbered files: item_01 and item_02 both become
    /// item_.
    /// </summary>
    [GeneratedRegex("[0-9]+")]
    private static partial Regex Digits();

    private sealed record Page(string Title, string[] Files)
    {
        /// <summary>
        /// Relies on the first character that PageOf puts in the key, and decides the category
        /// under which the files are loaded.
        /// </summary>
        public bool IsCharacter => Title[0] == '0';
    }
}
