using System.Collections;

namespace Vivevu.Rules.Puzzle;

/// <summary>Vines reach just as far as the last piece of their row. One whose row is empty leaves the board.</summary>
internal sealed class IvyRows(PazzleArray board, PazzleManager stage)
{
    private const float StepShare = 0.1f;

    public List<PazzleIvy> listIvys { get; } = [];

    public void InitIvy(PazzleStageData data)
    {
        for (var y = 0; y < data.ivy.Count; y++)
        {
            if (data.ivy[y] != 0)
                listIvys.Add(stage.resources.CreateIvy(data.ivy[y], y));
        }

        stage.clock.Start(IEIvyMove(wait: false));
    }

    /// <param name="wait">The vines slide; otherwise they are in their places at once, and only one that leaves slides.</param>
    public IEnumerator IEIvyMove(bool wait)
    {
        // Vines leave the list as they leave the board.
        var moves = Array.ConvertAll(listIvys.ToArray(), ivy => stage.clock.Start(IEIvyMove(ivy, wait)));

        foreach (var move in moves)
            yield return move;
    }

    /// <summary>Cuts so many vines, the lowest first.</summary>
    public IEnumerator IEIvyBreak(int num)
    {
        for (; num > 0 && listIvys.Count > 0; num--)
        {
            listIvys.RemoveAt(listIvys.Count - 1);
            stage.Sound("ST_GIMM13");
            yield return null;
        }
    }

    private IEnumerator IEIvyMove(PazzleIvy ivy, bool wait)
    {
        var length = board.RowLength(ivy.PosY);
        var free = 0;

        while (free < length && board[ivy.IsRight ? free : length - 1 - free, ivy.PosY] is null)
            free++;

        var leaves = free == length;
        var goal = (leaves ? board.StageMaxWidth : free) * board.BubbleWidth;
        var step = StepShare * board.BubbleWidth;

        if (goal == ivy.Back)
            yield break;

        stage.Sound("ST_GIMM13");

        while ((wait || leaves) && Math.Abs(goal - ivy.Back) > step)
        {
            ivy.Back += goal > ivy.Back ? step : -step;
            yield return null;
        }

        ivy.Back = goal;

        if (leaves)
            listIvys.Remove(ivy);
    }
}
