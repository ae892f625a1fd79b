using System.Security.Cryptography;

namespace Vivevu.Server.Puzzle;

/// <summary>The play that is running. Its key ties the calls of one play together.</summary>
public sealed class Play
{
    /// <summary>Empty while none runs.</summary>
    public string Key { get; set; } = "";

    public string Begin() => Key = RandomNumberGenerator.GetHexString(32, lowercase: true);

    public void End() => Key = "";
}
