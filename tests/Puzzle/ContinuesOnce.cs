using Vivevu.Rules.Puzzle;

namespace Vivevu.Tests.Puzzle;

/// <summary>A player who pays for one continue, and gives up at the second.</summary>
internal sealed class ContinuesOnce : IPazzleScene
{
    private bool hasPaid;

    public void AskContinue(PazzleManager play)
    {
        if (hasPaid)
            play.GiveUp();
        else
            play.OnContinue();

        hasPaid = true;
    }
}
