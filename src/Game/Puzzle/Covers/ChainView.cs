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

        // By index, here and below: this runs in each frame, and an enumerator would be garbage.
        for (var i = 0; i < play.pazzle.listChains.Count; i++)
        {
            if (!chains.ContainsKey(play.pazzle.listChains[i]))
                AddLinks(play.pazzle.listChains[i]);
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

    private void AddLinks(PazzleChainMain chain)
        => chains[chain] = [.. chain.Cells.Select((cell, i) => Add(new PazzleChain(play, chain.chainmainType, cell, i)))];

    private void AddKeyholes()
    {
        for (var y = 0; y < play.pazzle.RowCount; y++)
        {
            for (var x = 0; x < play.pazzle.RowLength(y); x++)
            {
                if (play.pazzle[x, y] is { isChainLock: true } piece && !keyholes.ContainsKey(piece))
                    keyholes[piece] = Add(new PazzleChainLock(play, piece) { Order = 1 });
            }
        }
    }

    private void ShowKeyholes()
    {
        AddKeyholes();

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
