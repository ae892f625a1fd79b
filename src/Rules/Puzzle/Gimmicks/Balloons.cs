using System.Collections;

namespace Vivevu.Rules.Puzzle;

/// <summary>
/// A balloon: a middle that counts the hits, and six parts round it that a shot can touch. Its own colour wears it out,
/// any other only dyes it. Whatever breaks one of the seven breaks them all.
/// </summary>
internal sealed class Balloons(PazzleArray board, PazzleManager stage)
{
    private const float BurstDelay = 0.5f;

    /// <summary>Lets every part know its middle, and take its colour.</summary>
    public void SetBalloonCenter()
    {
        var ring = new List<Point>();

        foreach (var part in board.FromBelow().Where(piece => piece.isBalloon))
        {
            // Parts are numbered like the cells of a ring, so the middle lies the opposite way.
            BoardGeometry.Ring(part.posX, part.posY, 1, ring);
            part.ballon_center = ring[BubbleType.BalloonRightDown - part.Type];
            part.color = MiddleOf(part)?.color ?? 0;
        }
    }

    public IEnumerator IEHit(PazzleBubble part, int color)
    {
        if (MiddleOf(part) is not { } middle)
            yield break;

        stage.player.CountCombo();

        if (color != middle.color)
        {
            Dye(middle);
            yield break;
        }

        middle.Balloon_Life--;
        middle.SetTriggerString($"{middle.color}_{PazzleBubble.FullBalloonLife - middle.Balloon_Life}_{middle.color}");
        stage.Sound("ST_GIMM19");

        if (middle.Balloon_Life > 0)
            yield break;

        yield return BurstDelay;
        yield return board.IEBreak(middle);
    }

    /// <summary>Breaks what is left of the balloon that this piece belongs to, all in one moment.</summary>
    public IEnumerator IEBalloonBreak(PazzleBubble broken)
    {
        if ((broken.isBalloonMain ? broken.pos : broken.ballon_center) is not { } middle)
            yield break;

        var rest = board.Around(middle).Where(piece => piece.isBalloon && piece.ballon_center == middle).ToList();

        if (board[middle] is { isBalloonMain: true } main)
            rest.Add(main);

        if (rest.Count == 0)
            yield break;

        // All cells first: each piece that breaks looks for the others.
        rest.ForEach(board.Empty);

        foreach (var piece in rest)
            board.Break(piece, piece.isBalloon ? BreakEffect.Silent : BreakEffect.Burst);

        // What hung on it falls with the rest of the turn: a blast may have reached that too.
        yield return board.IEBreakFulcrum();
    }

    private PazzleBubble? MiddleOf(PazzleBubble part)
        => part.ballon_center is { } cell && board[cell] is { isBalloonMain: true } middle ? middle : null;

    private void Dye(PazzleBubble middle)
    {
        var colours = board.SortedColours();
        var old = middle.bubbleId;
        middle.Balloon_Color = middle.color % colours.Count;
        middle.ModifyBubble((int)BubbleType.Balloon_Color_1 + colours[middle.Balloon_Color], old);
        stage.Sound("ST_GIMM21");

        foreach (var part in board.Around(middle.pos!.Value).Where(piece => piece.isBalloon))
            part.color = middle.color;
    }
}
