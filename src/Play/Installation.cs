using Vivevu.Engine;
using Vivevu.Rules.Bundles;
using Vivevu.Rules.Wire;

namespace Vivevu.Play;

/// <summary>The built content that comes with the program. A copy that was cut short lacks some of it.</summary>
public static class Installation
{
    /// <summary>What the player is told when some of it can't be used.</summary>
    public const string BrokenText = "ゲームの ファイルが たりないので、もういちど 入れなおしてください。";

    public static string FontFolder(string content) => Path.Combine(content, "fonts");

    /// <summary>The first file or folder without which the game can't be played, or null if all are there.</summary>
    public static string? FindMissing(Options options)
    {
        string[] ofGame = [ContentKind.App.Folder];
        string[] ofServer =
        [
            ContentKind.Data.Folder,
            ContentKind.Page.Folder,
            .. ContentKind.All.Where(kind => kind.CheckList is not null)
                .Select(kind => Path.Combine(ApiAddress.Assets, kind.Folder + kind.CheckList)),
        ];

        return Fonts.FindBroken(FontFolder(options.Content))
            ?? ofGame.Concat(options.Server is null ? ofServer : [])
                .Select(path => Path.Combine(options.Content, path))
                .FirstOrDefault(path => !Path.Exists(path));
    }
}
