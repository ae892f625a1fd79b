using System.Collections;
using Vivevu.Engine;

namespace Vivevu.App;

/// <summary>What happens behind the closed curtain.</summary>
public static class CoveredRoutines
{
    /// <summary>Runs what will open the curtain again. If it breaks off, nobody else would, so the player is told.</summary>
    public static Routine RunCovered(this Node host, IEnumerator steps)
    {
        var routine = host.Run(steps);
        host.Run(Watch(routine));
        return routine;
    }

    private static IEnumerator Watch(Routine routine)
    {
        yield return routine;

        if (routine.Failure is { } error)
            StaticFunctions.SystemError(error);
    }
}
