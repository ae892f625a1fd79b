using System.Collections;

namespace Vivevu.Rules.Puzzle;

/// <summary>Pieces that count or change from turn to turn. Those that count begin when they come into view.</summary>
internal sealed class ChangingPieces(PazzleArray board, PazzleManager stage)
{
    private const int UnknownFaces = 4;
    private const float BlastTime = 3;

    /// <summary>Bombs count down together; at 0 they end the play, unless the player pays to go on.</summary>
    public IEnumerator IETimerCountDown()
    {
        var hasGoneOff = false;

        foreach (var bomb in board.FromBelow().Where(piece => piece.isTimerBomb && IsFree(piece)))
        {
            if (!IsOn(bomb))
                continue;

            bomb.Timer--;

            if (bomb.Timer != 0)
                continue;

            bomb.SetAnimatorTrigger(4);
            hasGoneOff = true;
        }

        if (!hasGoneOff)
            yield break;

        stage.Sound("ST_GIMM07");
        yield return BlastTime;
        stage.rule.TrapFlag = true;
    }

    public void ResetTimerBomb()
    {
        foreach (var bomb in board.FromBelow().Where(piece => piece.isTimerBomb))
            bomb.Timer = PazzleBubble.FullTimer;
    }

    public void ChangeChameleonBubble()
    {
        var colours = board.SortedColours();

        foreach (var piece in board.FromBelow().Where(piece => piece.isChameleon && IsFree(piece)).ToArray())
        {
            piece.random_number = (piece.random_number + 1) % colours.Count;
            piece.ModifyBubble((int)BubbleType.Chameleon_Color_1 + colours[piece.random_number], piece.bubbleId);
        }
    }

    public void UpdateUnknownRamdowNumber()
    {
        foreach (var piece in board.FromBelow().Where(piece => piece.Type == BubbleType.Unknown && IsFree(piece)))
            piece.random_number = (piece.random_number + 1) % UnknownFaces;
    }

    /// <summary>A bonus loses a shot each turn, and in the end becomes a plain bubble.</summary>
    public IEnumerator IEChangeBonusBubble()
    {
        foreach (var bonus in board.FromBelow().Where(piece => piece.bonus_count > 0).ToArray())
        {
            if (!IsOn(bonus))
                continue;

            bonus.bonus_count--;

            if (bonus.bonus_count > 0)
            {
                bonus.SetAnimatorTrigger(6 - bonus.bonus_count);
                continue;
            }

            bonus.effectOn = false;
            bonus.SetAnimatorTrigger(6);
            bonus.ModifyBubble(board.AnyColour(), bonus.bubbleId);
        }

        yield break;
    }

    /// <summary>Shows what colour an unknown bubble has.</summary>
    public IEnumerator IEUnknown(PazzleBubble unknown)
    {
        var colours = board.SortedColours();
        var colour = colours[unknown.random_number % colours.Count];
        unknown.SetAnimatorTrigger(2);
        stage.Sound("ST_GIMM11");
        yield return 0.5f;
        unknown.isOnHitEffect = false;
        unknown.ModifyBubble(colour, unknown.bubbleId);
    }

    private static bool IsFree(PazzleBubble piece) => piece is { lock_chain: false, lock_Cloud: false, isChainLock: false };

    // The turn in which a piece comes into view only wakes it.
    private bool IsOn(PazzleBubble piece)
    {
        if (piece.effectOn)
            return true;

        piece.effectOn = piece.posY >= board.GetStartLine();
        return false;
    }
}
