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

    private static string UserId => SystemFileUser.instance.GetData<long>(SystemFileUser.Keys.User_Id).ToString(CultureInfo.InvariantCulture);

    /// <summary>The same for the whole run; empty when the player's own was lost.</summary>
    public static string Get() => SystemFiles.Get(Init).Value;

    public static string RandomUUID()
        => string.Concat(Enumerable.Range(0, Groups).Select(_ => RandomNumberGenerator.GetInt32(1_000_000).ToString("D6", CultureInfo.InvariantCulture)));

    /// <summary>Binds the device's name to the player who has just begun.</summary>
    public static void Fix()
    {
        var settings = Read();
        settings[UserId] = Get();
        settings.Remove(Nobody);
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

        if (UserId == Nobody && settings.TryAdd(Nobody, RandomUUID()))
            Write(settings);

        return new(settings.GetValueOrDefault(UserId, ""));
    }

    private static Dictionary<string, string> Read()
    {
        try
        {
            return JsonSerializer.Deserialize<Dictionary<string, string>>(File.ReadAllText(SettingsFile)) ?? [];
        }
        catch (Exception error) when (error is IOException or JsonException)
        {
            return [];
        }
    }

    private static void Write(Dictionary<string, string> settings)
    {
        Directory.CreateDirectory(SystemFiles.Folder);
        File.WriteAllText(SettingsFile + ".new", JsonSerializer.Serialize(settings));
        File.Move(SettingsFile + ".new", SettingsFile, overwrite: true);
    }

    private sealed record Name(string Value)
    {
        public string Value { get; set; } = Value;
    }
}
