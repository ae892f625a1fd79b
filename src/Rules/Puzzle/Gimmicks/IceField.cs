using System.Collections;

namespace Vivevu.Rules.Puzzle;

/// <summary>Ice that a shot touches shatters, and all ice that hangs together with it, from one ring to the next.</summary>
internal sealed class IceField(PazzleArray board, PazzleManager stage)
{
    public IEnumerator IEIceConnect(int x, int y)
    {
        if (board[x, y] is not { Type: BubbleType.Ice } struck)
            yield break;

        board.destroy_lastset = true;
        stage.Sound("ST_GIMM18");

        for (List<PazzleBubble> wave = [struck]; wave.Count > 0;)
        {
            foreach (var ice in wave)
                board.Break(ice);

            yield return Const.waitForConnect;
            wave = [.. wave.SelectMany(ice => board.Around(ice.pos!.Value)).Where(IsFree).Distinct()];
        }

        yield return board.IESettle();
    }

    private static bool IsFree(PazzleBubble piece)
        => piece is { Type: BubbleType.Ice, lock_Cloud: false, isChain: false, lock_chain: false };
}
