/*
 * Each report becomes one line appended to tracking.log, stamped with the local time of the clock
 * passed in. The file's existence doubles as the record of the install, so a launch or milestone
 * written first also makes TrackInstall do nothing.
 */
using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Rules;

namespace Vivevu.Play;

/// <summary>Writes install, launches and milestones into a file beside the player's data. Nothing leaves the machine.</summary>
internal sealed class TrackingFile(string folder, TimeProvider clock) : ITrackingService
{
    private readonly string path = Path.Combine(folder, "tracking.log");

    public bool IsConverted => File.Exists(path);

    /// <summary>A file needs no keys.</summary>
    public void Activate(TrackingSettings settings)
    {
    }

    public void TrackInstall()
    {
        if (!IsConverted)
            Write("install");
    }

    public void TrackLaunch() => Write("launch");

    public void Track(TrackingEvent milestone)
        => Write(
            $"{milestone.Name} {milestone.PointId} {string.Join(' ', milestone.Parameters.Select(pair => $"{pair.Key}={pair.Value}"))}");

    private void Write(string report)
    {
        try
        {
            Directory.CreateDirectory(folder);
            File.AppendAllText(path, $"{clock.GetLocalNow():s} {report}\n");
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // A failed write ends in a warning and the report is lost. While the file doesn't
            // exist, a later TrackInstall tries again.
            Faults.Warn($"{path} can't be written: {error.Message}");
        }
    }
}
