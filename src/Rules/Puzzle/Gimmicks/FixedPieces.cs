using System.Collections;

namespace Vivevu.Rules.Puzzle;

/// <summary>Hooks, gears and tunnels never fall; they break as soon as nothing that can hold them touches them.</summary>
internal sealed class FixedPieces(PazzleArray board)
{
    public IEnumerator IEBreakFulcrum()
    {
        // Breaking empties cells, and pieces looked at later already see that.
        foreach (var piece in board.FromBelow())
        {
            if (NeedsSupport(piece.Type) && !board.Around(piece.pos!.Value).Any(CanHold))
                board.Break(piece);
        }

        yield break;
    }

    private static bool NeedsSupport(BubbleType type) => type.IsHookOrGear || type.IsTunnelExit || type == BubbleType.TunnelIn;

    private static bool CanHold(PazzleBubble piece) => piece.Type is not (BubbleType.Fulcrum or BubbleType.Box);
}
