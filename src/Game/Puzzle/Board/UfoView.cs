using Vivevu.Engine;
using Vivevu.Rules.Puzzle;

namespace Vivevu.Puzzle.Board;

/// <summary>The UFOs that hover over their bubbles, and glide on to the next.</summary>
public sealed class UfoView(PazzleManager play) : Node
{
    private const float Height = 16;

    private readonly List<(Sprite Ufo, PazzleBubble Seat)> visitors = [];
    private readonly List<PazzleBubble> free = [];
    private float age;

    public override void Update(float seconds)
    {
        age += seconds;
        Position = (Vector2)play.pazzle.Position * PieceView.Unit;
        FindFreeSeats();

        for (var i = visitors.Count - 1; i >= 0; i--)
        {
            var (ufo, seat) = visitors[i];

            if (!seat.isUFO && free.Count > 0)
            {
                visitors[i] = (ufo, seat = free[0]);
                free.RemoveAt(0);
            }

            if (seat.isUFO && play.pazzle[seat.posX, seat.posY] == seat)
            {
                ufo.Position = Vector2.Lerp(ufo.Position, Over(seat), Math.Min(1, seconds * 5));
                continue;
            }

            visitors.RemoveAt(i);
            ufo.ScaleTo(0, 0.3f, Ease.InBack).Then(ufo.Destroy);
        }

        foreach (var seat in free)
            visitors.Add((Add(new Sprite("piece_ufo") { Position = Over(seat) }), seat));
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
        foreach (var (_, seat) in visitors)
        {
            if (seat == piece)
                return true;
        }

        return false;
    }

    private Vector2 Over(PazzleBubble seat)
        => ((Vector2)seat.Position * PieceView.Unit) + new Vector2(0, Height + (MathF.Sin(age * 3) * 4));
}
