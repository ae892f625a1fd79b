using System.Security.Cryptography;
using System.Text;

namespace Vivevu.Server.Player;

/// <summary>
/// How the server knows a player. Device id and key are both as good as a password, so only their hashes are kept;
/// both are long random texts, for which a quick hash is enough.
/// </summary>
public sealed class Credentials
{
    public const int LongestDeviceId = 128;

    /// <summary>Empty when another account has taken this one's device.</summary>
    public string DeviceHash { get; set; } = "";

    public string KeyHash { get; set; } = "";

    public byte[] KeySalt { get; set; } = [];

    /// <summary>The hashed keys of the devices that the account was transferred away from.</summary>
    public List<string> LeftKeyHashes { get; set; } = [];

    public static bool IsDeviceId(string device) => device.Length is > 0 and <= LongestDeviceId;

    public static string Hash(string text) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(text)));

    public bool Fits(string key)
        => CryptographicOperations.FixedTimeEquals(Encoding.ASCII.GetBytes(KeyHash), Encoding.ASCII.GetBytes(Hash(key)));

    public bool HasLeft(string key) => LeftKeyHashes.Contains(Hash(key));

    /// <summary>Ties the account to a device. The key of the one before is retired.</summary>
    public void MoveTo(string device)
    {
        if (KeyHash.Length > 0)
            LeftKeyHashes.Add(KeyHash);

        DeviceHash = Hash(device);
        KeySalt = RandomNumberGenerator.GetBytes(16);
        KeyHash = Hash(Derive(device));
    }

    /// <summary>The key for the account's own device. It follows from the device id, so asking twice gives the same.</summary>
    public string KeyFor(string device)
    {
        // Early accounts had a random key, which can't be told again.
        if (!Fits(Derive(device)))
            MoveTo(device);

        return Derive(device);
    }

    private string Derive(string device) => Convert.ToHexStringLower(HMACSHA256.HashData(KeySalt, Encoding.UTF8.GetBytes(device)), 0, 16);
}
