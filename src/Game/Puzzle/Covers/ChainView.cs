using Vivevu.Engine;
using Vivevu.Puzzle.Board;
using Vivevu.Rules.Puzzle;

namespace Vivevu.Puzzle.Covers;

/// <summary>All chains and keyholes over the board.</summary>
public sealed class ChainView(PazzleManager play) : Node
{
    private readonly Dictionary<PazzleChainMain, PazzleChain[]> chains = [];
    private readonly Dictionary<PazzleBubble, PazzleChainLock> keyholes = [];

    public override void Update(float seconds)
    {
        if (play.order.Stage.chain.Count == 0)
            return;

        Position = play.pazzle.Position.ToPixels();

        foreach (var chain in play.pazzle.listChains)
        {
            if (!chains.ContainsKey(chain))
                chains[chain] = [.. chain.Cells.Select((cell, i) => Add(new PazzleChain(play, chain.chainmainType, cell, i)))];
        }

        foreach (var (chain, links) in chains)
        {
            if (play.pazzle.listChains.Contains(chain))
                continue;

            foreach (var link in links)
                link.Break();

            chains.Remove(chain);
        }

        ShowKeyholes();
    }

    private void ShowKeyholes()
    {
        foreach (var piece in play.pazzle.FromAbove())
        {
            if (piece.isChainLock && !keyholes.ContainsKey(piece))
                keyholes[piece] = Add(new PazzleChainLock(play, piece) { Order = 1 });
        }

        foreach (var (piece, keyhole) in keyholes)
        {
            if (piece.isChainLock && !piece.IsGone)
                continue;

            // After an undo another one hangs in its place.
            if (piece.IsGone)
                keyhole.Destroy();
            else
                keyhole.Open();

            keyholes.Remove(piece);
        }
    }
}
