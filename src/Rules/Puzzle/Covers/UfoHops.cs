using System.Collections;

namespace Vivevu.Rules.Puzzle;

/// <summary>A UFO rides on a bubble; each turn one of them hops on, and its new seat becomes a rainbow.</summary>
internal sealed class UfoHops(PazzleArray board, PazzleManager stage)
{
    public IEnumerator IEUFOMove()
    {
        var seats = board.FromBelow().Where(piece => piece is { isUFO: true, lock_Cloud: false }).ToArray();
        stage.random.Shuffle(seats);

        foreach (var seat in seats)
        {
            var free = board.Around(seat.pos!.Value).Where(piece => piece is { isUFO: false, lock_Cloud: false }).ToList();

            if (free.Count == 0)
                continue;

            var next = free[stage.random.Next(free.Count)];
            (seat.isUFO, next.isUFO) = (false, true);
            stage.Sound("ST_GIMM10");
            yield return Const.ufoHopTime;
            next.ModifyBubble((int)BubbleType.Rainbow, next.bubbleId);
            yield break;
        }
    }
}
