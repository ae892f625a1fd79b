using System.Security.Cryptography;

namespace Vivevu.Server.Player;

/// <summary>The way from one device to another: a code that is told to the player, and a password of their own.</summary>
public sealed class DeviceTransfer
{
    private const int MostTries = 5;
    private const long LockedFor = 3600;
    private const int Rounds = 100_000;
    private const int HashSize = 32;

    /// <summary>Empty while no way is prepared.</summary>
    public string Code { get; set; } = "";

    public byte[] Salt { get; set; } = [];

    public byte[] Password { get; set; } = [];

    public int WrongTries { get; set; }

    public long LockedUntil { get; set; }

    /// <summary>The keys of devices that the player has left.</summary>
    public List<string> LeftKeys { get; set; } = [];

    public bool HasLeft(string key) => LeftKeys.Contains(key);

    /// <summary>Opens the way, and gives the code. It begins with the player's id, by which it is found again.</summary>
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

    /// <summary>Closes the way behind the player.</summary>
    public void Close(string oldKey)
    {
        LeftKeys.Add(oldKey);
        Code = "";
        Password = [];
    }

    private byte[] Hash(string password) => Rfc2898DeriveBytes.Pbkdf2(password, Salt, Rounds, HashAlgorithmName.SHA256, HashSize);
}
