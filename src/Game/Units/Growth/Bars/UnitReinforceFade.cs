using System.Collections;
using Vivevu.Engine;

namespace Vivevu.Units;

/// <summary>A short flash over whatever it is added to.</summary>
public sealed class UnitReinforceFade : Panel
{
    private const float FADE_SPEED = 0.1f;
    private const int FramesToPeak = 4;

    private Routine? job;

    public UnitReinforceFade() => (IsActive, IsTouchable) = (false, false);

    public bool jobFlag => job is { IsRunning: true };

    /// <summary>While a flash runs, nothing happens.</summary>
    public void startFadeInOut()
    {
        if (jobFlag)
            return;

        IsActive = true;
        job = Run(IEFlash());
    }

    /// <summary>Hiding it ends the flash too.</summary>
    public void stopFadeInOut() => (Alpha, IsActive) = (0, false);

    private IEnumerator IEFlash()
    {
        for (var frame = 0; frame <= 2 * FramesToPeak; frame++)
        {
            Alpha = (FramesToPeak - Math.Abs(frame - FramesToPeak)) * FADE_SPEED;
            yield return null;
        }

        IsActive = false;
    }
}
