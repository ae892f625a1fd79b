using System.Security.Cryptography;

namespace Vivevu.Server.Puzzle;

/// <summary>The play that is running. Its key ties the calls of one play together.</summary>
public sealed class Play
{
    /// <summary>Empty while none runs.</summary>
    public string Key { get; set; } = "";

    /// <summary>0 for a main stage, else the kind of event. The result doesn't repeat it.</summary>
    public int Mode { get; set; }

    public long StartedAt { get; set; }

    /// <summary>Plays whose stamina has been paid, and that haven't started yet.</summary>
    public int PaidStarts { get; set; }

    public bool IsRunning(string key) => key.Length > 0 && key == Key;

    public string Begin(int mode, long now)
    {
        Mode = mode;
        StartedAt = now;
        return RenewKey();
    }

    public string RenewKey() => Key = RandomNumberGenerator.GetHexString(32, lowercase: true);

    public void End() => Key = "";
}
