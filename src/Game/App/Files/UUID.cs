using System.Globalization;
using System.Security.Cryptography;
using System.Text.Json;

namespace Vivevu.App;

/// <summary>
/// The name of this device: 36 digits that nobody can guess, since they are the key to moving a player elsewhere.
/// It lies in the stored settings under the player's id; before the first player under 0, so that somebody who has been
/// moved to this device is still found here if the game ends before their first login.
/// </summary>
public static class UUID
{
    private const string Nobody = "0";
    private const int Groups = 6;

    private static string SettingsFile => Path.Combine(SystemFiles.Folder, "settings.json");

    private static string UserId
        => SystemFileUser.instance.GetData<long>(SystemFileUser.Keys.User_Id).ToString(CultureInfo.InvariantCulture);

    /// <summary>The same for the whole run; empty when the player's own was lost.</summary>
    public static string Get() => SystemFiles.Get(Init).Value;

    public static string RandomUUID()
        => string.Concat(Enumerable.Range(0, Groups)
            .Select(_ => RandomNumberGenerator.GetInt32(1_000_000).ToString("D6", CultureInfo.InvariantCulture)));

    /// <summary>Binds the device's name to the player who has just begun.</summary>
    public static void Fix()
    {
        var settings = Read();
        settings[UserId] = Get();
        settings.Remove(Nobody);
        Write(settings);
    }

    /// <summary>
    /// Frees the device for another player. It keeps its name, by which a server that knows the old player finds them again.
    /// </summary>
    public static void Unbind()
    {
        var settings = Read();
        settings[Nobody] = SystemFiles.Get(Init).Value = Get() is { Length: > 0 } name ? name : RandomUUID();
        Write(settings);
    }

    public static void Delete()
    {
        var settings = Read();
        settings.Remove(UserId);
        Write(settings);
        SystemFiles.Get(Init).Value = Init().Value;
    }

    private static Name Init()
    {
        var settings = Read();

        if (!settings.ContainsKey(UserId) && (UserId == Nobody || settings.ContainsKey(Nobody)))
        {
            // The game ended between the player's creation and the binding; the name under 0 is theirs. Or the file that tells
            // who plays here was lost: the server finds them by the device's name, and the newest stands last.
            settings[UserId] = settings.Remove(Nobody, out var name) ? name : settings.Values.LastOrDefault() ?? RandomUUID();
            Write(settings);
        }

        return new(settings.GetValueOrDefault(UserId, ""));
    }

    private static OrderedDictionary<string, string> Read()
    {
        OrderedDictionary<string, string>? settings = null;

        KeptFile.Read(SettingsFile, file =>
        {
            try
            {
                settings = JsonSerializer.Deserialize<OrderedDictionary<string, string>>(file);
            }
            catch (JsonException)
            {
                // An older version may be whole.
            }

            return settings is not null;
        });

        return settings ?? [];
    }

    private static void Write(OrderedDictionary<string, string> settings)
    {
        try
        {
            KeptFile.Write(SettingsFile, JsonSerializer.SerializeToUtf8Bytes(settings));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // On a full disk the name is good for this run.
        }
    }

    private sealed record Name(string Value)
    {
        public string Value { get; set; } = Value;
    }
}
