namespace Vivevu.Rules.Puzzle;

/// <summary>How the running stage is won and lost, and what is left of its limits.</summary>
public sealed class PazzleRule(PazzleManager stage)
{
    private int shots = 1;
    private float seconds = 1;

    public ClearType clear { get; set; }

    public OverType over { get; set; }

    /// <summary>The score to reach, or the number of rescue targets that are left.</summary>
    public int scoreClear { get; set; } = 1;

    public int bubbleRest
    {
        get => over == OverType.BubbleRest ? shots : int.MaxValue;
        set => shots = value;
    }

    public float timeLimit
    {
        get => over == OverType.TimeLimit ? seconds : 1;
        set => seconds = value;
    }

    public int timeLimit_int => (int)MathF.Floor(timeLimit);

    /// <summary>The clock stands still while the board works, and under a popup.</summary>
    public bool isTimerStop
    {
        get => field || stage.scene.IsPaused;
        set;
    }

    /// <summary>A trap went off in this turn.</summary>
    public bool TrapFlag { get; set; }

    public int snakeNum { get; set; }

    /// <summary>Shots that a bee will throw.</summary>
    public int beeTurn { get; set; }

    /// <summary>The limit runs low.</summary>
    public bool isOverAlert { get; private set; }

    /// <summary>The last change of the clock gave time.</summary>
    public bool AddTime { get; private set; }

    public bool IsUsedUp => over switch
    {
        OverType.BubbleRest => bubbleRest <= 0,
        OverType.TimeLimit => timeLimit <= float.Epsilon,
        _ => false,
    };

    /// <summary>Whether a play that ends with this score is won; only some stages ask for points.</summary>
    public bool IsEnough(int score) => clear != ClearType.Score || score >= scoreClear;

    public void AddSnakeNum(int number) => snakeNum += number;

    public void AddTimeLimit(float change)
    {
        if (over != OverType.TimeLimit || stage.phase < Phase.Reload || (change < 0 && isTimerStop))
            return;

        AddTime = change > 0;
        timeLimit = Math.Max(0, timeLimit + change);
        isOverAlert = timeLimit_int <= Const.alertTime;
    }

    public void AddBubbleRest(int change, bool reload)
    {
        if (over != OverType.BubbleRest)
            return;

        bubbleRest = Math.Max(0, bubbleRest + change);

        if (change > 0 && reload)
            stage.player.OnReload(advance: false);

        isOverAlert = bubbleRest <= Const.alertBubble;
    }

    /// <summary>Sets the rules of a stage, as the kind of event changes them.</summary>
    public void Set(PazzleOrder order)
    {
        (clear, over) = (order.Clear, order.Over);
        scoreClear = order.Stage.scoreClear;
        bubbleRest = order.Shots;
        timeLimit = order.Seconds;
    }
}
