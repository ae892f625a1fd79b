using System.Reflection;

namespace Vivevu.App;

/// <summary>Which release of the game this is; Game.csproj holds the numbers.</summary>
public static class BuildNumber
{
    private static Assembly Game => typeof(BuildNumber).Assembly;

    /// <summary>The version as players read it, such as "1.0.0".</summary>
    public static string Version => Game.GetCustomAttribute<AssemblyInformationalVersionAttribute>()!.InformationalVersion.Split('+')[0];

    /// <summary>The whole number that rises with every release.</summary>
    public static string GetVersionCode()
        => Game.GetCustomAttributes<AssemblyMetadataAttribute>().Single(entry => entry.Key == "VersionCode").Value!;
}
