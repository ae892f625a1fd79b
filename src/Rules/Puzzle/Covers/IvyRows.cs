using System.Collections;

namespace Vivevu.Rules.Puzzle;

/// <summary>Vines reach just as far as the last piece of their row. One whose row is empty leaves the board.</summary>
internal sealed class IvyRows(PazzleArray board, PazzleManager stage)
{
    private const float StepShare = 0.1f;

    public List<PazzleIvy> Ivies { get; } = [];

    public void InitIvy(PazzleStageData data)
    {
        for (var y = 0; y < data.ivy.Count; y++)
        {
            if (data.ivy[y] != 0)
                Ivies.Add(stage.resources.CreateIvy(data.ivy[y], y));
        }

        stage.clock.Start(IEIvyMove(isAnim: false));
    }

    public IEnumerator IEIvyMove(bool isAnim)
    {
        // Vines leave the list as they leave the board.
        var moves = Array.ConvertAll(Ivies.ToArray(), ivy => stage.clock.Start(IEIvyMove(ivy, isAnim)));

        foreach (var move in moves)
            yield return move;
    }

    /// <summary>Cuts so many vines, the lowest first.</summary>
    public IEnumerator IEIvyBreak(int num)
    {
        for (; num > 0 && Ivies.Count > 0; num--)
        {
            Ivies.RemoveAt(Ivies.Count - 1);
            stage.Sound("ST_GIMM13");
            yield return null;
        }
    }

    private IEnumerator IEIvyMove(PazzleIvy ivy, bool isAnim)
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

        if (isAnim)
            stage.Sound("ST_GIMM13");

        while (isAnim && Math.Abs(goal - ivy.Back) > step)
        {
            ivy.Back += goal > ivy.Back ? step : -step;
            yield return null;
        }

        ivy.Back = goal;

        if (leaves)
            Ivies.Remove(ivy);
    }
}
