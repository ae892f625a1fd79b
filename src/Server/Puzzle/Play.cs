using System.Security.Cryptography;

namespace Vivevu.Server.Puzzle;

/// <summary>The play that is running. Its key ties the calls of one play together.</summary>
public sealed class Play
{
    /// <summary>Empty while none runs.</summary>
    public string Key { get; set; } = "";

    /// <summary>0 for a main stage, else the kind of event. The result doesn't repeat it.</summary>
    public int Mode { get; set; }

    public string Begin(int mode)
    {
        Mode = mode;
        return Key = RandomNumberGenerator.GetHexString(32, lowercase: true);
    }

    /// <summary>Closes the play, if it is the one with this key.</summary>
    public bool End(string key)
    {
        if (key.Length == 0 || key != Key)
            return false;

        Key = "";
        return true;
    }
}
