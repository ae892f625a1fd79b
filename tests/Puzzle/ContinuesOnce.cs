using Vivevu.Rules.Puzzle;

namespace Vivevu.Tests.Puzzle;

/// <summary>A player who pays for one continue, and gives up at the second.</summary>
internal class ContinuesOnce : IPazzleScene
{
    public bool HasPaid { get; private set; }

    public void AskContinue(PazzleManager play)
    {
        if (HasPaid)
            play.GiveUp();
        else
            play.OnContinue();

        HasPaid = true;
    }
}
