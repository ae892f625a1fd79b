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

    /// <summary>The account keys of the devices that it was transferred away from.</summary>
    public List<string> LeftKeys { get; set; } = [];

    public bool HasLeft(string key) => LeftKeys.Contains(key);

    /// <summary>Prepares a transfer and returns its code. The code begins with the player's id, by which the account is found.</summary>
    public string Prepare(long id, string password)
    {
        Code = $"{id}-{RandomNumberGenerator.GetHexString(8)}";
        Salt = RandomNumberGenerator.GetBytes(HashSize / 2);
        Password = Hash(password);
        WrongTries = 0;
        return Code;
    }

    public bool IsLocked(long now) => now < LockedUntil;

    /// <summary>Checks code and password together, so that nobody learns which of them was wrong.</summary>
    public bool Fits(string code, string password, long now)
    {
        if (Code.Length > 0 && Code == code && CryptographicOperations.FixedTimeEquals(Password, Hash(password)))
            return true;

        if (++WrongTries < MostTries)
            return false;

        WrongTries = 0;
        LockedUntil = now + LockedFor;
        return false;
    }

    /// <summary>Ends the transfer: the code is spent, and the old device's key is retired.</summary>
    public void Close(string oldKey)
    {
        LeftKeys.Add(oldKey);
        Code = "";
        Password = [];
    }

    private byte[] Hash(string password) => Rfc2898DeriveBytes.Pbkdf2(password, Salt, Rounds, HashAlgorithmName.SHA256, HashSize);
}
