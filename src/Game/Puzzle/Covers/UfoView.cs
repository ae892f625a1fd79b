/*
 * Matches UFO sprites to the bubbles flagged as UFO seats, once per frame. Update first gathers
 * flagged bubbles that have no sprite, then moves sprites whose seat lost its flag onto them,
 * dismisses those left without a valid seat, and creates sprites for seats still unclaimed.
 */
using Vivevu.Engine;
using Vivevu.Puzzle.Board;
using Vivevu.Rules.Puzzle;

namespace Vivevu.Puzzle.Covers;

/// <summary>The UFOs that hover over their bubbles, and glide on to the next.</summary>
public sealed class UfoView(PazzleManager play) : Node
{
    private readonly List<PazzleUFO> ufos = [];
    private readonly List<PazzleBubble> free = [];

    public override void Update(float seconds)
    {
        Position = play.pazzle.Position.ToPixels();
        FindFreeSeats();

        // Backwards, so that RemoveAt doesn't shift a UFO that is still to be visited.
        for (var i = ufos.Count - 1; i >= 0; i--)
        {
            var ufo = ufos[i];

            if (!ufo.Seat.isUFO && free.Count > 0)
            {
                ufo.MoveToNearBubble(free[0]);
                free.RemoveAt(0);
            }

            // The flag alone isn't enough: a bubble that is no longer in its cell on the board
            // doesn't count as a seat.
            if (ufo.Seat is { isUFO: true } seat && play.pazzle[seat.posX, seat.posY] == seat)
                continue;

            ufos.RemoveAt(i);
            ufo.OnBreakUFO();
        }

        foreach (var seat in free)
            ufos.Add(Add(new PazzleUFO(seat)));
    }

    // Plain loops: this runs each frame, and most boards have no UFO at all.
    private void FindFreeSeats()
    {
        var board = play.pazzle;
        free.Clear();

        for (var y = 0; y < board.RowCount; y++)
        {
            for (var x = 0; x < board.RowLength(y); x++)
            {
                if (board[x, y] is { isUFO: true } seat && !IsTaken(seat))
                    free.Add(seat);
            }
        }
    }

    private bool IsTaken(PazzleBubble piece)
    {
        foreach (var ufo in ufos)
        {
            if (ufo.Seat == piece)
                return true;
        }

        return false;
    }
}
