/*
 * Works out which rows are in view from the row of the lowest piece, and holds the board's height
 * in the field to match. ShowLowestRows sets line and place at once, while IEJudgePosition slides
 * there step by step and has to be run to its end. IESearch moves only the scene's look and leaves
 * Position alone.
 */
using System.Collections;
using System.Numerics;

namespace Vivevu.Rules.Puzzle;

/// <summary>Keeps the lowest nine rows in view. Colours and counting pieces are in play only there.</summary>
internal sealed class BoardWindow(PazzleArray board)
{
    private const int EmptyRowsKept = 2;
    private const float LookStep = 0.05f;

    public Vector2 Position
    {
        get;
        private set
        {
            field = value;
            // Places in the field are reckoned from Position, so each step of a slide counts as a
            // change of the board.
            board.Version++;
        }
    } = new(0, Const.defaultArrayPosY);

    public int posLine { get; private set; } = Const.deadLine;

    /// <summary>Rows down to the lowest piece.</summary>
    public int GetBottomLine()
    {
        for (var y = board.RowCount - 1; y >= 0; y--)
        {
            if (!IsEmpty(y))
                return y + 1;
        }

        return 0;
    }

    public int GetStartLine() => Math.Max(0, GetBottomLine() - Const.deadLine);

    public Vector2 GetTopPos(int line)
        => new(0, Const.defaultArrayPosY + board.BubbleHeight * Math.Max(0, line - Const.deadLine));

    public void ShowLowestRows()
    {
        posLine = Math.Max(Const.deadLine, GetBottomLine());
        Position = GetTopPos(posLine);
    }

    public IEnumerator IEJudgePosition()
    {
        // Trims only empty rows at the end: with the lowest piece in row 11, GetBottomLine gives
        // 12 and at most 14 rows stay.
        while (board.RowCount > GetBottomLine() + EmptyRowsKept)
            board.RemoveLastLine();

        var line = Math.Max(Const.deadLine, GetBottomLine());
        var rows = Math.Abs(line - posLine);

        if (rows > 0)
        {
            // One row takes the basic time, three rows take twice as long.
            var duration = Const.moveTimePazzle * (1 + 0.5f * (rows - 1));
            var (from, to) = (Position, GetTopPos(line));

            for (var time = PlayClock.Step; time < duration; time += PlayClock.Step)
            {
                var left = 1 - time / duration;
                // Fast at first, then slowing: at half the time, 1 - 0.125 = 0.875 of the way is
                // done.
                Position = Vector2.Lerp(from, to, 1 - left * left * left);
                yield return null;
            }

            // The loop stops short of the full duration, so the exact place is set here.
            Position = to;
        }

        // Until the slide is over, posLine still gives the old line.
        posLine = line;
    }

    /// <summary>Lets the player look up to the board's upper end and back, while the clock stands still.</summary>
    public IEnumerator IESearch(PazzleManager stage)
    {
        // A timer that had already been stopped must stay so afterwards.
        var wasStopped = stage.rule.isTimerStop;
        stage.rule.isTimerStop = true;
        var distance = Position.Y - Const.defaultArrayPosY;

        for (var height = 0f; height < distance; height += LookStep)
        {
            stage.scene.OnLook(height);
            yield return 0.01f;
        }

        stage.scene.OnLook(Math.Max(0, distance));
        yield return 1f;

        for (var height = distance; height > 0; height -= LookStep)
        {
            stage.scene.OnLook(height);
            yield return 0.01f;
        }

        stage.scene.OnLook(0);
        stage.rule.isTimerStop = wasStopped;
    }

    /// <summary>The colours (0 to 3) in play, in order of appearance; never empty.</summary>
    public List<int> GetBubbleIDNum()
    {
        var colours = new List<int>();
        var start = GetStartLine();

        foreach (var piece in board.FromAbove())
        {
            if (piece.posY >= start && piece is { color: > 0, Lock: false } && !colours.Contains(piece.color - 1))
                colours.Add(piece.color - 1);
        }

        // With no free colour in view, locked pieces and rows above the view count too.
        if (colours.Count == 0)
            colours.AddRange(board.FromAbove().Where(piece => piece.color > 0).Select(piece => piece.color - 1).Distinct());

        // AnyColour draws an index from this list, so it needs at least one entry.
        if (colours.Count == 0)
            colours.Add(0);

        return colours;
    }

    private bool IsEmpty(int y)
    {
        for (var x = 0; x < board.RowLength(y); x++)
        {
            if (board[x, y] is not null)
                return false;
        }

        return true;
    }
}
