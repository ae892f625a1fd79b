namespace Vivevu.Engine;

/// <summary>Turns the uneven time between two pictures into whole steps of the game.</summary>
public sealed class StepClock
{
    // After a longer halt the game goes on where it was, instead of racing to catch up.
    private const int MostSteps = 5;

    // A screen with 60 pictures a second is never exact; without this, now and then a step would fall out or double.
    private const double Tolerance = 0.1;

    private double waiting;

    /// <summary>How many steps to make now.</summary>
    public int Advance(double seconds)
    {
        var steps = seconds / GameTime.Step;
        var whole = Math.Round(steps);

        if (whole > 0 && Math.Abs(steps - whole) < Tolerance)
            steps = whole;

        waiting += steps;

        if (waiting > MostSteps)
            waiting = MostSteps;

        var now = (int)(waiting + 0.001);
        waiting = Math.Max(waiting - now, 0);
        return now;
    }
}
