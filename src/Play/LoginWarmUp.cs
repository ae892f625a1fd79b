using Vivevu.Api;
using Vivevu.App;
using Vivevu.Assets;
using Vivevu.Engine;
using Vivevu.Rules.Bundles;
using Vivevu.Rules.Wire;
using Vivevu.Server.Player;

namespace Vivevu.Play;

/// <summary>
/// Does behind the title what would hold up the first login at the game's own server. The game relies on none of it:
/// it checks and fetches everything as usual, and is only done sooner.
/// </summary>
public static class LoginWarmUp
{
    private const string Unfinished = ".ahead";

    private static readonly TimeSpan patience = TimeSpan.FromSeconds(5);

    public static Task Run(string server, string assets)
    {
        var installed = MediaPackManager.GetDestPath(FileType.Sound);

        return Task.Run(async () =>
        {
            try
            {
                Array.ForEach(Enum.GetValues<FontWeight>(), weight => Fonts.Of(weight));
                AccountFormat.Read(AccountFormat.Write(new Account()));
                await AskOnce(server);
                CopyMissing(Path.Combine(assets, ContentKind.Sound.Folder), installed);
                MediaPackManager.ReadChecksums();
            }
            catch (Exception error)
            {
                // The game meets the same trouble when it gets there, and tells the player.
                Faults.Warn($"The login wasn't made ready: {error}");
            }
        });
    }

    /// <summary>The first requests of a process set up routes, ciphers and JSON on both sides. These two change nothing.</summary>
    private static async Task AskOnce(string server)
    {
        using var web = new HttpClient { Timeout = patience };
        using var call = BareRequest.For(server, CallNames.SystemInfo, []);
        using var reply = await web.SendAsync(call);
        JsonDictMapper.ToDictionary(await reply.EnsureSuccessStatusCode().Content.ReadAsStringAsync());

        var list = await web.GetStringAsync($"{server}{ApiAddress.Assets}/{ContentKind.Main.Folder}{ContentKind.Main.CheckList}");
        var pictures = new DL_AB(SystemFileUser.Keys.CRC_Main, ContentKind.Main);
        pictures.SetServerList(list);
    }

    private static void CopyMissing(string from, string to)
    {
        Directory.CreateDirectory(to);

        foreach (var name in Directory.GetFiles(from).Select(Path.GetFileName).Where(name => name != ContentKind.Sound.CheckList))
        {
            var path = Path.Combine(to, name!);

            if (File.Exists(path))
            {
                File.Delete(path + Unfinished);
                continue;
            }

            // A file is there as a whole or not at all.
            try
            {
                File.Copy(Path.Combine(from, name!), path + Unfinished, overwrite: true);
                File.Move(path + Unfinished, path, overwrite: true);
            }
            finally
            {
                File.Delete(path + Unfinished);
            }
        }
    }
}
