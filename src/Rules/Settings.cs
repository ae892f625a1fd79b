using System.Text.Json;

namespace Vivevu.Rules;

/// <summary>
/// What game, server and content program must agree on: keys, vectors and addresses, from settings.json beside the program.
/// A server that strangers can reach wants its own values, and a game and content built with them.
/// </summary>
public sealed record Settings(
    RequestSettings Request, ContentSettings Content, FileSettings Files, InviteSettings Invite, TrackingSettings Tracking,
    ServerSettings Server)
{
    public static readonly string UsualFile = Path.Combine(AppContext.BaseDirectory, "settings.json");

    // A section that is missing would be missed far away.
    private static readonly JsonSerializerOptions format = new(JsonSerializerOptions.Web)
    {
        RespectNullableAnnotations = true,
        RespectRequiredConstructorParameters = true,
    };

    private static readonly Lazy<Settings> current = new(() => Read(UsualFile));

    public static Settings Current => current.Value;

    /// <exception cref="InvalidDataException">The file is missing or damaged; the message says so in a sentence.</exception>
    public static Settings Read(string path)
    {
        try
        {
            var settings = JsonSerializer.Deserialize<Settings>(File.ReadAllText(path), format)
                ?? throw new InvalidDataException($"{path} is empty.");

            settings.Check(path);
            return settings;
        }
        catch (Exception error) when (error is JsonException or IOException or UnauthorizedAccessException)
        {
            throw new InvalidDataException($"{path} can't be read: {error.Message}", error);
        }
    }

    // A key of the wrong length would fail far away, at the first request or picture.
    private void Check(string path)
    {
        Length(nameof(Request.Key), Request.Key, 16);
        Length(nameof(Request.Vector), Request.Vector, 16);
        Length(nameof(Request.BodyConstant), Request.BodyConstant, 14);
        Length(nameof(Request.HeaderConstant), Request.HeaderConstant, 17);
        Length(nameof(Content.Key), Content.Key, 16);
        Length(nameof(Content.Vector), Content.Vector, 16);

        void Length(string name, string value, int length)
        {
            if (value.Length != length || value.Any(sign => !char.IsAscii(sign)))
                throw new InvalidDataException($"{path}: {name} needs {length} ASCII characters.");
        }
    }
}

/// <summary>How the game's requests are encrypted and signed.</summary>
public sealed record RequestSettings(string Key, string Vector, string BodyConstant, string HeaderConstant);

/// <summary>How pictures, tables and sound banks are encrypted.</summary>
public sealed record ContentSettings(string Key, string Vector);

/// <summary>Passwords of the player's local files; a changed one makes the files of earlier versions unreadable.</summary>
public sealed record FileSettings(string Config, string Favorite, string Reserve, string User, string SkinPreset, string Sort);

/// <summary>The invitation that players share, in which {id} stands for their id, and the page on which they post it.</summary>
public sealed record InviteSettings(string Text, string Link, string Composer);

/// <summary>What an install-tracking service has issued for the game in each store.</summary>
public sealed record TrackingSettings(TrackedApp Ios, TrackedApp Android);

/// <summary>Salt and key are secrets, so it prints only its id.</summary>
public sealed record TrackedApp(int Id, string Salt, string Key)
{
    public override string ToString() => $"{Id}";
}

/// <summary>Where the game server is. Without an address the game starts its own; port 0 takes any free one.</summary>
public sealed record ServerSettings(string Address, int Port);
