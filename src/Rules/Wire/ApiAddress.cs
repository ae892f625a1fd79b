namespace Vivevu.Rules.Wire;

/// <summary>Where below the web root a server keeps its things.</summary>
public static class ApiAddress
{
    /// <summary>Each call lies here under its name.</summary>
    public const string Prefix = "zub/";

    public const string Assets = "assets";
}
