using System.Globalization;

namespace Vivevu.Play;

/// <summary>Numbers and dates are written and read the same on every machine, so no other code needs to name a culture.</summary>
public static class GameCulture
{
    public static void Set()
    {
        CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
        CultureInfo.DefaultThreadCurrentUICulture = CultureInfo.CurrentUICulture = CultureInfo.InvariantCulture;
    }
}
