using System.Security.Cryptography;

namespace Vivevu.Server.Player;

/// <summary>Moves an account to another device, by an issued code and a password that the player chooses.</summary>
public sealed class DeviceTransfer
{
    private const int MostTries = 5;
    private const long LockedFor = 3600;
    private const int Rounds = 100_000;
    private const int HashSize = 32;

    /// <summary>Empty while no transfer is prepared.</summary>
    public string Code { get; set; } = "";

    public byte[] Salt { get; set; } = [];

    public byte[] Password { get; set; } = [];

    public int WrongTries { get; set; }

    public long LockedUntil { get; set; }

    public static byte[] NewSalt() => RandomNumberGenerator.GetBytes(HashSize / 2);

    /// <summary>Slow on purpose, so never call it within a transaction.</summary>
    public static byte[] Hash(string password, byte[] salt)
        => Rfc2898DeriveBytes.Pbkdf2(password, salt, Rounds, HashAlgorithmName.SHA256, HashSize);

    /// <summary>Prepares a transfer and returns its code. The code begins with the player's id, by which the account is found.</summary>
    public string Prepare(long id, byte[] salt, byte[] passwordHash)
    {
        (Salt, Password, WrongTries, LockedUntil) = (salt, passwordHash, 0, 0);
        return Code = $"{id}-{RandomNumberGenerator.GetHexString(8)}";
    }

    /// <summary>Counts a try before its password is looked at, so that many at once are no more than one after the other.</summary>
    /// <returns>False while the transfer is locked.</returns>
    public bool CountTry(long now)
    {
        if (now < LockedUntil)
            return false;

        if (++WrongTries >= MostTries)
            (WrongTries, LockedUntil) = (0, now + LockedFor);

        return true;
    }

    public bool Fits(byte[] passwordHash) => CryptographicOperations.FixedTimeEquals(Password, passwordHash);
}
