using System.Collections;
using Vivevu.App;
using Vivevu.Engine;

namespace Vivevu.Api;

/// <summary>What the tutorial has told the server in vain, because the player went home instead of trying again.</summary>
public sealed partial class API
{
    private readonly List<Data> missedReports = [];

    /// <summary>Tells it once more, so that nobody has to repeat what they have done. The server takes each request only once.</summary>
    public IEnumerator IERepeatReports(Node host)
    {
        while (missedReports.Count > 0)
        {
            var isTaken = false;
            var report = missedReports[0] with { obj = host, success = (_, _) => isTaken = true };
            missedReports.RemoveAt(0);
            ConnectionEx(report);
            yield return Wait.Until(() => isTaken);
        }
    }

    public void ForgetReports() => missedReports.Clear();

    private static bool IsTutorialReport(Data request)
        => request.url == Urls.api_update_tutorial
            || (request.url == Urls.api_pazzle_end && !Tutorial.GetFlag(Tutorial.MainID.InGame));
}
