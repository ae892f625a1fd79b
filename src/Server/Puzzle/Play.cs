using System.Security.Cryptography;
using Vivevu.Rules;
using Vivevu.Rules.Puzzle;

namespace Vivevu.Server.Puzzle;

/// <summary>The play that is running. Its key ties the calls of one play together.</summary>
public sealed class Play
{
    /// <summary>Empty while none runs.</summary>
    public string Key { get; set; } = "";

    /// <summary>The kind of event; none for a main stage. The result doesn't repeat it.</summary>
    public EventType Mode { get; set; }

    public long StartedAt { get; set; }

    /// <summary>The units that began it. They raise its rewards and learn from it, whoever has taken their places since.</summary>
    public Party Party { get; set; }

    /// <summary>Plays whose stamina has been paid, and that haven't started yet.</summary>
    public int PaidStarts { get; set; }

    public bool IsRunning(string key) => key.Length > 0 && key == Key;

    public string Begin(EventType mode, Party party, long now)
    {
        Mode = mode;
        StartedAt = now;
        Party = party;
        return RenewKey();
    }

    public string RenewKey() => Key = RandomNumberGenerator.GetHexString(32, lowercase: true);

    public void End() => Key = "";
}
