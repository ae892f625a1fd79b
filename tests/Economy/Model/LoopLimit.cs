namespace Vivevu.Tests.Economy;

/// <summary>
/// The model player goes on until something runs out. Where a broken rule makes it free, the test fails instead of hanging.
/// </summary>
internal sealed class LoopLimit(string usedUp)
{
    private const int MostRounds = 500;

    private int rounds;

    public void Count()
    {
        if (++rounds > MostRounds)
            throw new InvalidOperationException($"{usedUp} didn't run out in {MostRounds} rounds.");
    }
}
