using System.Globalization;
using System.Text;
using Vivevu.Engine;
using Vivevu.Rules.Bundles;

namespace Vivevu.Assets;

/// <summary>Opens the movie files that the game has downloaded.</summary>
public static class MovieFile
{
    /// <summary>The clips of a file, or null for one that is missing or damaged.</summary>
    public static MovieArchive? Open(byte[]? bytes)
    {
        if (Bundle.Open(bytes) is not { } bundle)
            return null;

        var clips = new Dictionary<int, MotionSheet>();

        try
        {
            foreach (var name in bundle.Names(AssetType.Motion))
            {
                if (!int.TryParse(name, CultureInfo.InvariantCulture, out var id) || bundle.Read(AssetType.Motion, name) is not { } text)
                    return null;

                clips[id] = MotionReader.Read(name, Encoding.UTF8.GetString(text));
            }
        }
        catch (MotionFaultException)
        {
            return null;
        }

        return new MovieArchive(clips);
    }
}
