using Vivevu.Engine;
using Vivevu.Rules.Bundles;
using Vivevu.Rules.Wire;

namespace Vivevu.Play;

/// <summary>The built content that comes with the program. A copy that was cut short lacks some of it.</summary>
public static class Installation
{
    /// <summary>What the player is told when some of it can't be used.</summary>
    public const string BrokenText = "ゲームの ファイルが たりないので、もういちど 入れなおしてください。";

    /// <summary>What the player is told when a later version of the game has already used the data folder.</summary>
    public const string OutdatedText = "セーブデータが 新しいバージョンの ものなので、ゲームを 更新してください。";

    public static string FontFolder(string content) => Path.Combine(content, "fonts");

    /// <summary>The first file or folder that is missing or cut short, or null if all are whole.</summary>
    public static string? FindMissing(Options options)
    {
        string[] ofGame = [ContentKind.App.Folder];
        string[] ofServer = [ContentKind.Data.Folder, ContentKind.Page.Folder];
        var hasServer = options.Server is null;

        return Fonts.FindBroken(FontFolder(options.Content))
            ?? ofGame.Concat(hasServer ? ofServer : [])
                .Select(path => Path.Combine(options.Content, path))
                .FirstOrDefault(path => !Path.Exists(path))
            ?? (hasServer ? FindMissingAsset(Path.Combine(options.Content, ApiAddress.Assets)) : null);
    }

    private static string? FindMissingAsset(string assets)
    {
        foreach (var kind in ContentKind.All.Where(kind => kind.CheckList is not null))
        {
            var folder = Path.Combine(assets, kind.Folder);
            var list = Path.Combine(folder, kind.CheckList!);

            if (!File.Exists(list))
                return list;

            foreach (var line in CheckList.Read(File.ReadAllText(list), kind.IsMedia))
            {
                var file = new FileInfo(Path.Combine(folder, line.Name + kind.Extension));

                if (!file.Exists || file.Length != line.Size)
                    return file.FullName;
            }
        }

        return null;
    }
}
